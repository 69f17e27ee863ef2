/*
 * Shows one tweet, or what it retweets, as an article. The status comes in from the parent, the
 * computed values pick the tweet to display and derive its author's address, and the template does
 * the rest.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { DateFormatPipe } from '@ui/pipes/date-format.pipe';
import { SocialMediaUrlBuilderService } from '../social-media-url-builder.service';
import { Tweet } from '../social-media.models';
import { TweetMediaComponent } from './tweet-media.component';
import { TwitterStatusPipe } from './twitter-status.pipe';

@Component({
  selector: 'ov-tweet',
  imports: [DateFormatPipe, IconComponent, TranslatePipe, TweetMediaComponent, TwitterStatusPipe],
  templateUrl: './tweet.component.html',
  styleUrl: './tweet.component.scss',
  host: { role: 'article' },
})
export class TweetComponent {
  private readonly urls = inject(SocialMediaUrlBuilderService);

  readonly status = input.required<Tweet>();
  readonly isQuotedTweet = input(false);

  /** Of a retweet, what was retweeted. */
  protected readonly shown = computed(() => this.status().retweeted_status ?? this.status());
  /**
   * Built from the shown tweet, not from the status: if A retweets B, the link leads to B's page.
   */
  protected readonly authorUrl = computed(() =>
    this.urls.getPageUrl('twitter', this.shown().user.screen_name),
  );
}
