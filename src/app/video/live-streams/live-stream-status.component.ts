/*
 * Shows the status of a live stream as a small translated badge. The status picks the translation
 * key and serves as the CSS class as well, which is how an active stream gets its own colours.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LiveStreamStatus } from '../video.models';

const TEXTS: Record<string, string | undefined> = {
  [LiveStreamStatus.Active]: 'AGENDA_SESSION_STATUS_ACTIVE',
  [LiveStreamStatus.Idle]: 'AGENDA_SESSION_STATUS_IDLE',
};

@Component({
  selector: 'ov-live-stream-status',
  imports: [TranslatePipe],
  template: `
    @if (text(); as text) {
      <span [class]="status()">
        <span class="ov-visually-hidden">{{ 'AGENDA_ARIA_LABEL_LIVESTREAM_STATUS' | translate }}: </span>
        {{ text | translate }}
      </span>
    }
  `,
  styles: `
    span {
      display: block;
      padding: 0.25rem 0.75rem;
      border-radius: 1rem;
      background: var(--ov-border-color);
      font-size: 0.8125rem;
      font-weight: 500;
    }

    .active {
      background: var(--ov-success-color);
      color: var(--ov-success-color-contrast);
    }
  `,
})
export class LiveStreamStatusComponent {
  readonly status = input<LiveStreamStatus | null>();

  /**
   * A null or unset status finds no text, just like a status that the table doesn't list, and the
   * template then renders no badge at all.
   */
  protected readonly text = computed(() => TEXTS[this.status() ?? '']);
}
