/*
 * Lists the contact details that a card's design has chosen, one line each, leaving out those that
 * the person hasn't filled in.
 */
import { Component, computed, input } from '@angular/core';
import { BusinessCardProfile } from '../business-cards.models';

/**
 * This order is the order on the card: profileFields of website and phone still put the phone
 * first.
 */
const DETAILS = ['phone', 'email', 'website', 'address', 'location'] as const;

const readableUrl = (url: string | undefined) => url?.replace(/^https?:\/\//, '');

@Component({
  selector: 'ov-business-card-details',
  template: `
    @for (line of lines(); track $index) {
      <div class="line">
        <bdi>{{ line }}</bdi>
      </div>
    }
  `,
  styles: `
    @use './line';

    .line {
      font-size: 0.875em;
    }
  `,
})
export class BusinessCardDetailsComponent {
  readonly person = input.required<BusinessCardProfile>();
  readonly profileFields = input.required<string[]>();

  protected readonly lines = computed(() =>
    DETAILS.filter((field) => this.profileFields().includes(field))
      .map((field) => (field === 'website' ? readableUrl(this.person().website) : this.person()[field]))
      .filter(Boolean),
  );
}
