/*
 * Passes a profile's progress on to its template, which has the circular progress display and
 * translations at hand.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CircularProgressComponent } from '../circular-progress/circular-progress.component';
import { ProfileProgress } from '../user-profile.models';

@Component({
  selector: 'ov-user-profile-progress',
  imports: [CircularProgressComponent, TranslatePipe],
  templateUrl: './user-profile-progress.component.html',
  styleUrl: './user-profile-progress.component.scss',
})
export class UserProfileProgressComponent {
  /**
   * Optional, as the form has no progress before it is built.
   */
  readonly profileProgress = input<ProfileProgress>();
}
