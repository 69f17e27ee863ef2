import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  afterRenderEffect,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom, fromEvent, ReplaySubject } from 'rxjs';
import { ContentScrollbarDirective } from '@ui/directives/content-scrollbar.directive';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { ResizeObserverDirective } from './resize-observer.directive';
import { ScrollArea } from './scroll-area';

/**
 * The scroll area of a message list. It stays at the newest message while the reader is there, and offers a
 * button that leads back to it otherwise.
 */
@Component({
  selector: 'ov-auto-scroll-bottom',
  imports: [
    ContentScrollbarDirective,
    IconComponent,
    IonContent,
    NgTemplateOutlet,
    ResizeObserverDirective,
    TranslatePipe,
  ],
  providers: [{ provide: ScrollArea, useExisting: AutoScrollBottomComponent }],
  templateUrl: './auto-scroll-bottom.component.html',
  styleUrl: './auto-scroll-bottom.component.scss',
})
export class AutoScrollBottomComponent implements ScrollArea {
  private readonly destroyRef = inject(DestroyRef);

  /**
   * The rows shown, as elements or as records: each new list means that rows came or went. A list that grows by
   * pages needs it: the view is then at the bottom before an infinite scroll looks where it stands.
   */
  readonly items = input<readonly unknown[] | null>();
  /** How many pixels above the bottom the reader still counts as being there. */
  readonly threshold = input(100);
  /** Whether the page's content area scrolls, or a plain block. */
  readonly useContentArea = input(true);
  /** False while the newest rows are not loaded: new rows then leave the view where it is. */
  readonly shouldScroll = input(true);
  /** Who writes wants to see their message, wherever they were reading. */
  readonly isSending = input(false);
  readonly scrollToBottomClicked = output();

  protected readonly scrollOnNewItems = signal(true);

  private readonly contentArea = viewChild(IonContent);
  private readonly block = viewChild<ElementRef<HTMLElement>>('block');
  private scrollElement?: HTMLElement;
  private readonly scrollElement$ = new ReplaySubject<HTMLElement>(1);
  private lastTop = 0;

  constructor() {
    afterNextRender(async () => {
      this.followScrolling((await this.contentArea()?.getScrollElement()) ?? this.block()?.nativeElement);
    });
    afterRenderEffect(() => {
      this.items();
      untracked(() => this.followRows());
    });
    afterRenderEffect(() => {
      if (this.isSending()) untracked(() => this.jumpToBottom());
    });
  }

  getScrollElement(): Promise<HTMLElement> {
    return firstValueFrom(this.scrollElement$);
  }

  isFollowingRows(): boolean {
    return this.shouldScroll() && this.scrollOnNewItems();
  }

  jumpToBottom(): void {
    this.scrollToBottomClicked.emit();
    this.scrollToBottom();
  }

  protected followRows(): void {
    if (this.isFollowingRows()) this.scrollToBottom();
  }

  protected stayAtBottom(): void {
    if (this.scrollOnNewItems()) this.scrollToBottom();
  }

  private followScrolling(element: HTMLElement | undefined): void {
    if (!element || this.destroyRef.destroyed) {
      return;
    }
    this.scrollElement = element;
    this.scrollToBottom();
    fromEvent(element, 'scroll', { passive: true })
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.noteReader(element));
    this.scrollElement$.next(element);
  }

  /** Whoever follows the rows leaves them by moving up only: rows that come or grow just move the bottom away. */
  private noteReader({ scrollTop, offsetHeight, scrollHeight }: HTMLElement): void {
    const isNearBottom = scrollTop + offsetHeight > scrollHeight - this.threshold();
    this.scrollOnNewItems.set(isNearBottom || (this.isFollowingRows() && scrollTop >= this.lastTop));
    this.lastTop = scrollTop;
  }

  private scrollToBottom(): void {
    if (!this.scrollElement) return;
    this.scrollElement.scrollTop = this.scrollElement.scrollHeight;
    this.lastTop = this.scrollElement.scrollTop;
    this.scrollOnNewItems.set(true);
  }
}
