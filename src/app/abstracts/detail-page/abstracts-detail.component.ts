/*
 * Turns the ids in the route into requests to the store and the store's answer into what the page
 * shows. Each new pair of ids dispatches the loading of module and detail; the detail comes back
 * as a signal, from which the kind of poster, the owner of the panels and the hidden state of the
 * content are computed. Nothing is kept here besides these derived values, so a change goes
 * through an action first. Leaving the page is told to the store as well.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, effect, inject, OnDestroy, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { combineLatest } from 'rxjs';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { PageTabService } from '@core/routing/page-tab.service';
import { injectRouteId } from '@core/routing/route-id';
import { RouteParam } from '@core/routing/route-paths';
import { SessionTitleComponent } from '@engagement/panels/content/title/session-title.component';
import { EngagementTabsComponent } from '@engagement/panels/engagement-tabs/engagement-tabs.component';
import { SessionPanelTab } from '@engagement/panels/session-panel-tab';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { injectPageArrangement } from '@ui/frame/page-arrangement';
import { PageComponent } from '@ui/frame/page/page.component';
import { ImageOrientation } from '@ui/media/image.service';
import { TagListComponent } from '@ui/tags/tag-list/tag-list.component';
import { PosterFileType } from '../abstracts.models';
import { AbstractsImageViewerComponent } from '../image-viewer/abstracts-image-viewer.component';
import { toPanelOwner } from '../panel-owner';
import { AbstractsPdfViewerComponent } from '../pdf-viewer/abstracts-pdf-viewer.component';
import { PdfLibraryService } from '../pdf-viewer/pdf-library.service';
import { AbstractsFacadeService } from '../store/abstracts-facade.service';
import { AbstractsActions } from '../store/abstracts.actions';
import { AbstractDetailContentComponent } from './abstract-detail-content.component';
import { AbstractsMetricsBarComponent } from './abstracts-metrics-bar.component';

/**
 * One poster. Its content has one place in the document, whatever the arrangement and the tab: the document keeps
 * its page and zoom, and the commentary plays on.
 */
@Component({
  selector: 'ov-abstracts-detail',
  imports: [
    AbstractDetailContentComponent,
    AbstractsImageViewerComponent,
    AbstractsMetricsBarComponent,
    AbstractsPdfViewerComponent,
    EngagementTabsComponent,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    NgTemplateOutlet,
    PageComponent,
    SessionTitleComponent,
    TagListComponent,
  ],
  templateUrl: './abstracts-detail.component.html',
  styleUrl: './abstracts-detail.component.scss',
})
export class AbstractsDetailComponent implements OnDestroy {
  private readonly facade = inject(AbstractsFacadeService);
  private readonly pageTab = inject(PageTabService);
  private readonly pdfLibrary = inject(PdfLibraryService);

  /**
   * It emits only when both ids are there, and again whenever one of them changes.
   */
  private readonly place$ = combineLatest({
    moduleId: injectRouteId(RouteParam.moduleId),
    submissionId: injectRouteId('posterId'),
  });
  /**
   * load() reads its ids from here. This field subscribes before the constructor does, so the
   * signal is filled by the time the first load() runs. With requireSync it throws if the route
   * has no ids at once.
   */
  private readonly place = toSignal(this.place$, { requireSync: true });

  protected readonly FileType = PosterFileType;
  protected readonly arrangement = injectPageArrangement();
  protected readonly module = toSignal(this.facade.getModule());
  protected readonly detail = toSignal(this.facade.getDetail(), { requireSync: true });
  protected readonly person = toSignal(inject(AuthenticationFacadeService).getAuthenticatedPerson());

  private readonly submission = computed(() => this.detail().submission);
  /**
   * Undefined until the submission is there, since the panels can't be addressed without its id
   * and module.
   */
  protected readonly panelOwner = computed(() => {
    const submission = this.submission();
    return submission && toPanelOwner(submission);
  });
  private readonly pdfViewer = viewChild(AbstractsPdfViewerComponent);
  /**
   * The type alone isn't enough: without a displayed_doc there would be no address to open.
   */
  protected readonly isDocument = computed(() => {
    const poster = this.submission();
    return poster?.displayed_media_type === PosterFileType.Document && !!poster.displayed_doc;
  });
  /**
   * The viewer exists only after it has been drawn. Until then the document counts as loading, so
   * that nothing takes the gap for a finished one.
   */
  protected readonly isDocumentLoading = computed(
    () => this.isDocument() && (this.pdfViewer()?.isLoading() ?? true),
  );
  protected readonly isUpright = computed(
    () => !this.arrangement.isLarge() && !this.arrangement.isMobileLandscape(),
  );
  /**
   * Only the upright arrangement hides the content behind another tab. As long as no tab has been
   * chosen, the content counts as the chosen one.
   */
  protected readonly isContentHidden = computed(
    () =>
      this.isUpright() && (this.detail().currentTab ?? SessionPanelTab.Content) !== SessionPanelTab.Content,
  );
  /** None for a tall picture, whose box takes its height from the room there is. */
  protected readonly imageAspectRatio = computed(() => {
    // A landscape picture of 1600 by 900 gives "1600/900". Without image details there is no ratio
    // either.
    const image = this.detail().imageDetails;
    return image && image.orientation !== ImageOrientation.Portrait ? `${image.width}/${image.height}` : null;
  });

  constructor() {
    // The first run comes while the constructor is still working, as the ids are there at once.
    // Later ones follow when the same component is given another poster.
    this.place$.pipe(takeUntilDestroyed()).subscribe(() => this.load());
    // Who comes by a link has passed no list. The code is on its way while the page is drawn.
    effect(() => {
      // It depends on the submission, so it runs again when the detail arrives or changes.
      // Pictures never ask for the PDF code here.
      if (this.isDocument()) this.pdfLibrary.prepare();
    });
  }

  ngOnDestroy(): void {
    this.facade.dispatch(AbstractsActions.leavePage());
  }

  protected load(): void {
    // The module is asked for along with each poster, because a link may lead here without the
    // list having loaded it.
    this.facade.dispatch(AbstractsActions.getModule({ moduleId: this.place().moduleId }));
    this.facade.dispatch(AbstractsActions.getDetail(this.place()));
  }

  protected showTab(newTab: SessionPanelTab): void {
    // The tab goes to two places: PageTabService writes it down, and the action tells the store,
    // whose currentTab decides what is hidden here.
    this.pageTab.write(newTab);
    this.facade.dispatch(AbstractsActions.changeTab({ newTab }));
  }
}
