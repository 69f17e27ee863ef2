import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { QandaListPageComponent } from './qanda-list-page/qanda-list-page.component';
import { QandaListPageEffects } from './store/qanda-list-page.effects';
import { qandaFeature } from './store/qanda.reducer';

@NgModule({
  imports: [
    RouterModule.forChild([{ path: '', component: QandaListPageComponent }]),
    StoreModule.forFeature(qandaFeature),
    EffectsModule.forFeature([QandaListPageEffects]),
  ],
})
export class QandaModuleModule {}
