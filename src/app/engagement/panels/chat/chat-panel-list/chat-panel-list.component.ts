import { Component, computed, inject, input, linkedSignal, untracked, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { skipWhile, throttleTime } from 'rxjs';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { isEqual } from '@core/store/stream-operators';
import { injectMessageBox } from '@engagement/messages/inject-message-box';
import { OneStopDirective } from '@ui/directives/one-stop.directive';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { AutoScrollBottomComponent } from '@ui/scrolling/auto-scroll-bottom.component';
import { hasNews } from '@ui/scrolling/has-news';
import { InfiniteScrollDirective } from '@ui/scrolling/infinite-scroll.directive';
import { ChatPanelListItemComponent } from '../chat-panel-list-item/chat-panel-list-item.component';
import { ChatPanelStoreService } from '../chat-panel-store.service';
import { SessionChatMessage } from '../chat-panel.models';

/** A busy room has thousands of messages. This many are drawn, and the stretch moves with the reader. */
const DRAWN = 60;
const STEP = 20;

/** A message in a quiet room shows at once; those that follow within this time are drawn together. */
const DRAWING_PAUSE = 500;

@Component({
  selector: 'ov-chat-panel-list',
  imports: [
    AutoScrollBottomComponent,
    ChatPanelListItemComponent,
    InfiniteScrollDirective,
    IonSpinner,
    LoadFailureComponent,
    OneStopDirective,
    TranslatePipe,
  ],
  templateUrl: './chat-panel-list.component.html',
  styleUrl: './chat-panel-list.component.scss',
})
export class ChatPanelListComponent {
  protected readonly store = inject(ChatPanelStoreService);

  readonly highlightedPeopleIds = input.required<number[]>();
  readonly isModerator = input.required<boolean>();

  private readonly scrollArea = viewChild(AutoScrollBottomComponent);

  protected readonly loggedInUser = toSignal(inject(AuthenticationFacadeService).getAuthenticatedPerson());
  private readonly pages = toSignal(
    this.store.resource$.pipe(
      // The empty list before the first page would make that one wait.
      skipWhile((pages) => !pages.length),
      throttleTime(DRAWING_PAUSE, undefined, { leading: true, trailing: true }),
    ),
    { initialValue: [] },
  );
  protected readonly chatMessages = computed(() => this.pages().flatMap(({ results }) => results));
  /** What is said first in an empty room is news too. */
  protected readonly hasNews = hasNews(() =>
    this.pages().length ? ['start', ...this.chatMessages().map(({ uuid }) => uuid)] : [],
  );
  protected readonly isLoadingTop = toSignal(this.store.isLoadingTop$);
  protected readonly isLoadingBottom = toSignal(this.store.isLoadingBottom$);
  protected readonly hasFailed = toSignal(this.store.hasFailed$);

  protected readonly box = injectMessageBox(() => this.store.getSubject()).box;

  private readonly lastStart = computed(() => Math.max(0, this.chatMessages().length - DRAWN));

  /** The place of the first message that is drawn. */
  protected readonly start = linkedSignal<SessionChatMessage[], number>({
    source: this.chatMessages,
    computation: (messages, previous) => {
      if (!previous || untracked(() => this.scrollArea()?.isFollowingRows())) return this.lastStart();
      const first = previous.source.at(previous.value)?.uuid;
      const place = messages.findIndex(({ uuid }) => uuid === first);
      // Where it has been deleted, the next one has its place.
      const start = place < 0 ? previous.value : place;
      // Who has reached the first one has asked for older ones, and some of those show now.
      return this.clamp(previous.value === 0 ? start - STEP : start);
    },
  });

  protected readonly drawn = computed(() => this.chatMessages().slice(this.start(), this.start() + DRAWN));
  /** Still the same list after a reading that brought nothing new, so that nobody's view moves. */
  protected readonly drawnIds = computed(() => this.drawn().map(({ uuid }) => uuid), { equal: isEqual });
  protected readonly showsOldest = computed(() => this.start() === 0 && !this.pages()[0]?.previous);
  protected readonly showsNewest = computed(
    () => !this.chatMessages().length || (this.start() === this.lastStart() && !this.pages().at(-1)?.next),
  );

  protected showOlder(): void {
    this.hasNews.set(false);
    if (this.start() > 0) this.start.update((start) => this.clamp(start - STEP));
    else this.store.prevPage();
  }

  protected showNewer(): void {
    this.hasNews.set(false);
    if (this.start() < this.lastStart()) this.start.update((start) => this.clamp(start + STEP));
    else this.store.nextPage();
  }

  protected showNewest(): void {
    this.hasNews.set(false);
    this.start.set(this.lastStart());
  }

  private clamp(start: number): number {
    return Math.min(Math.max(0, start), this.lastStart());
  }
}
