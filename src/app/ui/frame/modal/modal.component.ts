import { afterRenderEffect, Component, ElementRef, inject, input, output, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconButtonComponent } from '../icon-button/icon-button.component';
import { IconComponent } from '../icon/icon.component';

/**
 * The frame of a dialog: a title bar above the projected content, usually an `ion-content` and an
 * `ion-footer`. Whoever opened the dialog closes it.
 */
@Component({
  selector: 'ov-modal',
  imports: [IconButtonComponent, IconComponent, TranslatePipe],
  templateUrl: './modal.component.html',
  styleUrl: './modal.component.scss',
})
export class ModalComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly header = input<string>();
  /** A glyph of the icon font. */
  readonly icon = input<string>();
  readonly canClose = input(true);
  readonly closeClicked = output<void>();

  private readonly title = viewChild.required<ElementRef<HTMLElement>>('title');

  constructor() {
    // The element with the dialog's role lies in the UI kit's shadow root, where no label of this frame reaches.
    afterRenderEffect(() => {
      this.header();
      this.host
        .closest('ion-modal')
        ?.shadowRoot?.querySelector('[role="dialog"]')
        ?.setAttribute('aria-label', this.title().nativeElement.textContent.trim());
    });
  }
}
