import { Component, inject, OnDestroy } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { skip } from 'rxjs';
import { injectRouteId } from '@core/routing/route-id';
import { RouteParam } from '@core/routing/route-paths';
import { ContentScrollbarDirective } from '@ui/directives/content-scrollbar.directive';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { RefresherComponent } from '@ui/lists/refresher.component';
import { DocumentsListComponent } from '@ui/media/documents-list/documents-list.component';
import { SearchBarComponent } from '@ui/search/search-bar/search-bar.component';
import { SearchService } from '@ui/search/search.service';
import { Document } from '../documents.models';
import { DocumentsPageActions } from '../store/documents.actions';
import { DocumentsFacadeService } from '../store/documents-facade.service';

@Component({
  selector: 'ov-documents',
  imports: [
    ContentScrollbarDirective,
    DocumentsListComponent,
    IonContent,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    NoDataComponent,
    PageComponent,
    RefresherComponent,
    SearchBarComponent,
  ],
  templateUrl: './documents.component.html',
  styles: `
    ov-documents-list {
      max-inline-size: 780px;
      margin-inline: auto;
      padding: 1rem;
    }
  `,
})
export class DocumentsComponent implements OnDestroy {
  private readonly facade = inject(DocumentsFacadeService);

  private readonly moduleId$ = injectRouteId(RouteParam.moduleId);
  private readonly moduleId = toSignal(this.moduleId$, { requireSync: true });

  protected readonly search = new FormControl('', { nonNullable: true });
  protected readonly documents = toSignal(this.facade.getFilteredDocuments());
  protected readonly page = toSignal(this.facade.getDocumentsPageState(), { requireSync: true });

  constructor() {
    this.moduleId$.pipe(takeUntilDestroyed()).subscribe(() => this.enter());
    inject(SearchService)
      .getSearchObservable(this.search)
      .pipe(skip(1), takeUntilDestroyed())
      .subscribe((searchTerm) => this.facade.dispatch(DocumentsPageActions.submitSearch({ searchTerm })));
  }

  ngOnDestroy(): void {
    this.facade.dispatch(DocumentsPageActions.leavePage());
  }

  protected enter(): void {
    this.facade.dispatch(DocumentsPageActions.enterPage({ moduleId: this.moduleId() }));
    this.search.reset();
  }

  protected readonly refresh = ({ target }: RefresherCustomEvent): void =>
    this.facade.dispatch(
      DocumentsPageActions.refreshPageData({ moduleId: this.moduleId(), getRefresher: () => target }),
    );

  protected open({ id, link }: Document): void {
    this.facade.dispatch(DocumentsPageActions.selectDocument({ documentId: id, documentLink: link }));
  }
}
