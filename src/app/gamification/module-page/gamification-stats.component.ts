/*
 * Shows the player's picture and name next to rank, completed challenges and points. Each part
 * appears only once its input has a value, so the bar can fill up bit by bit.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PersonSummary } from '@people/people.models';
import { PersonIconComponent } from '@people/person/person-icon/person-icon.component';
import { ChallengeProgress } from '../gamification.models';
import { ChallengeCounts } from '../store/gamification.selectors';

@Component({
  selector: 'ov-gamification-stats',
  imports: [PersonIconComponent, TranslatePipe],
  template: `
    @if (person(); as person) {
      <div class="player">
        <ov-person-icon [person]="person" />
        <bdi>{{ person.first_name }} {{ person.last_name }}</bdi>
      </div>
    }
    <div class="figures">
      @if (progress(); as progress) {
        <p class="ov-gamification-rank">
          <strong>{{ progress.rank }}</strong> {{ 'GAMIFICATION_RANK' | translate }}
        </p>
      }
      @if (counts(); as counts) {
        <p class="ov-gamification-stats">
          <strong dir="ltr">{{ counts.completed }} / {{ counts.total }}</strong>
          {{ 'GAMIFICATION_CHALLENGES' | translate }}
        </p>
      }
      @if (progress(); as progress) {
        <p class="ov-gamification-points">
          <strong>{{ progress.score }}</strong> {{ 'GAMIFICATION_POINTS' | translate }}
        </p>
      }
    </div>
  `,
  styleUrl: './gamification-stats.component.scss',
})
export class GamificationStatsComponent {
  readonly person = input<PersonSummary>();
  /**
   * Read by two separate blocks in the template, so that the challenge count stands between rank
   * and points.
   */
  readonly progress = input<ChallengeProgress>();
  /**
   * Shown as, say, 3 / 10 and fixed to left-to-right, because a right-to-left language could
   * otherwise swap the two numbers.
   */
  readonly counts = input<ChallengeCounts>();
}
