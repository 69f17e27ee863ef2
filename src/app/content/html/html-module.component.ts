import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { catchError, map, of, startWith, switchMap } from 'rxjs';
import { RouteParam } from '@core/routing/route-paths';
import { ContentScrollbarDirective } from '@ui/directives/content-scrollbar.directive';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { CompileHtmlDirective } from '@ui/rich-html/compile-html.directive';
import { HtmlApiService } from './html-api.service';

interface PageState {
  loading?: boolean;
  failed?: boolean;
  html?: string;
}

/** A page that the organiser has written. */
@Component({
  selector: 'ov-html',
  imports: [
    CompileHtmlDirective,
    ContentScrollbarDirective,
    IonContent,
    LoadingSpinnerComponent,
    NoDataComponent,
    PageComponent,
  ],
  templateUrl: './html-module.component.html',
  styleUrl: './html-module.component.scss',
})
export class HtmlModuleComponent {
  private readonly api = inject(HtmlApiService);

  protected readonly page = toSignal(
    inject(ActivatedRoute).params.pipe(
      switchMap((params) =>
        this.api.getHtmlModule(params[RouteParam.appName], params[RouteParam.moduleId]).pipe(
          map(({ html }): PageState => ({ html })),
          startWith<PageState>({ loading: true }),
          catchError(() => of<PageState>({ failed: true })),
        ),
      ),
    ),
    { requireSync: true },
  );
}
