import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TooltipDirective } from '@ui/directives/tooltip.directive';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { DateRelativePipe } from '@ui/pipes/date-relative.pipe';

/** The frame of an entry of the inbox. What it holds below its heading is placed inside the element. */
@Component({
  selector: 'ov-inbox-card',
  imports: [DateRelativePipe, IconComponent, TooltipDirective, TranslatePipe],
  templateUrl: './inbox-card.component.html',
  styleUrl: './inbox-card.component.scss',
  host: { '[class.unread]': 'highlighted()' },
})
export class InboxCardComponent {
  readonly title = input<string>();
  readonly time = input.required<string>();
  readonly read = input.required<boolean>();
  readonly archived = input.required<boolean>();
  /** Drawn as something new. */
  readonly highlighted = input.required<boolean>();
  /** On its way into the archive or out of it. */
  readonly isMoving = input(false);
  readonly markAsRead = output<void>();
  readonly archive = output<void>();
  readonly unarchive = output<void>();
}
