/*
 * Draws the right end of the toolbar purely from inputs and passes clicks up as outputs. It
 * injects nothing, so what a click does is decided by the parent. The defaults describe a quiet
 * bar, with no counts, no chat and no update, until real values are bound.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthenticatedPerson } from '@core/login/auth.models';
import { PersonIconComponent } from '@people/person/person-icon/person-icon.component';
import { TooltipDirective } from '@ui/directives/tooltip.directive';
import { IconComponent } from '@ui/frame/icon/icon.component';

@Component({
  selector: 'ov-toolbar-right',
  imports: [IconComponent, PersonIconComponent, TooltipDirective, TranslatePipe],
  templateUrl: './toolbar-right.component.html',
  styleUrls: ['../toolbar-button.scss', './toolbar-right.component.scss'],
})
export class ToolbarRightComponent {
  /**
   * Undefined while no person is known, so a reader of it has to allow for that.
   */
  readonly loggedInUser = input<AuthenticatedPerson>();
  /** Unread notifications. */
  readonly alertsBadge = input(0);
  /** Conversations with an unread message. */
  readonly chatBadge = input(0);
  readonly popupOpen = input(false);
  readonly canChat = input(false);
  readonly updateAvailable = input(false);
  readonly isOffline = input(false);
  readonly chatClick = output<void>();
  readonly alertsClick = output<void>();
  readonly userClick = output<void>();
  readonly updateClick = output<void>();
}
