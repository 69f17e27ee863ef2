import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideMockActions } from '@ngrx/effects/testing';
import { MockStore, provideMockStore } from '@ngrx/store/testing';
import { Subject } from 'rxjs';
import type { MockInstance } from 'vitest';
import { ActionEnum, EventTypeEnum } from '@core/api-model/action.enums';
import { DialogService } from '@core/dialogs/dialog.service';
import { ToastService } from '@core/notifications/toast.service';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { AppCoreActions } from '@core/store/app-core.actions';
import { selectAppName } from '@core/store/app-core.reducer';
import { ActionHandlerService } from './action-handler.service';
import { ActionsUtilityService } from './actions-utility.service';
import { ObserversUtilityService } from './observers-utility.service';
import { TriggerHandlerService } from './trigger-handler.service';

describe('configured actions', () => {
  // What the app-scoped lists listen to. Dispatching doesn't feed it, so a spec has to call next()
  // to play the opening of an app.
  const actions$ = new Subject<unknown>();
  const failure = vi.fn();
  let http: HttpTestingController;
  let dispatch: MockInstance;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        { provide: DialogService, useValue: {} },
        { provide: ToastService, useValue: { failure } },
        provideHttpClient(),
        provideHttpClientTesting(),
        provideRouter([{ path: '**', children: [] }]),
        provideMockActions(() => actions$),
        provideMockStore({ selectors: [{ selector: selectAppName, value: 'demo' }] }),
      ],
    });
    http = TestBed.inject(HttpTestingController);
    dispatch = vi.spyOn(TestBed.inject(MockStore), 'dispatch');
  });

  it('run once each, in the order of their list, when an observer sees its event; until another app is opened', async () => {
    // HttpClient sends nothing before somebody subscribes, so without these two calls expectOne
    // would find no request.
    TestBed.inject(ActionsUtilityService).fetchActions('demo').subscribe();
    TestBed.inject(ObserversUtilityService).fetchObservers('demo').subscribe();
    http.expectOne('/api/apps/demo/actions/').flush([
      { id: 1, action: ActionEnum.OPENSESSION, value: '5' },
      { id: 2, action: ActionEnum.OPENMAP, value: '6' },
      { id: 3, action: ActionEnum.OPENBADGE, value: '' },
    ]);
    // For poll response 12 the first two observers match and name 3, 1 and 1. The third has
    // another event type and the fourth another value, so action 2 stays out.
    http.expectOne('/api/apps/demo/observers/').flush([
      { event_type: EventTypeEnum.POLLRESPONSE, value: '12', actions: [3, 1] },
      { event_type: EventTypeEnum.POLLRESPONSE, value: '12', actions: [1] },
      { event_type: EventTypeEnum.CHOICEPOLLRESPONSE, value: '12', actions: [2] },
      { event_type: EventTypeEnum.POLLRESPONSE, value: '1', actions: [2] },
    ]);
    const triggers = TestBed.inject(TriggerHandlerService);

    // The number 12 has to find the observers' text '12'.
    await triggers.handle(EventTypeEnum.POLLRESPONSE, 12);
    // Opening an app empties both lists, so the second handle finds no observers and adds nothing
    // to the calls.
    actions$.next(AppCoreActions.initialiseApp({ appName: 'other' }));
    await triggers.handle(EventTypeEnum.POLLRESPONSE, 12);

    // The session comes first because action 1 precedes 3 in the fetched list, although the first
    // observer names 3 before 1.
    expect(dispatch.mock.calls.flat()).toEqual([
      AppRoutingActions.goToAppPage({ urlSegments: ['session', '5'] }),
      AppRoutingActions.goToAppUserPage({ urlSegments: ['badge'] }),
    ]);
  });

  it('go on after one that fails, and tell of it', async () => {
    // Kept as a promise and awaited further down: awaited here, it would wait for a reply that is
    // flushed only afterwards.
    const done = TestBed.inject(ActionHandlerService).handleActions([
      { action: ActionEnum.OPENDOCUMENT, value: '3' },
      { action: ActionEnum.OPENCOMPANY, value: '4' },
    ]);
    // The url of a request leaves out its query parameters, so this matches whichever of them are
    // sent along.
    http
      .expectOne(({ url }) => url === '/api/apps/demo/documents/')
      .flush('', { status: 500, statusText: 'Error' });
    await done;

    expect(dispatch.mock.calls.flat()).toEqual([
      AppRoutingActions.goToAppPage({ urlSegments: ['company', '4'] }),
    ]);
    expect(failure).toHaveBeenCalledOnce();
  });

  // Module 12 begins with the same digit as module 1, so comparing addresses by their beginning
  // alone would take it for the open one.
  it.each([
    { url: '/demo/modules/12/agenda', opens: true },
    { url: '/demo/modules/1/agenda?view=list', opens: false },
    { url: '/demo/modules/1', opens: false },
  ])('open module 1 from $url: $opens', async ({ url, opens }) => {
    await TestBed.inject(Router).navigateByUrl(url);
    await TestBed.inject(ActionHandlerService).handleAction({ action: ActionEnum.OPENMODULE, value: '1' });

    expect(dispatch.mock.calls.flat()).toEqual(
      opens ? [AppRoutingActions.goToAppModule({ urlSegments: ['1'] })] : [],
    );
  });
});
