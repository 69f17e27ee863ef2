/*
 * Shows one item with a button to leave and one to go there, and goes there by itself after 30
 * seconds. The card, the button and the timer all emit the same output, so the owner cannot tell
 * them apart and needs no separate handling.
 */
import { Component, input, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { timer } from 'rxjs';
import { NowNextCardComponent } from '../now-next-card/now-next-card.component';
import { NowNextItem } from '../now-next.models';

/**
 * Shared by the timer and the countdown on the button, so that the two finish together.
 */
const AUTO_NAVIGATION_MS = 30_000;

/** The one thing that comes next. It opens by itself unless somebody says otherwise. */
@Component({
  selector: 'ov-now-next-single-dialog',
  imports: [NowNextCardComponent, TranslatePipe],
  template: `
    <h2>{{ 'NOW_NEXT_TITLE' | translate }}</h2>
    <ov-now-next-card [item]="nextItem()" [appBanner]="appBanner()" (itemClicked)="goToItem.emit()" />
    <div class="buttons">
      <button type="button" (click)="closeClicked.emit()">{{ 'NOW_NEXT_EXIT_LABEL' | translate }}</button>
      <button type="button" class="next" (click)="goToItem.emit()">
        {{ 'NOW_NEXT_NEXT_LABEL' | translate }}
        <span class="countdown" aria-hidden="true" [style.animation-duration.ms]="duration">{{
          'NOW_NEXT_NEXT_LABEL' | translate
        }}</span>
      </button>
    </div>
  `,
  styleUrl: './now-next-single-dialog.component.scss',
})
export class NowNextSingleDialogComponent {
  readonly nextItem = input.required<NowNextItem>();
  readonly appBanner = input<string | null>();
  readonly goToItem = output<void>();
  readonly closeClicked = output<void>();

  protected readonly duration = AUTO_NAVIGATION_MS;

  constructor() {
    // Stops with the component, so leaving in time prevents the navigation. It starts once, in the
    // constructor, and a changed item does not restart it.
    timer(AUTO_NAVIGATION_MS)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.goToItem.emit());
  }
}
