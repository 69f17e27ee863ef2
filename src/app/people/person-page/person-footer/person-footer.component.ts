/*
 * Offers a video call, a chat and a meeting as buttons, each only while the contact options allow
 * it. The options follow the `person` input, and a click passes that same person to the action
 * service, which does the work. Since the options start as false, no button appears before its
 * check has answered.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Person } from '@people/people.models';
import { PersonActionService } from '@people/person-action.service';
import { injectContactOptions } from '@people/person/contact-options';
import { IconComponent } from '@ui/frame/icon/icon.component';

/** The ways to get in touch, within a thumb's reach. */
@Component({
  selector: 'ov-person-footer',
  imports: [IconComponent, TranslatePipe],
  template: `
    @if (options.canVideoCall()) {
      <button type="button" (click)="personActions.videoCall(person())">
        <ov-icon name="videocam" />{{ 'PEOPLE_BUTTON_VIDEO' | translate }}
      </button>
    }
    @if (options.canChat()) {
      <button type="button" (click)="personActions.chat(person())">
        <ov-icon name="chat" />{{ 'PEOPLE_BUTTON_CHAT' | translate }}
      </button>
    }
    @if (options.canUseMeetingBooking()) {
      <button type="button" (click)="personActions.scheduleMeeting(person())">
        <ov-icon name="today" />{{ 'PEOPLE_BUTTON_SCHEDULE_MEETING' | translate }}
      </button>
    }
  `,
  styleUrl: './person-footer.component.scss',
})
export class PersonFooterComponent {
  protected readonly personActions = inject(PersonActionService);

  readonly person = input.required<Person>();

  /**
   * Has to stay below `person`, which it reads while the fields are being initialised, and has to
   * be set here because it injects services.
   */
  protected readonly options = injectContactOptions(this.person);
}
