/*
 * Draws the root of the page, an `ion-app` around the router outlet, and sets up two focus helpers
 * for the whole document once, when the component is created.
 */
import { Component, CUSTOM_ELEMENTS_SCHEMA, DOCUMENT, inject } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { keepFocus } from '@core/focus/keep-focus';
import { stopSecondPresses } from '@core/focus/second-press';

@Component({
  selector: 'ov-app',
  imports: [RouterOutlet],
  // For `ion-app`, whose code `provideUiKit` brings later.
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  template: `
    <ion-app class="ion-page new-app">
      <router-outlet />
    </ion-app>
  `,
})
export class AppComponent {
  constructor() {
    const document = inject(DOCUMENT);
    stopSecondPresses(document);
    keepFocus(document);
  }
}
