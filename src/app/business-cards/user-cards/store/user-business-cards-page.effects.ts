/*
 * Runs the side effects of the user's business cards page: it answers page actions with server
 * calls, dialogs, downloads and navigation, and turns the outcomes into new actions. Reads take
 * the current list and query from the store through the facade, and the reducer puts the answers
 * back there. Writes go through RunningWritesService under a key for the row they touch. Failures
 * of writes and downloads lead to a toast and a fresh background read of the contacts. Reads of
 * the two lists end when the page is left, while writes are not tied to it.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action } from '@ngrx/store';
import { defer, exhaustMap, filter, map, merge, mergeMap, Observable, switchMap, takeUntil, tap } from 'rxjs';
import { DialogService } from '@core/dialogs/dialog.service';
import { ToastService } from '@core/notifications/toast.service';
import { TranslatedLiveAnnouncerService } from '@core/notifications/translated-live-announcer.service';
import { RealtimeMessagingService } from '@core/realtime/realtime-messaging.service';
import { inBackground } from '@core/rest/background-request';
import { retryUntilAnswered } from '@core/rest/retry-with-backoff';
import { RoutePath, UserPagePath } from '@core/routing/route-paths';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { injectAppRequest } from '@core/store/app-request';
import { currentValue } from '@core/store/current-value';
import { DraftsService } from '@core/store/drafts.service';
import { RunningWritesService } from '@core/store/running-writes.service';
import { refreshMap } from '@core/store/stream-operators';
import { getTextDraft } from '@core/store/text-draft';
import { getFullName } from '@people/person/person-name/name-parts';
import { BusinessCardNotificationEvent } from '@shell/alerts/alerts.models';
import { PageResult } from '@ui/lists/list.models';
import { OffsetList, readNextPage, rereadRows } from '@ui/lists/offset-list';
import { FileDownloadService } from '@ui/media/file-download.service';
import { QrScannerModalService } from '../../qr/qr-scanner-modal.service';
import { BusinessCardsActions } from '../../store/business-cards.actions';
import { UserBusinessCardsModalService } from '../notes-modal/user-business-cards-modal.service';
import { UserBusinessCardsAlertService } from '../user-business-cards-alert.service';
import { Range, UserBusinessCardsApiService } from '../user-business-cards-api.service';
import { BusinessCardRequest } from '../user-business-cards.models';
import { UserBusinessCardsFacadeService } from './user-business-cards-facade.service';
import { CardWrites, UserBusinessCardsPageActions as PageActions } from './user-business-cards.actions';

const PAGE_SIZE = 10;

/**
 * One of these both shows a toast in report$ and starts reloadContacts$, so adding an action here
 * brings in both. Scan failures have an alert of their own, and failed list reads are noted in the
 * list state instead.
 */
const FAILURES = [
  PageActions.acceptRequestFailure,
  PageActions.declineRequestFailure,
  PageActions.updateContactFailure,
  PageActions.deleteContactFailure,
  PageActions.downloadFailure,
] as const;

@Injectable()
export class UserBusinessCardsPageEffects {
  private readonly actions$ = inject(Actions);
  private readonly alerts = inject(UserBusinessCardsAlertService);
  private readonly announcer = inject(TranslatedLiveAnnouncerService);
  private readonly api = inject(UserBusinessCardsApiService);
  private readonly dialogs = inject(DialogService);
  private readonly drafts = inject(DraftsService);
  private readonly facade = inject(UserBusinessCardsFacadeService);
  private readonly downloads = inject(FileDownloadService);
  private readonly modals = inject(UserBusinessCardsModalService);
  private readonly realtime = inject(RealtimeMessagingService);
  private readonly request = injectAppRequest();
  private readonly scanner = inject(QrScannerModalService);
  private readonly toasts = inject(ToastService);
  private readonly writes = inject(RunningWritesService);

  /**
   * Belongs on the inner streams: there it ends the work of one visit, while on an outer one it
   * would complete the effect for good and the next visit would load nothing.
   */
  private readonly leavePage$ = this.actions$.pipe(ofType(PageActions.leavePage));
  /**
   * Used twice: to read the contacts for the new query, and to drop a reload still running for the
   * old one.
   */
  private readonly newQuery$ = this.actions$.pipe(
    ofType(PageActions.setContactsSearch, PageActions.setContactsOrdering),
  );

