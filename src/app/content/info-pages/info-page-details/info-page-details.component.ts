/*
 * Shows one info page, chosen by the id in the route. Each change of the route's params dispatches
 * an enter action with that id; an effect loads the page, and its state comes back through the
 * facade as a signal. Choosing an info page here only dispatches an action.
 */
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonCard } from '@ionic/angular/ion-card';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { ContentScrollbarDirective } from '@ui/directives/content-scrollbar.directive';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { CompileHtmlDirective } from '@ui/rich-html/compile-html.directive';
import { InfoPageListComponent } from '../info-page-list/info-page-list.component';
import { InfoPage, InfoPageRouteParam } from '../info-page.models';
import { InfoPageDetailsActions } from '../store/info-page.actions';
import { InfoPageFacadeService } from '../store/info-page-facade.service';

@Component({
  selector: 'ov-info-page-details',
  imports: [
    CompileHtmlDirective,
    ContentScrollbarDirective,
    InfoPageListComponent,
    IonCard,
    IonContent,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    PageComponent,
    TranslatePipe,
  ],
  templateUrl: './info-page-details.component.html',
  styleUrl: './info-page-details.component.scss',
})
export class InfoPageDetailsComponent {
  private readonly facade = inject(InfoPageFacadeService);
  private readonly route = inject(ActivatedRoute);

  /**
   * The store emits on subscription, which requireSync relies on; the template thus never sees an
   * undefined state.
   */
  protected readonly page = toSignal(this.facade.getInfoPageDetailsPageState(), { requireSync: true });

  constructor() {
    // Params emit at once on subscription, which makes the first load, and again when the id
    // changes while this instance stays.
    this.route.params.pipe(takeUntilDestroyed()).subscribe(() => this.enter());
  }

  protected enter(): void {
    // Angular updates the snapshot before params emits, so this is already the new id. The key has
    // to be the one in the route's path.
    const infoPageId: string = this.route.snapshot.params[InfoPageRouteParam.infoPageId];
    this.facade.dispatch(InfoPageDetailsActions.enterPage({ infoPageId }));
  }

  protected select(infoPage: InfoPage): void {
    this.facade.dispatch(InfoPageDetailsActions.selectInfoPage({ infoPage }));
  }
}
