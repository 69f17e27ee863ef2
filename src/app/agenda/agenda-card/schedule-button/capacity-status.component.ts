/*
 * Tells in a few words how full a session is.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

@Component({
  selector: 'ov-capacity-status',
  imports: [TranslatePipe],
  template: '{{ text() | translate: { spaces: remainingPlaces() } }}',
})
export class CapacityStatusComponent {
  readonly isInWaitingList = input(false);
  readonly remainingPlaces = input<number | null>();

  /**
   * Being on the waiting list goes before the number: 5 places give AGENDA_SPACES_LEFT, while 0 or
   * no number gives AGENDA_FULL.
   */
  protected readonly text = computed(() => {
    if (this.isInWaitingList()) return 'AGENDA_ON_WAITING_LIST';
    return this.remainingPlaces() ? 'AGENDA_SPACES_LEFT' : 'AGENDA_FULL';
  });
}
