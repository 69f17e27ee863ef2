import { Component, CUSTOM_ELEMENTS_SCHEMA } from '@angular/core';
import { RouterOutlet } from '@angular/router';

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
export class AppComponent {}
