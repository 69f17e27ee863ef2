import { afterNextRender, Component, ElementRef, input, output, viewChildren } from '@angular/core';
import { FormArray, FormControl, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';

/** Takes a short code, with a box for each character. */
@Component({
  selector: 'ov-segmented-input',
  imports: [ReactiveFormsModule, TranslatePipe],
  templateUrl: './segmented-input.component.html',
  styleUrl: './segmented-input.component.scss',
  // Codes are read from left to right in every language.
  host: { dir: 'ltr' },
})
export class SegmentedInputComponent {
  readonly formArray = input.required<FormArray<FormControl<string>>>();
  readonly autoFocus = input(true);
  /** The last box has been filled. */
  readonly finish = output<void>();

  private readonly boxes = viewChildren<ElementRef<HTMLInputElement>>('box');

  constructor() {
    afterNextRender(() => {
      if (this.autoFocus()) this.select(0);
    });
  }

  /** A box gets more than one character from the phone, which offers the code of a message as a whole. */
  protected spreadTyped(index: number, { value }: HTMLInputElement): void {
    if (value) this.spread(index, value);
  }

  protected paste(index: number, event: ClipboardEvent): void {
    event.preventDefault();
    this.spread(index, event.clipboardData?.getData('text/plain') ?? '');
  }

  protected handleKey(index: number, event: KeyboardEvent): void {
    const { key } = event;
    if (key === 'Backspace' && index > 0 && !this.formArray().at(index).value) {
      this.formArray()
        .at(index - 1)
        .setValue('');
      this.select(index - 1);
    } else if (key === 'ArrowLeft') this.select(index - 1);
    else if (key === 'ArrowRight') this.select(index + 1);
    else return;
    event.preventDefault();
  }

  private spread(index: number, text: string): void {
    const { controls } = this.formArray();
    // Authenticators show their codes in groups.
    const characters = [...text.replace(/\s/g, '')].slice(0, controls.length - index);
    if (!characters.length) return;
    characters.forEach((character, i) => controls[index + i].setValue(character));

    const next = index + characters.length;
    this.select(Math.min(next, controls.length - 1));
    if (next === controls.length) this.finish.emit();
  }

  private select(index: number): void {
    const box = this.boxes()[index]?.nativeElement;
    box?.focus();
    box?.select();
  }
}
