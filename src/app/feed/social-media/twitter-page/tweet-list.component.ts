/*
 * Shows the tweets in a scrolling masonry and asks the parent for more at either end. Nearing the
 * bottom emits 'next' through the infinite scroll directive, and reaching the top emits 'previous'
 * through a scroll listener of its own. The list fetches nothing itself: the parent answers
 * through the inputs, which put a spinner or a retry button at the side concerned.
 */
import { Component, ElementRef, inject, input, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { filter, fromEvent } from 'rxjs';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { MasonryComponent } from '@ui/lists/masonry.component';
import { InfiniteScrollDirective } from '@ui/scrolling/infinite-scroll.directive';
import { Tweet, TweetScrollDirection } from '../social-media.models';
import { TweetComponent } from '../tweet/tweet.component';

/**
 * A failure at the bottom counts as the end of the list, so that scrolling does not repeat the
 * failing request; the retry button emits 'next' instead. Tweets are tracked by object identity,
 * so an object that stays in the array keeps its element.
 */
@Component({
  selector: 'ov-tweet-list',
  imports: [InfiniteScrollDirective, IonSpinner, LoadFailureComponent, MasonryComponent, TweetComponent],
  template: `
    <div
      class="scroll"
      ovInfiniteScroll
      [ovInfiniteScrollIsLoading]="!!loadingSide()"
      [ovInfiniteScrollHasReachedEnd]="!allowScrollBottom() || failedSide() === 'next'"
      (ovInfiniteScrollReachEnd)="moreWanted.emit('next')"
    >
      @if (loadingSide() === 'previous') {
        <ion-spinner aria-hidden="true" />
      } @else if (failedSide() === 'previous') {
        <ov-load-failure (retry)="moreWanted.emit('previous')" />
      }
      <ov-masonry>
        @for (tweet of tweets(); track tweet) {
          @boundary {
            <ov-tweet [attr.data-row]="tweet.created_at" [status]="tweet" />
          } @error {}
        }
      </ov-masonry>
      @if (loadingSide() === 'next') {
        <ion-spinner aria-hidden="true" />
      } @else if (failedSide() === 'next') {
        <ov-load-failure (retry)="moreWanted.emit('next')" />
      }
    </div>
  `,
  styles: `
    :host {
      flex: 1;
      min-block-size: 0;
    }

    .scroll {
      block-size: 100%;
      padding: 1rem;
      overflow-y: auto;
      overflow-anchor: none;
    }

    ion-spinner {
      display: block;
      margin: 0.5rem auto;
    }
  `,
})
export class TweetListComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly tweets = input.required<Tweet[]>();
  readonly allowScrollBottom = input(false);
  /**
   * At most one side loads at a time. Undefined means that nothing is loading, and any side, not
   * just the bottom, holds back the infinite scroll.
   */
  readonly loadingSide = input<TweetScrollDirection>();
  readonly failedSide = input<TweetScrollDirection>();
  readonly moreWanted = output<TweetScrollDirection>();

  /**
   * Scroll events of an element do not bubble, so the host hears those of the inner div only by
   * capturing. The position may fall below 0 where a browser lets the page bounce, hence the <= 0.
   * Several events at the top emit several times; the effect behind the page ignores those that
   * come during a request.
   */
  constructor() {
    // There may always be newer tweets, so they are asked for only when somebody comes back to the top.
    // Not a listener in the template: that would redraw the list on every scroll event.
    fromEvent(this.host, 'scroll', { capture: true, passive: true })
      .pipe(
        filter(({ target }) => (target as Element).scrollTop <= 0),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.moreWanted.emit('previous'));
  }
}
