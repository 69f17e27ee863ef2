import {
  Component,
  effect,
  ElementRef,
  inject,
  input,
  OnDestroy,
  OnInit,
  signal,
  ViewEncapsulation,
} from '@angular/core';
import { ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';
import type { Editor } from '@tiptap/core';

/**
 * A field for formatted text. Its value is HTML, and empty when there is no text. The usual keys format
 * (Ctrl+B, Ctrl+I, …), and so does "- " at the start of a line.
 *
 * Whoever adds buttons for that calls the commands of `editor`: `editor()?.chain().focus().toggleBold().run()`.
 */
@Component({
  selector: 'ov-rich-text-editor',
  template: '',
  styleUrl: './rich-text-editor.component.scss',
  // The editor makes its elements itself.
  encapsulation: ViewEncapsulation.None,
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: RichTextEditorComponent, multi: true }],
  host: { '(focusout)': 'onTouched()' },
})
export class RichTextEditorComponent implements ControlValueAccessor, OnInit, OnDestroy {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** The field's name, or the id of the element that holds it. */
  readonly label = input<string>();
  readonly labelledBy = input<string>();
  /** The id of an element that says more about the field, such as what is wrong. */
  readonly describedBy = input<string>();
  readonly invalid = input(false);
  readonly placeholder = input('');

  /** Nothing until the editor has been loaded. */
  readonly editor = signal<Editor | undefined>(undefined);

  private value = '';
  private isDisabled = false;
  private isDestroyed = false;
  private onChange: (value: string) => void = () => undefined;
  protected onTouched: () => void = () => undefined;

  constructor() {
    effect(() => {
      this.getAttributes();
      this.placeholder();
      // Makes the editor read them again.
      this.editor()?.setOptions();
    });
  }

  async ngOnInit(): Promise<void> {
    const { createEditor } = await import('./create-editor');
    if (this.isDestroyed) return;
    const editor = createEditor({
      element: this.host,
      content: this.value,
      editable: !this.isDisabled,
      getAttributes: () => this.getAttributes(),
      getPlaceholder: () => this.placeholder(),
    });
    editor.on('update', () => {
      this.value = editor.getText().trim() && editor.getHTML();
      this.onChange(this.value);
    });
    this.editor.set(editor);
  }

  ngOnDestroy(): void {
    this.isDestroyed = true;
    this.editor()?.destroy();
  }

  focus(): void {
    this.editor()?.commands.focus('end');
  }

  writeValue(value: string | null): void {
    // Blanks in the editor count as no value, and have to go all the same.
    if (value && value === this.value) return;
    this.value = value ?? '';
    this.editor()?.commands.setContent(this.value, { emitUpdate: false });
  }

  registerOnChange(onChange: (value: string) => void): void {
    this.onChange = onChange;
  }

  registerOnTouched(onTouched: () => void): void {
    this.onTouched = onTouched;
  }

  setDisabledState(isDisabled: boolean): void {
    this.isDisabled = isDisabled;
    this.editor()?.setEditable(!isDisabled, false);
  }

  private getAttributes(): Record<string, string> {
    const attributes = {
      'aria-multiline': 'true',
      'aria-label': this.label(),
      'aria-labelledby': this.labelledBy(),
      'aria-describedby': this.describedBy(),
      'aria-invalid': String(this.invalid()),
    };
    return Object.fromEntries(
      Object.entries(attributes).filter((entry): entry is [string, string] => entry[1] !== undefined),
    );
  }
}
