import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { combineLatest, map } from 'rxjs';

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
  // The id belongs to the module's route, which lies above that of most pages.
  protected readonly moduleId = toSignal(
    combineLatest(inject(ActivatedRoute).pathFromRoot.map(({ paramMap }) => paramMap)).pipe(
      map((paramMaps) =>
        Number(
          paramMaps
            .map((params) => params.get('moduleId'))
            .filter(Boolean)
            .at(-1) ?? 0,
        ),
      ),
    ),
    { initialValue: 0 },
  );
}
