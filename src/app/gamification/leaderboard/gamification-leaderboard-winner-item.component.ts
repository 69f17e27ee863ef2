/*
 * Draws one place on the podium, with picture, position number, name and score. The column it
 * stands in sets its look, while the number shown comes from the entry itself.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PersonNameComponent } from '@people/person/person-name/person-name.component';
import { SvgIconComponent } from '@ui/frame/icon/svg-icon.component';
import { LeaderboardEntry } from '../gamification.models';
import { PlayerButtonComponent } from './player-button.component';

@Component({
  selector: 'ov-gamification-leaderboard-winner-item',
  imports: [PersonNameComponent, PlayerButtonComponent, SvgIconComponent, TranslatePipe],
  template: `
    @if (position() === 'first') {
      <ov-svg-icon name="crown" />
    }
    <ov-player-button
      [player]="item()"
      [size]="position() === 'first' ? 'xxlarge' : 'large'"
      (clicked)="profileIconClicked.emit()"
    />
    <strong class="position">{{ item().position }}</strong>
    <div class="step">
      <ov-person-name [person]="item().person_inline" [excludes]="['title', 'pronouns']" />
      <span>{{ item().score }} {{ 'GAMIFICATION_POINTS' | translate }}</span>
    </div>
  `,
  styleUrl: './gamification-leaderboard-winner-item.component.scss',
  host: { '[class]': 'position()' },
})
export class GamificationLeaderboardWinnerItemComponent {
  readonly item = input.required<LeaderboardEntry>();
  /**
   * Becomes the host's CSS class, and 'first' also brings the crown and the larger picture. It can
   * differ from item().position: of two players who share position 1, the second stands in the
   * 'second' column and still shows a 1.
   */
  readonly position = input.required<'first' | 'second' | 'third'>();
  readonly profileIconClicked = output();
}
