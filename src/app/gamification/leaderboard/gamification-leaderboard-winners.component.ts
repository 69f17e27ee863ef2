/*
 * Spreads up to three leaderboard entries over fixed podium columns and reports whose picture was
 * clicked.
 */
import { Component, input, output } from '@angular/core';
import { LeaderboardEntry } from '../gamification.models';
import { GamificationLeaderboardWinnerItemComponent } from './gamification-leaderboard-winner-item.component';

@Component({
  selector: 'ov-gamification-leaderboard-winners',
  imports: [GamificationLeaderboardWinnerItemComponent],
  template: `
    @for (column of columns; track column) {
      <div [class]="column.position">
        @if (winners()[column.index]; as winner) {
          <ov-gamification-leaderboard-winner-item
            role="listitem"
            animate.enter="ov-fade-in"
            [attr.data-row]="winner.person"
            [item]="winner"
            [position]="column.position"
            (profileIconClicked)="profileIconClicked.emit(winner.person)"
          />
        }
      </div>
    }
  `,
  styleUrl: './gamification-leaderboard-winners.component.scss',
})
export class GamificationLeaderboardWinnersComponent {
  /**
   * Read by index, so the order of the array decides the column, not the entry's position. With
   * two winners, index 2 yields undefined and the third column stays as an empty div, which keeps
   * its place in the layout.
   */
  readonly winners = input.required<LeaderboardEntry[]>();
  /**
   * Emits the person's id, which the winner item itself does not send.
   */
  readonly profileIconClicked = output<number>();

  protected readonly columns = [
    { position: 'first', index: 0 },
    { position: 'second', index: 1 },
    { position: 'third', index: 2 },
  ] as const;
}
