import { HttpErrorResponse } from '@angular/common/http';
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { QandaSession } from '@engagement/panels/qanda/qanda-panel.models';
import { Refresh } from '@ui/lists/list-page/refresh';
import { QandaModuleData } from '../qanda.models';

export const QandaListPageActions = createActionGroup({
  source: 'Qanda List Page',
  events: {
    'Enter Page': props<{ qandaModuleId: number }>(),
    'Leave Page': emptyProps(),
    'Select Qanda': props<{ qandaId: number }>(),
    'Submit Search': props<{ searchTerm: string }>(),
    'Refresh Page Data': props<{ qandaModuleId: number } & Refresh>(),
  },
});

export const QandaApiActions = createActionGroup({
  source: 'Qanda Api',
  events: {
    'Get Qanda List Page Data Success': props<{ qandaModule: QandaModuleData; qandas: QandaSession[] }>(),
    'Get Qanda List Page Data Failure': props<{ error: HttpErrorResponse }>(),
  },
});
