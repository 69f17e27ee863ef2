/*
 * Stacks projected content in one column and draws a line above a section unless it is the first
 * of its kind within its parent.
 */
import { Component } from '@angular/core';

@Component({
  selector: 'ov-meeting-booking-form-section',
  template: '<ng-content />',
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 1rem;
      margin-inline: 1.25rem;
      padding-block: 1rem;
    }

    :host(:not(:first-of-type)) {
      border-block-start: 1px solid var(--ov-border-color);
    }
  `,
})
export class MeetingBookingFormSectionComponent {}
