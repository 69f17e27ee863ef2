/*
 * Renders the organiser's HTML and, where allowed, a button to dismiss it. Pressing the button
 * hides nothing here: it only emits, and the parent decides what follows.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CompileHtmlDirective } from '@ui/rich-html/compile-html.directive';

/** The organiser's message to everybody in the app. */
@Component({
  selector: 'ov-global-message-banner',
  imports: [CompileHtmlDirective, TranslatePipe],
  template: `
    <div id="global-message" class="message" [ovCompileHtml]="content()"></div>
    @if (dismissable()) {
      <button type="button" aria-describedby="global-message" (click)="dismiss.emit()">
        {{ 'GLOBAL_BANNER_DISMISS' | translate }}
      </button>
    }
  `,
  styleUrl: './global-message-banner.component.scss',
})
export class GlobalMessageBannerComponent {
  /** HTML */
  readonly content = input<string>();
  /**
   * Undefined counts as false, so no button shows unless the config allows it.
   */
  readonly dismissable = input<boolean>();
  readonly dismiss = output<void>();
}
