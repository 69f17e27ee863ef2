import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { QandaPageComponent } from './qanda-page/qanda-page.component';
import { QandaRouteParam } from './qanda.models';

@NgModule({
  imports: [RouterModule.forChild([{ path: `:${QandaRouteParam.qandaId}`, component: QandaPageComponent }])],
})
export class QandaModule {}
