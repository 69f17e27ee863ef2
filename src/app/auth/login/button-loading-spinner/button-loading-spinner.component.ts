import { Component, input } from '@angular/core';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';

/** Covers a button's label, which keeps its place, while the button's request runs. */
@Component({
  selector: 'ov-button-loading-spinner',
  imports: [LoadingSpinnerComponent],
  template: `
    <span class="label" [class.label--hidden]="isLoading()"><ng-content /></span>
    @if (isLoading()) {
      <ov-loading-spinner />
    }
  `,
  styleUrl: './button-loading-spinner.component.scss',
})
export class ButtonLoadingSpinnerComponent {
  readonly isLoading = input(false);
}
