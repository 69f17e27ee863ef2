/*
 * Registers the people state and its effects for whoever imports the module; both start with that
 * import.
 */
import { NgModule } from '@angular/core';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { PeopleEffects } from './people.effects';
import { peopleFeature } from './people.reducer';

@NgModule({ imports: [StoreModule.forFeature(peopleFeature), EffectsModule.forFeature([PeopleEffects])] })
export class PeopleStoreModule {}
