import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { map } from 'rxjs';
import { RouteParam } from '@core/routing/route-paths';

/**
 * What every page is drawn in. Its class names the open module, so that an organiser's style sheet can
 * address the pages of one module.
 */
@Component({
  selector: 'ov-page',
  template: '<ng-content />',
  styleUrl: './page.component.scss',
  host: {
    '[class]': "'ion-page ov-module-' + moduleId()",
    '[attr.data-session-module-id]': 'moduleId()',
  },
})
export class PageComponent {
  protected readonly moduleId = toSignal(
    inject(ActivatedRoute).paramMap.pipe(map((params) => Number(params.get(RouteParam.moduleId) ?? 0))),
    { initialValue: 0 },
  );
}
