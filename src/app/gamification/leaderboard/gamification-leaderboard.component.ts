/*
 * Splits the loaded leaderboard rows between a podium and a plain list, and passes clicks from
 * both on as a person's id. Both parts are computed from the same input, so a row appears in one
 * of them.
 */
import { Component, computed, input, output } from '@angular/core';
import { StaggerFadeDirective } from '@ui/directives/stagger-fade.directive';
import { LeaderboardRow } from '../gamification.models';
import { GamificationLeaderboardItemComponent } from './gamification-leaderboard-item.component';
import { GamificationLeaderboardWinnersComponent } from './gamification-leaderboard-winners.component';

/**
 * Limits both the position and the number of winners. The podium component has three columns of
 * its own: with a 4 here alone, the fourth winner would be in neither the columns nor the list.
 */
const PODIUM_PLACES = 3;

@Component({
  selector: 'ov-gamification-leaderboard',
  imports: [
    GamificationLeaderboardItemComponent,
    GamificationLeaderboardWinnersComponent,
    StaggerFadeDirective,
  ],
  template: `
    <div role="list" ovStaggerFade="80">
      @if (winners().length) {
        <ov-gamification-leaderboard-winners
          [winners]="winners()"
          (profileIconClicked)="goToProfile.emit($event)"
        />
      }
      @for (row of list(); track row.slot) {
        @boundary {
          <ov-gamification-leaderboard-item
            role="listitem"
            [attr.data-row]="row.person"
            [attr.aria-posinset]="row.position"
            [item]="row"
            [isCurrentUser]="row.person === personId()"
            (profileIconClicked)="goToProfile.emit(row.person)"
          />
        } @error {}
      }
    </div>
  `,
  styleUrl: './gamification-leaderboard.component.scss',
})
export class GamificationLeaderboardComponent {
  readonly leaderboard = input.required<LeaderboardRow[]>();
  /** Of whoever is signed in. */
  readonly personId = input<number>();
  /**
   * When false, winners is empty and the list holds all rows.
   */
  readonly hasPodium = input(false);
  readonly goToProfile = output<number>();

  /** Where positions are shared, those who find no room on the podium head the rows. */
  protected readonly winners = computed(() =>
    this.hasPodium()
      ? this.leaderboard()
          .filter(({ position }) => position <= PODIUM_PLACES)
          .slice(0, PODIUM_PLACES)
      : [],
  );
  /**
   * Compares by reference, which works because filter and slice keep the same row objects. With
   * positions 1, 1, 1, 1, 5 and a podium, the first three rows are winners and the list starts
   * with the fourth 1, followed by the 5.
   */
  protected readonly list = computed(() => this.leaderboard().filter((row) => !this.winners().includes(row)));
}
