/*
 * Draws an empty grey circle. It is measured in em, so the font size set by its parent decides how
 * large it is.
 */
import { Component } from '@angular/core';

@Component({
  selector: 'ov-person-icon-deleted',
  template: '',
  styles: `
    :host {
      display: block;
      inline-size: 3em;
      block-size: 3em;
      border: 1px solid var(--ov-muted-text-color);
      border-radius: 50%;
      background: lightgrey;
    }
  `,
})
export class PersonIconDeletedComponent {}
