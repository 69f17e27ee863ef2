import { NgModule } from '@angular/core';
import { EffectsModule } from '@ngrx/effects';
import { TermsEffects } from './terms.effects';

@NgModule({ imports: [EffectsModule.forFeature([TermsEffects])] })
export class TermsModule {}
