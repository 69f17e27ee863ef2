import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { injectRouteId } from '@core/routing/route-id';
import { TitleService } from '@core/routing/title.service';
import { QandaPanelComponent } from '@engagement/panels/qanda/qanda-panel.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { QandaRouteParam } from '../qanda.models';

@Component({
  selector: 'ov-qanda-page',
  imports: [PageComponent, QandaPanelComponent],
  template: `
    <ov-page>
      <!-- Each board gets a panel of its own. -->
      @for (id of [qandaId()]; track id) {
        @if (id) {
          <ov-qanda-panel [qandaId]="id" (qandaLoaded)="titles.setPageTitle($event.name)" />
        }
      }
    </ov-page>
  `,
  styles: `
    ov-qanda-panel {
      --qanda-background-color: var(--ov-card-background);

      flex: 1;
    }
  `,
})
export class QandaPageComponent {
  protected readonly titles = inject(TitleService);

  protected readonly qandaId = toSignal(injectRouteId(QandaRouteParam.qandaId), { requireSync: true });
}
