/*
 * Sets an icon in a narrow column beside projected content with an optional heading. The content's
 * column may shrink below its longest word, which then wraps. In a container narrower than 16rem
 * the icon disappears and the content takes the full width.
 */
import { Component, input } from '@angular/core';
import { IconComponent } from '@ui/frame/icon/icon.component';

@Component({
  selector: 'ov-meeting-booking-row',
  imports: [IconComponent],
  template: `
    <ov-icon [name]="icon()" />
    <div>
      @if (heading(); as heading) {
        <h3>{{ heading }}</h3>
      }
      <ng-content />
    </div>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: 1.5rem minmax(0, 1fr);
      gap: 0.875rem;
      overflow-wrap: anywhere;
    }

    ov-icon {
      color: var(--ov-muted-text-color);
    }

    div {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 0.625rem;
    }

    h3 {
      margin: 0;
      font-size: 1rem;
      line-height: 1.5;
    }

    // Large text needs the icon's room.
    @container (width < 16rem) {
      :host {
        display: block;
      }

      ov-icon {
        display: none;
      }
    }
  `,
})
export class MeetingBookingRowComponent {
  readonly icon = input.required<string>();
  /**
   * Left out or empty, no h3 is rendered, so the outline of the page gets no blank heading.
   */
  readonly heading = input<string>();
}
