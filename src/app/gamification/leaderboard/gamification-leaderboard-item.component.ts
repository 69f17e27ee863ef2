/*
 * Draws one row of the leaderboard, with position, picture, name and score, and marks the first
 * place and the signed-in player's own row. It holds no state: the parent decides whose row it is
 * and learns of a click on the picture.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PersonNameComponent } from '@people/person/person-name/person-name.component';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { LeaderboardEntry } from '../gamification.models';
import { PlayerButtonComponent } from './player-button.component';

@Component({
  selector: 'ov-gamification-leaderboard-item',
  imports: [IconComponent, PersonNameComponent, PlayerButtonComponent, TranslatePipe],
  template: `
    <div class="card" [class.first]="item().position === 1" [class.own]="isCurrentUser()">
      <strong class="position">{{ item().position }}</strong>
      <ov-player-button [player]="item()" (clicked)="profileIconClicked.emit()" />
      <div class="player">
        <ov-person-name [person]="item().person_inline" [excludes]="['title', 'pronouns']" />
        <span class="score">{{ item().score }} {{ 'GAMIFICATION_POINTS' | translate }}</span>
      </div>
      @if (isCurrentUser()) {
        <span class="star" role="img" [attr.aria-label]="'GAMIFICATION_OWN_PLACE' | translate">
          <ov-icon name="star" />
        </span>
      }
    </div>
  `,
  styleUrl: './gamification-leaderboard-item.component.scss',
})
export class GamificationLeaderboardItemComponent {
  /**
   * A null person_inline still gives a row, but the picture's button is then disabled.
   */
  readonly item = input.required<LeaderboardEntry>();
  /**
   * Adds both the styling and the star with its spoken label.
   */
  readonly isCurrentUser = input(false);
  /**
   * Carries no id, since the parent knows which row it bound.
   */
  readonly profileIconClicked = output();
}
