/*
 * Registers TermsEffects with the store, so importing this module starts its effects.
 */
import { NgModule } from '@angular/core';
import { EffectsModule } from '@ngrx/effects';
import { TermsEffects } from '../store/terms.effects';

@NgModule({ imports: [EffectsModule.forFeature([TermsEffects])] })
export class TermsModule {}
