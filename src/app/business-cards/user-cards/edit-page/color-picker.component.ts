/*
 * Edits a colour in a form control that the parent passes in, either as text or through a palette
 * that opens and closes. Each pick is written straight into the control, so there is no separate
 * pending value: opening remembers the former text, cancelling writes it back, and accepting
 * stores the colour on which the palette stands.
 */
import {
  afterRenderEffect,
  Component,
  computed,
  CUSTOM_ELEMENTS_SCHEMA,
  ElementRef,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import 'vanilla-colorful/hex-color-picker.js';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { cssColour } from '../../css-values';
import { injectControlValue } from './control-value';

/** A colour that is typed, or picked from a palette. Picking shows at once, and "Cancel" takes it back. */
@Component({
  selector: 'ov-color-picker',
  imports: [IconComponent, IonButton, ReactiveFormsModule, TranslatePipe],
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  templateUrl: './color-picker.component.html',
  styleUrl: './color-picker.component.scss',
  host: { '(keydown.escape)': 'cancel()' },
})
export class ColorPickerComponent {
  readonly control = input.required<FormControl<string | null>>();

  private readonly opener = viewChild.required<ElementRef<HTMLElement>>('opener');
  private readonly palette = viewChild<ElementRef<HTMLElement>>('palette');
  private readonly text = injectControlValue<string | null>(this.control);
  private textBeforePicking: string | null = null;

  protected readonly colour = computed(() => cssColour(this.text()));
  /**
   * The palette needs a colour to stand on even when the text yields none. As accept() stores this
   * value, accepting without a pick puts the fallback into the control.
   */
  protected readonly paletteColour = computed(() => this.colour() ?? '#3366cc');
  protected readonly isOpen = signal(false);

  constructor() {
    // The palette is undefined while it isn't rendered. Reading the query here makes this run
    // again once the element has appeared.
    afterRenderEffect(() => this.palette()?.nativeElement.scrollIntoView({ block: 'nearest' }));
  }

  protected toggle(): void {
    // Taken before the palette can change anything. Closing through toggle() writes nothing back,
    // so the picks stay.
    this.textBeforePicking = this.control().value;
    this.isOpen.update((isOpen) => !isOpen);
  }

  protected pick(event: Event): void {
    this.control().setValue((event as CustomEvent<{ value: string }>).detail.value);
  }

  protected accept(): void {
    this.control().setValue(this.paletteColour());
    this.close();
  }

  protected cancel(): void {
    // Escape bubbles up from the whole host, also while the palette is closed. Without this check
    // it would overwrite the typed text with null or an outdated value.
    if (!this.isOpen()) return;
    this.control().setValue(this.textBeforePicking);
    this.close();
  }

  private close(): void {
    this.isOpen.set(false);
    // Focus goes back to the opener, as the element that had it may vanish with the palette.
    this.opener().nativeElement.focus();
  }
}
