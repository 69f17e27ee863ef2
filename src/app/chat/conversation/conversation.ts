import { computed, effect, inject, Signal, untracked } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ValidatorFn, Validators } from '@angular/forms';
import { combineLatest, map, of, switchMap } from 'rxjs';
import { AuthenticationFacadeService } from '@auth/store/authentication-facade.service';
import { injectDeletedPerson } from '@chat/deleted-person';
import { ChatFacadeService } from '@chat/store/chat-facade.service';
import { ChatDetailActions, sendingTo } from '@chat/store/chat-view.actions';
import { RunningWritesService } from '@core/store/running-writes.service';
import { PersonHeaderAction, PersonHeaderActions } from '@ui/person/person-header/person-header-action';

const WITHOUT_CHAT: PersonHeaderActions = { [PersonHeaderAction.Chat]: false };

const toLines = (...texts: string[]): string => texts.filter(Boolean).join('\n');

/** What a view of a conversation shows and does, in either generation. It enters and leaves as the id changes. */
export function injectConversation(chatId: Signal<number>, rules: ValidatorFn[] = []) {
  const facade = inject(ChatFacadeService);
  const writes = inject(RunningWritesService);
  const deletedPerson = injectDeletedPerson();
  const text = new FormControl('', { nonNullable: true, validators: [Validators.required, ...rules] });

  const stored = toSignal(
    toObservable(chatId).pipe(
      switchMap((id) =>
        combineLatest({
          id: of(id),
          detail: facade.getDetail(id),
          messages: facade.getMessages(id),
          draft: facade.getDraft(id),
        }),
      ),
    ),
  );
  // Never the previous conversation's, not even for a moment.
  const shown = computed(() => (stored()?.id === chatId() ? stored() : undefined));

  effect((onCleanup) => {
    const id = chatId();
    untracked(() => facade.dispatch(ChatDetailActions.enter({ chatId: id })));
    onCleanup(() => {
      facade.dispatch(ChatDetailActions.leave({ chatId: id, draft: text.value }));
      text.reset();
    });
  });

  // What comes back stands before what has been typed since, and after what came back earlier.
  let restored = '';
  effect(() => {
    const { id, draft } = shown() ?? {};
    if (!id || !draft) return;
    untracked(() => {
      facade.dispatch(ChatDetailActions.takeDraft({ chatId: id }));
      const earlier = text.value.startsWith(restored) ? restored : '';
      const typed = text.value.slice(earlier.length).trimStart();
      restored = toLines(earlier, draft);
      text.setValue(toLines(restored, typed));
    });
  });

  return {
    text,
    me: toSignal(inject(AuthenticationFacadeService).getAuthenticatedPerson()),
    status: computed(() => shown()?.detail?.status ?? 'loading'),
    messages: computed(() => shown()?.messages ?? []),
    peer: computed(() => shown()?.detail?.peer ?? deletedPerson()),
    headerActions: computed(() => (shown()?.detail?.peer ? WITHOUT_CHAT : null)),
    canSend: toSignal(text.statusChanges.pipe(map((status) => status === 'VALID')), { initialValue: false }),
    isSending: computed(() => writes.isRunning(sendingTo(chatId()))),
    retry: (): void => facade.dispatch(ChatDetailActions.retry({ chatId: chatId() })),
    send: (): void => {
      if (text.invalid) return;
      const { value } = text;
      text.reset();
      facade.dispatch(ChatDetailActions.sendMessage({ chatId: chatId(), text: value }));
    },
  };
}
