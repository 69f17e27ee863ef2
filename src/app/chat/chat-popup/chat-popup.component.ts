/*
 * Shows the chat popup and looks after the keyboard focus around it. The store decides what is
 * seen: a popup chat id gives that conversation, and none gives the list. Opening, returning to
 * the list and closing are dispatched or heard as actions, while the component remembers the
 * element that had the focus before and gives it back on closing.
 */
import { afterRenderEffect, Component, DOCUMENT, ElementRef, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { Actions, ofType } from '@ngrx/effects';
import { of, switchMap } from 'rxjs';
import { ChatV2DetailComponent } from '@chat/conversation/chat-v2-detail/chat-v2-detail.component';
import { ChatV2ListComponent } from '@chat/list/chat-v2-list/chat-v2-list.component';
import { ChatFacadeService } from '@chat/store/chat-facade.service';
import { ChatPopupActions } from '@chat/store/chat.actions';
import { focusElement } from '@core/focus/focus-trap';
import { FocusService } from '@core/focus/focus.service';
import { RoutePath } from '@core/routing/route-paths';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { PersonActionService } from '@people/person-action.service';
import { PersonNameComponent } from '@people/person/person-name/person-name.component';
import { BackLayer, closeOnBack } from '@ui/frame/close-on-back';
import { IconComponent } from '@ui/frame/icon/icon.component';

/** The list of conversations, or one of them, in a corner above the page. The page stays usable. */
@Component({
  selector: 'ov-chat-popup',
  imports: [
    ChatV2DetailComponent,
    ChatV2ListComponent,
    IconComponent,
    IonButton,
    PersonNameComponent,
    RouterLink,
    TranslatePipe,
  ],
  templateUrl: './chat-popup.component.html',
  styleUrl: './chat-popup.component.scss',
  host: {
    class: 'chat-popup-popover',
    role: 'dialog',
    'aria-labelledby': 'chat-popup-title',
    '(keydown.escape)': 'close()',
  },
})
export class ChatPopupComponent {
  private readonly facade = inject(ChatFacadeService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly document = inject(DOCUMENT);
  private readonly focus = inject(FocusService);
  /** What has the keyboard again afterwards. */
  private opener = this.document.activeElement;
  protected readonly personActions = inject(PersonActionService);

  protected readonly appName = toSignal(inject(AppCoreFacadeService).getAppName());
  protected readonly personPath = RoutePath.person;
  protected readonly chatId = toSignal(this.facade.getPopupChatId());

  /**
   * Switching drops the previous conversation's stream, so late changes to it cannot show under
   * the new one. Without an id the detail becomes undefined, which clears the old conversation.
   */
  private readonly detail$ = this.facade
    .getPopupChatId()
    .pipe(switchMap((chatId) => (chatId ? this.facade.getDetail(chatId) : of(undefined))));
  protected readonly detail = toSignal(this.detail$);
  protected readonly canVideoCall = toSignal(
    this.detail$.pipe(switchMap((detail) => this.personActions.canVideoCall(detail?.peer))),
  );

  /** Somebody may ask for the conversation that is shown already. */
  private readonly lastOpening = toSignal(inject(Actions).pipe(ofType(ChatPopupActions.open)));

  constructor() {
    closeOnBack(BackLayer.Popup, () => this.close());
    // This runs after rendering, when the text field of a newly chosen conversation is in the
    // page. It runs again when the chat id changes or an opening is requested.
    afterRenderEffect(() => {
      // Read for its dependency alone. Each action is a new object, so asking again for the same
      // conversation still moves the focus.
      this.lastOpening();
      const { activeElement } = this.document;
      // Focus inside the popup, or on the body because nothing has it, says nothing about where
      // the person came from. The earlier opener is then kept.
      if (activeElement !== this.document.body && !this.host.contains(activeElement))
        this.opener = activeElement;
      // A conversation gets the focus in its text field, ready for typing. The list, or a
      // conversation without a field, gets it on the popup itself.
      const field = this.chatId() ? this.host.querySelector('textarea') : null;
      focusElement(field ?? this.host);
    });
  }

  protected enterList(): void {
    this.facade.dispatch(ChatPopupActions.enterList());
  }

  /**
   * The opener may have left the page in the meantime, for instance after a navigation. The focus
   * then goes to the main element and is not lost.
   */
  protected close(): void {
    this.facade.dispatch(ChatPopupActions.close());
    if (this.opener instanceof HTMLElement && this.opener.isConnected) focusElement(this.opener);
    else this.focus.focusElementBySelector('main');
  }
}
