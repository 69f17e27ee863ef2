/*
 * Page with the documents of one module, which can be searched, refreshed and opened. What the
 * user does becomes an action sent through the facade, and the state comes back as signals for the
 * template. A new module id in the route enters the page again, and destroying the component
 * leaves it.
 */
import { Component, inject, OnDestroy } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { injectRouteId } from '@core/routing/route-id';
import { RouteParam } from '@core/routing/route-paths';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { ListPageComponent } from '@ui/lists/list-page/list-page.component';
import { Refresh } from '@ui/lists/list-page/refresh';
import { DocumentsListComponent } from '@ui/media/documents-list/documents-list.component';
import { Document } from '@ui/media/documents-list/documents.models';
import { DocumentsFacadeService } from '../store/documents-facade.service';
import { DocumentsPageActions } from '../store/documents.actions';

@Component({
  selector: 'ov-documents',
  imports: [DocumentsListComponent, ListPageComponent, NoDataComponent],
  templateUrl: './documents.component.html',
})
export class DocumentsComponent implements OnDestroy {
  private readonly facade = inject(DocumentsFacadeService);

  private readonly moduleId$ = injectRouteId(RouteParam.moduleId);
  /**
   * With requireSync the signal has no undefined in its type, but throws if the id isn't there at
   * once.
   */
  private readonly moduleId = toSignal(this.moduleId$, { requireSync: true });

  protected readonly search = new FormControl('', { nonNullable: true });
  /**
   * Undefined until documents have been read; an empty array means that none were found.
   */
  protected readonly documents = toSignal(this.facade.getFilteredDocuments());
  protected readonly page = toSignal(this.facade.getDocumentsPageState(), { requireSync: true });

  constructor() {
    // Field initialisers run first, so the moduleId signal is already subscribed when enter()
    // reads it.
    this.moduleId$.pipe(takeUntilDestroyed()).subscribe(() => this.enter());
  }

  ngOnDestroy(): void {
    this.facade.dispatch(DocumentsPageActions.leavePage());
  }

  /**
   * Entering resets the page state in the store, search term included, so the field is reset with
   * it.
   */
  protected enter(): void {
    this.facade.dispatch(DocumentsPageActions.enterPage({ moduleId: this.moduleId() }));
    this.search.reset();
  }

  protected submitSearch(searchTerm: string): void {
    this.facade.dispatch(DocumentsPageActions.submitSearch({ searchTerm }));
  }

  protected refresh(refresh: Refresh): void {
    this.facade.dispatch(DocumentsPageActions.refreshPageData({ moduleId: this.moduleId(), ...refresh }));
  }

  protected open({ id, link }: Document): void {
    this.facade.dispatch(DocumentsPageActions.selectDocument({ documentId: id, documentLink: link }));
  }
}
