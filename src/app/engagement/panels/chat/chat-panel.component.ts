/*
 * Shows one chat room as a message list, a footer for writing, a spinner or a failure notice with
 * a retry. The store, of which each panel has its own, gets the room's address on init and reports
 * back through two observables that become signals. From these the template picks what to draw:
 * the list needs a login, the footer a login and an app name, and the spinner appears only without
 * a login or a failure.
 */
import { Component, inject, input, OnInit } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { ChatPanelFooterComponent } from './chat-panel-footer/chat-panel-footer.component';
import { ChatPanelListComponent } from './chat-panel-list/chat-panel-list.component';
import { ChatPanelStoreService } from './chat-panel-store.service';

/** The public chat room of a session or poster. It stays with the room that it was made for. */
@Component({
  selector: 'ov-chat-panel',
  imports: [ChatPanelFooterComponent, ChatPanelListComponent, LoadFailureComponent, LoadingSpinnerComponent],
  template: `
    @if (login(); as login) {
      <ov-chat-panel-list
        [highlightedPeopleIds]="highlightedPeopleIds()"
        [isModerator]="login.is_moderator"
      />
    }
    @if (failedToConnect()) {
      <ov-load-failure message="AGENDA_SESSION_CHAT_TAB_FAILED" (retry)="store.fetchChatLogin()" />
    } @else if (!login()) {
      <ov-loading-spinner />
    }
    @if (login() && appName(); as appName) {
      <ov-chat-panel-footer [appName]="appName" [allowImages]="allowImages()" />
    }
  `,
  styles: `
    :host {
      position: relative;
      display: flex;
      flex-direction: column;
      justify-content: center;
      min-block-size: 0;
    }

    ov-chat-panel-list + ov-load-failure {
      gap: 0.5rem;
      padding-block: 0.75rem;
      background: var(--ov-soft-background);
    }
  `,
  providers: [ChatPanelStoreService],
})
export class ChatPanelComponent implements OnInit {
  /**
   * Has to stay above the signals below, as field initialisers run in order and those read from
   * it.
   */
  protected readonly store = inject(ChatPanelStoreService);

  readonly baseUrl = input.required<string>();
  readonly highlightedPeopleIds = input<number[]>([]);
  readonly allowImages = input(true);
  readonly initialCursor = input<string>();

  protected readonly appName = toSignal(inject(AppCoreFacadeService).getAppName());
  /**
   * Undefined until the store emits. A login that is still there when the connection fails keeps
   * the list, with the notice below it.
   */
  protected readonly login = toSignal(this.store.login$);
  protected readonly failedToConnect = toSignal(this.store.failedToConnect$);

  ngOnInit(): void {
    // Inputs aren't set yet while the fields are made, and reading a required one there throws.
    // Both are read once here, untracked.
    this.store.initialise({ baseUrl: this.baseUrl(), initialCursor: this.initialCursor() });
  }
}
