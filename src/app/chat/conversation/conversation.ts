/*
 * Ties a view to the store for as long as it shows a conversation. An effect enters the id and
 * later leaves it, the store answers with detail and messages, and computed signals turn these
 * into what the view shows. Sending dispatches the id alone; ChatDetailEffects finds the text
 * under the same messagesTo key as the message box here. The function has to be called in an
 * injection context, such as a component's field initialiser, and takes that component's host
 * element.
 */
import { afterRenderEffect, computed, effect, ElementRef, inject, Signal, untracked } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { combineLatest, switchMap } from 'rxjs';
import { injectDeletedPerson } from '@chat/deleted-person';
import { ChatFacadeService } from '@chat/store/chat-facade.service';
import { ChatDetailActions, messagesTo } from '@chat/store/chat-view.actions';
import { focusElement, isTouchDevice } from '@core/focus/focus-trap';
import { DIALOGS } from '@core/focus/keep-focus';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { injectMessageBox } from '@engagement/messages/inject-message-box';
import { PersonHeaderAction, PersonHeaderActions } from '@people/person/person-header/person-header-action';
import { getFullName } from '@people/person/person-name/name-parts';

const WITHOUT_CHAT: PersonHeaderActions = { [PersonHeaderAction.Chat]: false };

/** What a view of a conversation shows and does, in either generation. It enters and leaves as the id changes. */
export function injectConversation(chatId: Signal<number>, maxLength?: number) {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const facade = inject(ChatFacadeService);
  const deletedPerson = injectDeletedPerson();
  const message = injectMessageBox(() => messagesTo(chatId()), maxLength);

  // switchMap drops the streams of the former id. The value is undefined until both streams of the
  // first id have emitted.
  const shown = toSignal(
    toObservable(chatId).pipe(
      switchMap((id) => combineLatest({ detail: facade.getDetail(id), messages: facade.getMessages(id) })),
    ),
  );

  // On a change from 3 to 4, the cleanup leaves 3 before 4 is entered. Dispatching untracked keeps
  // signals read on the way from making the effect run again.
  effect((onCleanup) => {
    const id = chatId();
    untracked(() => facade.dispatch(ChatDetailActions.enter({ chatId: id })));
    onCleanup(() => facade.dispatch(ChatDetailActions.leave({ chatId: id })));
  });

  const status = computed(() => shown()?.detail?.status ?? 'loading');
  // Gives the deleted person while loading too, which is why peerName waits for loaded.
  const peer = computed(() => shown()?.detail?.peer ?? deletedPerson());

  // Whoever opens a page with it can write at once; on a phone, the field is next.
  afterRenderEffect(() => {
    const place = isTouchDevice() ? '[cdkFocusInitial]' : ':read-write';
    const start = status() === 'loaded' && host.querySelector<HTMLElement>(place);
    // Focus moves only from an element around the host or from inside a dialog, so a field in use
    // elsewhere on the page keeps it.
    const { activeElement } = host.ownerDocument;
    // The card or menu that has led here may still be closing.
    if (start && (activeElement?.contains(host) || activeElement?.closest(DIALOGS))) focusElement(start);
  });

  return {
    ...message,
    me: toSignal(inject(AuthenticationFacadeService).getAuthenticatedPerson()),
    status,
    messages: computed(() => shown()?.messages ?? []),
    peer,
    peerName: computed(() => (status() === 'loaded' ? getFullName(peer()) : null)),
    headerActions: computed(() => (shown()?.detail?.peer ? WITHOUT_CHAT : null)),
    retry: (): void => facade.dispatch(ChatDetailActions.retry({ chatId: chatId() })),
    send: (): void => {
      if (message.canSend()) facade.dispatch(ChatDetailActions.sendMessage({ chatId: chatId() }));
    },
  };
}
