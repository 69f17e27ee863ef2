import { Component } from '@angular/core';

/** Holds the place of a card that is being loaded. */
@Component({
  selector: 'ov-business-card-skeleton',
  template: '',
  styles: `
    @use '../card';

    :host {
      @include card.frame;

      box-shadow: 0 0 0 1px var(--ov-card-background);

      @include card.placeholder;
    }
  `,
})
export class BusinessCardSkeletonComponent {}
