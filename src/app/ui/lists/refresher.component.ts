import { NgTemplateOutlet } from '@angular/common';
import { Component, input, TemplateRef } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonRefresher } from '@ionic/angular/ion-refresher';

/** Pull-to-refresh: the first element inside a page's `ion-content`. */
@Component({
  selector: 'ov-refresher',
  imports: [IonRefresher, NgTemplateOutlet],
  template: `
    <ion-refresher slot="fixed" (ionRefresh)="doRefresh()($event)">
      <ng-container [ngTemplateOutlet]="loading() ?? null" />
    </ion-refresher>
  `,
  // The control looks for the content area around it, and is laid out as if it stood there itself.
  styles: ':host { display: contents; }',
  host: { slot: 'fixed' },
})
export class RefresherComponent {
  /** Whoever reloads completes the event's target when done. */
  readonly doRefresh = input.required<(event: RefresherCustomEvent) => void>();
  /** What shows while the content is pulled down and reloaded. */
  readonly loading = input<TemplateRef<unknown>>();
}
