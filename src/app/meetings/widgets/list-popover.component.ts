/*
 * Lists labels, with an icon where an option has one, and scrolls once they exceed a fixed height.
 * An icon's translated meaning appears as its tooltip and again as visually hidden text, so that
 * it doesn't depend on sight or hovering.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TooltipDirective } from '@ui/directives/tooltip.directive';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { ResponseMark } from '../participants';

export interface ListPopoverOption {
  label: string;
  /**
   * Only the icon's name is required. Without a tooltip the meaning stays empty, and the colour,
   * if given, ends up in the icon's class name.
   */
  icon?: Partial<ResponseMark> & Pick<ResponseMark, 'name'>;
}

@Component({
  selector: 'ov-list-popover',
  imports: [IconComponent, TooltipDirective, TranslatePipe],
  template: `
    <ul>
      @for (option of options(); track option) {
        @let meaning = option.icon?.tooltip ?? '' | translate;
        <li>
          @if (option.icon; as icon) {
            <ov-icon [class]="'mark--' + icon.color" [name]="icon.name" [ovTooltip]="meaning" />
          }
          {{ option.label }}
          <span class="ov-visually-hidden">{{ meaning }}</span>
        </li>
      }
    </ul>
  `,
  styles: `
    @use '../meetings';
    @include meetings.marks;

    ul {
      max-block-size: 15rem;
      margin: 0;
      padding: 0.5rem 1rem;
      overflow-y: auto;
    }

    li {
      position: relative;
      display: flex;
      align-items: center;
      gap: 0.625rem;
      padding-block: 0.375rem;
      overflow-wrap: anywhere;
    }
  `,
})
export class ListPopoverComponent {
  /**
   * The rows are tracked by object identity, so options that are created anew get new rows even if
   * their labels are the same.
   */
  readonly options = input<ListPopoverOption[]>([]);
}
