import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { filter, map, switchMap, take } from 'rxjs';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { TitleService } from '@core/routing/title.service';
import { FirstPageService } from '@core/startup/first-page.service';
import { lateModule } from '@core/startup/late-module';
import { currentValue } from '@core/store/current-value';
import type { PeopleDetailActions } from '@people/store/people-detail.actions';
import { ChatFacadeService } from './chat-facade.service';
import { ChatActions, ChatPopupActions } from './chat.actions';

/** By its name alone, since the other actions of its group come with a page. */
const OPEN_VIDEO_CHAT: typeof PeopleDetailActions.openVideoChat.type = '[People Detail] Open Video Chat';

/** Brings chats and calls in once somebody is signed in and the first page stands, or asks for them earlier. */
@Injectable()
export class ChatStartEffects {
  private readonly actions$ = inject(Actions);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly facade = inject(ChatFacadeService);
  private readonly firstPage = inject(FirstPageService);
  private readonly module$ = lateModule(async () => (await import('./chat-store.module')).ChatStoreModule);

  readonly loadOnceSignedIn$ = createEffect(
    () =>
      this.authentication.hasAppAccessAndAuthenticated().pipe(
        filter(Boolean),
        take(1),
        switchMap(() => this.firstPage.shown),
        switchMap(() => this.module$),
      ),
    { dispatch: false },
  );

  /** What nobody was there to hear is said again. */
  readonly loadOnDemand$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ChatActions.openChat, ChatPopupActions.open, OPEN_VIDEO_CHAT),
      filter(() => !currentValue(this.facade.isStoreLoaded())),
      switchMap((action) => this.module$.pipe(map(() => action))),
    ),
  );

  constructor() {
    inject(TitleService).addUnreadCount(this.facade.getBadgeNumber());
  }
}
