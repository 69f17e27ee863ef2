/*
 * Runs the requests and dialogs behind the badge contacts page. A new search or order leads to a
 * load, and each load works out its range from the list in the store. A scan runs in two steps:
 * the code is resolved to a person, whose id is then added as a contact. Outcomes return as
 * actions for the reducer, and a separate effect tells people about them. This depends on NgRx
 * running reducers before effects, so the effects read state that is already updated.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { defer, exhaustMap, map, merge, mergeMap, Observable, switchMap, takeUntil, tap } from 'rxjs';
import { ToastService } from '@core/notifications/toast.service';
import { TranslatedLiveAnnouncerService } from '@core/notifications/translated-live-announcer.service';
import { inBackground, ReadOptions } from '@core/rest/background-request';
import { retryUntilAnswered } from '@core/rest/retry-with-backoff';
import { injectAppRequest } from '@core/store/app-request';
import { currentValue } from '@core/store/current-value';
import { RunningWritesService } from '@core/store/running-writes.service';
import { Person } from '@people/people.models';
import { PageResult } from '@ui/lists/list.models';
import { readNextPage, rereadRows } from '@ui/lists/offset-list';
import { QrScannerModalService } from '../../qr/qr-scanner-modal.service';
import { UserBadgeContactsApiService } from '../user-badge-contacts-api.service';
import { UserBadgeContactsService } from '../user-badge-contacts.service';
import { UserBadgeContactsFacadeService } from './user-badge-contacts-facade.service';
import { UserBadgeContactsPageActions as PageActions } from './user-badge-contacts.actions';

/**
 * Passed to both ways of reading, so that loading on and rereading count in the same steps.
 */
const PAGE_SIZE = 10;

@Injectable()
export class UserBadgeContactsEffects {
  private readonly actions$ = inject(Actions);
  private readonly announcer = inject(TranslatedLiveAnnouncerService);
  private readonly api = inject(UserBadgeContactsApiService);
  private readonly contacts = inject(UserBadgeContactsService);
  private readonly facade = inject(UserBadgeContactsFacadeService);
  private readonly request = injectAppRequest();
  private readonly scanner = inject(QrScannerModalService);
  private readonly toasts = inject(ToastService);
  private readonly writes = inject(RunningWritesService);

  /**
   * The two actions for which the reducer empties the list. They start a load and also cancel a
   * reread that belongs to the old query.
   */
  private readonly newQuery$ = this.actions$.pipe(ofType(PageActions.submitSearch, PageActions.setOrder));

  /**
   * The list is already empty when this runs, so the load that follows begins at the start.
   */
  readonly askForContacts$ = createEffect(() => this.newQuery$.pipe(map(() => PageActions.getContacts())));

  /**
   * With switchMap a newer load replaces the one under way. An answer to an earlier search can't
   * arrive late and be added to the list of the new one.
   */
  readonly getContacts$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PageActions.getContacts),
      switchMap(() =>
        this.request(
          (appName) => this.readContacts(appName, readNextPage),
          (response) => PageActions.getContactsSuccess({ response }),
          PageActions.getContactsFailure,
        ),
      ),
    ),
  );

  /**
   * A reread replaces the whole list, so it has to stop once a new query begins; otherwise rows of
   * the old search would overwrite the new ones. defer makes each retry look at the list afresh,
   * where a single call would repeat the range worked out at first. The failure callback returns
   * no action, so the list stays as it is.
   */
  readonly reloadContacts$ = createEffect(() =>
    this.actions$.pipe(
      // The list tells whether the contact is there.
      ofType(PageActions.deleteContactFailure),
      switchMap(() =>
        this.request(
          (appName) =>
            defer(() => this.readContacts(appName, rereadRows, inBackground())).pipe(retryUntilAnswered()),
          (response) => PageActions.reloadContactsSuccess({ response }),
          () => [],
        ).pipe(takeUntil(this.newQuery$)),
      ),
    ),
  );

  /**
   * exhaustMap keeps a second scanner from opening over the first, while mergeMap lets a code that
   * was already read finish its lookup. A failed lookup is reported as addContactFailure, so it
   * ends in the same alert as a failed add.
   */
  readonly scanBadge$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PageActions.openScanModal),
      exhaustMap(() => this.scanner.openQrScannerModal()),
      mergeMap((code) =>
        this.request(
          (appName) => this.api.scanBadge(appName, code),
          ({ id }) => PageActions.addContact({ personId: id }),
          PageActions.addContactFailure,
        ),
      ),
    ),
  );

  /**
   * Adds run side by side, so a second scan doesn't cancel the first. The person in the answer,
   * not the one from the lookup, goes into the list.
   */
  readonly addContact$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PageActions.addContact),
      mergeMap(({ personId }) =>
        this.request(
          (appName) => this.api.addContact(appName, personId),
          (person) => PageActions.addContactSuccess({ person }),
          PageActions.addContactFailure,
        ),
      ),
    ),
  );

  /**
   * Further clicks are ignored until the popover's stream completes.
   */
  readonly openMorePopover$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(PageActions.openMorePopover),
        exhaustMap(({ event, person }) => this.contacts.openMorePopover(event, person)),
      ),
    { dispatch: false },
  );

  /**
   * The key holds the person's id, so removing person 7 uses 'badge-contact-delete-7' and doesn't
   * share a key with person 8. mergeMap lets such removals overlap. The contact leaves the list
   * only after success.
   */
  readonly deleteContact$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PageActions.deleteContact),
      mergeMap(({ personId }) =>
        this.writes.once(
          `badge-contact-delete-${personId}`,
          this.request(
            (appName) => this.api.deleteContact(appName, personId),
            () => PageActions.deleteContactSuccess({ personId }),
            PageActions.deleteContactFailure,
          ),
        ),
      ),
    ),
  );

  /**
   * Gathers the feedback in one effect that dispatches nothing; without dispatch: false the
   * incoming actions would be sent again and loop. A failed removal is reported here while
   * reloadContacts$ rereads the list.
   */
  readonly report$ = createEffect(
    () =>
      merge(
        this.actions$.pipe(
          ofType(PageActions.addContactSuccess),
          tap(({ person }) => this.contacts.openAddToContactsSuccessAlert(person)),
        ),
        this.actions$.pipe(
          ofType(PageActions.addContactFailure),
          tap(({ error }) => this.contacts.openAddToContactsFailureAlert(error)),
        ),
        this.actions$.pipe(
          ofType(PageActions.deleteContactFailure),
          tap(({ error }) => this.toasts.failure(error)),
        ),
        this.actions$.pipe(
          ofType(PageActions.deleteContactSuccess),
          tap(() => this.announcer.announce('DIALOG_SUCCESS_MESSAGE')),
        ),
      ),
    { dispatch: false },
  );

  private readContacts(
    appName: string,
    read: typeof readNextPage | typeof rereadRows,
    options?: ReadOptions,
  ): Observable<PageResult<Person>> {
    // The list is read when this method is called, but search and order are read each time the
    // reader asks for a range. Both readers fit the same callback and differ only in the rows they
    // request.
    return read(currentValue(this.facade.getPageContacts()), PAGE_SIZE, (range) =>
      this.api.getContacts(
        appName,
        {
          search: currentValue(this.facade.getPageSearch()),
          ...range,
          ordering: currentValue(this.facade.getPageOrder()),
        },
        options,
      ),
    );
  }
}
