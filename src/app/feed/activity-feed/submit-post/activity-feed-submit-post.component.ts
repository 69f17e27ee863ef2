/*
 * Shows the logged-in person's icon beside a button that starts an empty post, with shortcuts for
 * a check-in, a photo and, if enabled, a video below. It keeps no state and writes nothing itself:
 * a click emits the matching output, and the parent decides what follows.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthenticatedPerson } from '@core/login/auth.models';
import { PersonIconComponent } from '@people/person/person-icon/person-icon.component';
import { IconComponent } from '@ui/frame/icon/icon.component';

/** The ways to begin a post. */
@Component({
  selector: 'ov-activity-feed-submit-post',
  imports: [IconComponent, PersonIconComponent, TranslatePipe],
  template: `
    <div class="start">
      <ov-person-icon size="small" [person]="loggedInUser()" />
      <button type="button" (click)="emptyPost.emit()">{{ 'ACTIVITY_FEED_SUBMIT_HINT' | translate }}</button>
    </div>
    <div class="kinds">
      <button type="button" (click)="checkInClicked.emit()">
        <ov-icon name="place" />{{ 'ACTIVITY_FEED_SUBMIT_CHECK_IN' | translate }}
      </button>
      <button type="button" (click)="addImageClicked.emit()">
        <ov-icon name="image" />{{ 'ACTIVITY_FEED_SUBMIT_PHOTO' | translate }}
      </button>
      @if (videoEnabled()) {
        <button type="button" (click)="addVideoClicked.emit()">
          <ov-icon name="videocam" />{{ 'ACTIVITY_FEED_SUBMIT_VIDEO' | translate }}
        </button>
      }
    </div>
  `,
  styleUrl: './activity-feed-submit-post.component.scss',
})
export class ActivityFeedSubmitPostComponent {
  readonly loggedInUser = input.required<AuthenticatedPerson>();
  /**
   * Off unless the parent turns it on. Without the binding there is no video button, so
   * addVideoClicked isn't emitted.
   */
  readonly videoEnabled = input(false);

  /**
   * None of the four outputs carries a value; which one fires is the whole message.
   */
  readonly emptyPost = output();
  readonly checkInClicked = output();
  readonly addImageClicked = output();
  readonly addVideoClicked = output();
}
