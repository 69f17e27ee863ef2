/*
 * Sets a person's name, and below it the pronouns, job title and company, as far as the design
 * shows them. Everything passes through shown(), which turns hidden and missing fields alike into
 * empty strings that the callers filter out. In a pile the name stands alone.
 */
import { Component, computed, input } from '@angular/core';
import { BusinessCardProfile } from '../business-cards.models';

@Component({
  selector: 'ov-business-card-title',
  template: `
    <div class="name" [style.font-size.em]="nameSize()">
      <bdi>{{ name() }}</bdi>
    </div>
    @if (!stacked()) {
      @for (line of lines(); track $index) {
        <div class="line">
          <bdi>{{ line }}</bdi>
        </div>
      }
    }
  `,
  styles: `
    @use '../../ui/texts';
    @use './line';

    .name {
      @include texts.lines(2);
      font-weight: 700;
      line-height: 1.25;
      overflow-wrap: anywhere;
    }

    .line {
      font-size: 0.75em;
    }
  `,
})
export class BusinessCardTitleComponent {
  readonly person = input.required<BusinessCardProfile>();
  readonly profileFields = input.required<string[]>();
  readonly stacked = input(false);

  protected readonly name = computed(() =>
    [this.shown('title'), this.shown('first_name'), this.shown('last_name')].filter(Boolean).join(' '),
  );

  /** Longer names are set smaller. */
  protected readonly nameSize = computed(() => {
    // Counts the joined name with its spaces, so hidden parts don't make the text smaller.
    const { length } = this.name();
    // Up to 18 characters give 1.125em, up to 26 give 1em, up to 32 give 0.875em, and longer names
    // 0.75em.
    return (length <= 18 ? 18 : length <= 26 ? 16 : length <= 32 ? 14 : 12) / 16;
  });

  protected readonly lines = computed(() => {
    const pronouns = this.shown('pronouns');
    // The check on pronouns keeps an empty pair of brackets off the card.
    return [pronouns && `(${pronouns})`, this.shown('job_title'), this.shown('company')].filter(Boolean);
  });

  private shown(field: 'title' | 'first_name' | 'last_name' | 'pronouns' | 'job_title' | 'company'): string {
    return (this.profileFields().includes(field) && this.person()[field]) || '';
  }
}