  /**
   * By now the reducer has set the page state back for this visit, so both reads start from the
   * fresh state and not from that of the last visit.
   */
  readonly enterPage$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PageActions.enterPage),
      mergeMap(() => [
        BusinessCardsActions.completeMyCard(),
        PageActions.getRequests(),
        PageActions.getContacts(),
      ]),
    ),
  );

  /**
   * switchMap drops a read still under way when a new one is asked for. The list is looked up
   * inside the callback, so the range follows from the rows held when the request runs.
   */
  readonly getRequests$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PageActions.getRequests),
      switchMap(() =>
        this.request(
          (appName) =>
            readNextPage(currentValue(this.facade.getRequests()), PAGE_SIZE, (range) =>
              this.api.getRequests(appName, range),
            ),
          (response) => PageActions.getRequestsSuccess({ response }),
          PageActions.getRequestsFailure,
        ).pipe(takeUntil(this.leavePage$)),
      ),
    ),
  );

  /**
   * Listens for one visit at a time: a second enterPage replaces the running subscription, and
   * leaving ends both the listening and a reload under way.
   */
  readonly followRequests$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PageActions.enterPage),
      switchMap(() =>
        merge(
          this.realtime.getEvents(BusinessCardNotificationEvent.RequestSent),
          // It may have been answered all the same, or on another device.
          this.actions$.pipe(ofType(PageActions.acceptRequestFailure, PageActions.declineRequestFailure)),
        ).pipe(
          refreshMap(() =>
            this.reload(
              this.facade.getRequests(),
              (appName, range) => this.api.getRequests(appName, range, inBackground()),
              (response) => PageActions.reloadRequestsSuccess({ response }),
            ),
          ),
          takeUntil(this.leavePage$),
        ),
      ),
    ),
  );

  /**
   * Different requests may be accepted side by side through mergeMap. The key is the one
   * declineRequest$ uses too, so for request 7 both run as business-card-answer-7.
   */
  readonly acceptRequest$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PageActions.acceptRequest),
      mergeMap(({ request: { id } }) =>
        this.writes.once(
          CardWrites.answer(id),
          this.request(
            (appName) => this.api.acceptRequest(appName, id),
            (request) => PageActions.acceptRequestSuccess({ request }),
            PageActions.acceptRequestFailure,
          ),
        ),
      ),
    ),
  );

  /**
   * The server's answer is not used, so the success action carries the request from the page,
   * whose id tells the reducer which row to remove.
   */
  readonly declineRequest$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PageActions.declineRequest),
      mergeMap(({ request }) =>
        this.writes.once(
          CardWrites.answer(request.id),
          this.request(
            (appName) => this.api.declineRequest(appName, request.id),
            () => PageActions.declineRequestSuccess({ request }),
            PageActions.declineRequestFailure,
          ),
        ),
      ),
    ),
  );

  readonly viewProfileRequest$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PageActions.viewProfileRequest),
      map(({ request }) =>
        AppRoutingActions.goToAppPage({ urlSegments: [RoutePath.person, request.card.profile.id] }),
      ),
    ),
  );

  readonly goToEditPage$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PageActions.goToEditPage),
      map(() => AppRoutingActions.goToAppUserPage({ urlSegments: [UserPagePath.businessCards, 'edit'] })),
    ),
  );

  /**
   * The query is read along with the list. After a change of search or ordering the reducer has
   * already emptied the list, and switchMap cancels a page still coming for the old query, so rows
   * of two queries don't mix.
   */
  readonly getContacts$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PageActions.getContacts),
      switchMap(() =>
        this.request(
          (appName) =>
            readNextPage(currentValue(this.facade.getContacts()), PAGE_SIZE, (range) =>
              this.api.getContacts(appName, { ...range, ...currentValue(this.facade.getContactsQuery()) }),
            ),
          (response) => PageActions.getContactsSuccess({ response }),
          PageActions.getContactsFailure,
        ).pipe(takeUntil(this.leavePage$)),
      ),
    ),
  );

  /**
   * Stops on a new query too: a late answer to the old one would otherwise replace the rows read
   * for the new one.
   */
  readonly reloadContacts$ = createEffect(() =>
    this.actions$.pipe(
      // The list tells what was done all the same, or on another device.
      ofType(...FAILURES),
      switchMap(() =>
        this.reload(
          this.facade.getContacts(),
          (appName, range) =>
            this.api.getContacts(
              appName,
              { ...range, ...currentValue(this.facade.getContactsQuery()) },
              inBackground(),
            ),
          (response) => PageActions.reloadContactsSuccess({ response }),
        ).pipe(takeUntil(merge(this.leavePage$, this.newQuery$))),
      ),
    ),
  );

  /**
   * Doesn't check whether the query differs: setting the same ordering again also empties the list
   * in the reducer, so it must be read again.
   */
  readonly getContactsOnNewQuery$ = createEffect(() =>
    this.newQuery$.pipe(map(() => PageActions.getContacts())),
  );

  /** Only an open search box can hold a term. */
  readonly resetSearchOnClose$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PageActions.toggleContactsSearching),
      filter(() => !!currentValue(this.facade.getContactsQuery()).search),
      map(() => PageActions.setContactsSearch({ search: '' })),
    ),
  );

  /**
   * While the scanner is open, further wishes to open it are ignored by exhaustMap.
   */
  readonly openScanner$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PageActions.openScanner),
      exhaustMap(() => this.scanner.openQrScannerModal()),
      map((result) => PageActions.processScanResult({ result })),
    ),
  );

  /**
   * Not tied to leavePage$, so the outcome of a scan is still reported after the page is left.
   */
  readonly processScanResult$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PageActions.processScanResult),
      mergeMap(({ result }) =>
        this.request(
          (appName) => this.api.processScan(appName, result),
          (request) => PageActions.processScanResultSuccess({ request }),
          PageActions.processScanResultFailure,
        ),
      ),
    ),
  );

  /**
   * What the modal emits isn't dispatched, and a second modal can't open until the stream of the
   * first has ended.
   */
  readonly openNotesModal$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(PageActions.openNotesModal),
        exhaustMap(({ contact }) => this.modals.openNotesModal(contact)),
      ),
    { dispatch: false },
  );

  /**
   * Saves of one contact's notes share a key and go through inTurn, while mergeMap lets those of
   * other contacts go ahead.
   */
  readonly updateContact$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PageActions.updateContact),
      mergeMap(({ id, update }) => {
        // The draft bears the same key as the write. It is cleared once the server has answered,
        // before the success action goes out; after a failure the tap doesn't run and the text
        // stays.
        const draft = getTextDraft(this.drafts, CardWrites.notes(id));
        return this.writes.inTurn(
          CardWrites.notes(id),
          this.request(
            (appName) => this.api.updateContact(appName, id, update).pipe(tap(() => draft.set(undefined))),
            (contact) => PageActions.updateContactSuccess({ contact }),
            PageActions.updateContactFailure,
          ),
        );
      }),
    ),
  );

  /**
   * Takes the selection at the moment of the action, and with none the filter ends it there. The
   * value that showConfirm emits is ignored, so any emission counts as a yes. The id asked about
   * is the one deleted, even if the selection changes while the dialog is open.
   */
  readonly deleteSelectedContact$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PageActions.deleteSelectedContact),
      map(() => currentValue(this.facade.getContactsSelected())),
      filter(Boolean),
      exhaustMap(({ id, card }) =>
        this.dialogs
          .showConfirm({
            title: 'CONFIRM_DELETE_TITLE',
            message: 'CONFIRM_DELETE_MESSAGE',
            subject: getFullName(card.profile),
            destructive: true,
          })
          .pipe(map(() => PageActions.deleteContact({ id }))),
      ),
    ),
  );

  readonly deleteContact$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PageActions.deleteContact),
      mergeMap(({ id }) =>
        this.writes.once(
          CardWrites.deletion(id),
          this.request(
            (appName) => this.api.deleteContact(appName, id),
            () => PageActions.deleteContactSuccess({ id }),
            PageActions.deleteContactFailure,
          ),
        ),
      ),
    ),
  );

  readonly downloadContact$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PageActions.downloadContact),
      mergeMap(({ id }) => this.download('contact', (appName) => this.api.downloadContact(appName, id))),
    ),
  );

  /**
   * Asking again while the full download runs has no effect, unlike single contacts, which may
   * download side by side.
   */
  readonly downloadAllContacts$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PageActions.downloadAllContacts),
      exhaustMap(() => this.download('contacts', (appName) => this.api.downloadAllContacts(appName))),
    ),
  );

  /**
   * Must not dispatch: the merged streams emit the very actions they received, and sending those
   * out again would loop without end.
   */
  readonly report$ = createEffect(
    () =>
      merge(
        this.actions$.pipe(
          ofType(PageActions.processScanResultSuccess),
          tap(({ request }) => this.alerts.openProcessScanResultSuccessAlert(request)),
        ),
        this.actions$.pipe(
          ofType(PageActions.processScanResultFailure),
          tap(({ error }) => this.alerts.openProcessScanResultFailureAlert(error)),
        ),
        this.actions$.pipe(
          ofType(...FAILURES),
          tap(({ error }) => this.toasts.failure(error)),
        ),
        this.actions$.pipe(
          ofType(PageActions.acceptRequestSuccess),
          tap(({ request }) => this.alerts.announceContact(request)),
        ),
        this.actions$.pipe(
          ofType(PageActions.updateContactSuccess),
          tap(() => this.announcer.announce('NOTES_SAVED')),
        ),
        this.actions$.pipe(
          ofType(PageActions.declineRequestSuccess, PageActions.deleteContactSuccess),
          tap(() => this.announcer.announce('DIALOG_SUCCESS_MESSAGE')),
        ),
      ),
    { dispatch: false },
  );

  /** In the background: what is listed stays until there is an answer. */
  private reload(
    list$: Observable<OffsetList<BusinessCardRequest>>,
    read: (appName: string, range: Range) => Observable<PageResult<BusinessCardRequest>>,
    succeed: (response: PageResult<BusinessCardRequest>) => Action,
  ): Observable<Action> {
    // defer looks the list up anew on each subscription, so a retry that subscribes again goes by
    // the rows held by then. A failure maps to no action at all.
    return this.request(
      (appName) =>
        defer(() => rereadRows(currentValue(list$), PAGE_SIZE, (range) => read(appName, range))).pipe(
          retryUntilAnswered(),
        ),
      succeed,
      () => [],
    );
  }

  private download(fileName: string, fetch: (appName: string) => Observable<Blob>) {
    // Success needs no action, since the file itself is the result. A failure goes out as
    // downloadFailure, which as one of FAILURES brings a toast and a reload of the contacts.
    return this.request(
      (appName) => this.downloads.fetchFile(fetch(appName), { fileName, appName }),
      () => [],
      PageActions.downloadFailure,
    );
  }
}
