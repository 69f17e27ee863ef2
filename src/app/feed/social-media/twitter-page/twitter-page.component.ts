/*
 * Shows the tweets of a module, either of one user or for a set of hashtags, as the route's mode
 * says. The component holds no tweets: it dispatches actions through the facade and reads the
 * results back as signals. A module id leads to enterPage, the list's wishes lead to
 * getMoreTweets, and destruction leads to leavePage, which ends running requests. As long as there
 * is no module in the state, the template shows a spinner or, once initialising is over, a failure
 * with a retry.
 */
import { Component, computed, inject, OnDestroy } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { injectRouteId } from '@core/routing/route-id';
import { RouteParam } from '@core/routing/route-paths';
import { currentValue } from '@core/store/current-value';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { listHashtags } from '../networks';
import { SocialMediaUrlBuilderService } from '../social-media-url-builder.service';
import { TweetScrollDirection, TwitterPageMode } from '../social-media.models';
import { SocialMediaFacadeService } from '../store/social-media-facade.service';
import { TwitterPageActions } from '../store/social-media.actions';
import { TweetListComponent } from './tweet-list.component';

@Component({
  selector: 'ov-twitter-page',
  imports: [
    IonButton,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    NoDataComponent,
    PageComponent,
    TranslatePipe,
    TweetListComponent,
  ],
  template: `
    <ov-page>
      @if (feed(); as feed) {
        <h2>
          <bdi>{{ feed.title }}</bdi>
        </h2>
        @if (tweets().length) {
          <ov-tweet-list
            [tweets]="tweets()"
            [allowScrollBottom]="!!state().pages.at(-1)?.max_id"
            [loadingSide]="state().loadingSide"
            [failedSide]="state().failedSide"
            (moreWanted)="loadMore($event)"
          />
          <footer>
            <ion-button (click)="urls.open(feed.url)">{{
              'SOCIAL_MEDIA_VIEW_ON_TWITTER' | translate
            }}</ion-button>
          </footer>
        } @else {
          <ov-no-data message="SOCIAL_MEDIA_NO_TWEETS" />
        }
      } @else if (state().initialising) {
        <ov-loading-spinner />
      } @else {
        <ov-load-failure (retry)="load()" />
      }
    </ov-page>
  `,
  styles: `
    h2,
    footer {
      margin: 0;
      background: var(--ov-card-background);
      text-align: center;
    }

    h2 {
      padding: 0.75rem 1rem;
      border-block-end: 1px solid var(--ov-border-color);
      font-size: 1.0625rem;
      overflow-wrap: anywhere;
    }

    footer {
      padding: 0.25rem;
      border-block-start: 1px solid var(--ov-border-color);
    }
  `,
})
export class TwitterPageComponent implements OnDestroy {
  private readonly facade = inject(SocialMediaFacadeService);
  protected readonly urls = inject(SocialMediaUrlBuilderService);
  /**
   * Read once from the snapshot, so the mode stays the same for the life of the component.
   */
  private readonly mode = inject(ActivatedRoute).snapshot.data['mode'] as TwitterPageMode;
  private readonly moduleId$ = injectRouteId(RouteParam.moduleId);

  /**
   * With requireSync the facade's streams must emit on subscription, or toSignal throws. In return
   * neither signal is ever undefined.
   */
  protected readonly state = toSignal(this.facade.getTwitterPageState(), { requireSync: true });
  protected readonly tweets = toSignal(this.facade.getTwitterStatuses(), { requireSync: true });
  /**
   * Undefined until the module is there, which is what the template goes by to choose between
   * content and spinner or failure. In User mode the title is the username and the address that
   * user's page; in other modes they are the hashtags and a search for them. A module without
   * hashtags searches for an empty list.
   */
  protected readonly feed = computed(() => {
    const { module } = this.state();
    if (!module) return undefined;
    return this.mode === TwitterPageMode.User
      ? { title: module.twitter_username, url: this.urls.getPageUrl('twitter', module.twitter_username) }
      : { title: listHashtags(module), url: this.urls.getTwitterSearchUrl(module.twitter_hashtags ?? []) };
  });

  /**
   * Every id that the route gives starts a load, the first one included. The subscription is made
   * here because takeUntilDestroyed without an argument needs an injection context.
   */
  constructor() {
    this.moduleId$.pipe(takeUntilDestroyed()).subscribe((id) => this.load(id));
  }

  /**
   * Ends the requests of both effects, which would otherwise outlive the component.
   */
  ngOnDestroy(): void {
    this.facade.dispatch(TwitterPageActions.leavePage());
  }

  /**
   * The constructor passes the id that it has just received. The retry button passes none, and the
   * default then looks up the current id at the moment of the click.
   */
  protected load(moduleId = currentValue(this.moduleId$)): void {
    this.facade.dispatch(TwitterPageActions.enterPage({ moduleId, mode: this.mode }));
  }

  /**
   * Takes the direction as the list emits it. The mode goes along because the effect needs it for
   * the same kind of request as on entry.
   */
  protected loadMore(direction: TweetScrollDirection): void {
    const moduleId = currentValue(this.moduleId$);
    this.facade.dispatch(TwitterPageActions.getMoreTweets({ moduleId, mode: this.mode, direction }));
  }
}
