import { Directive, output, signal } from '@angular/core';

/** Takes the first of the files that are dropped on its element. */
@Directive({
  selector: '[ovFileDropzone]',
  host: {
    '[style.outline]': "isOver() ? '2px dashed var(--ov-primary-color)' : null",
    '(dragover)': 'follow($event, true)',
    '(dragleave)': 'follow($event, false)',
    '(drop)': 'drop($event)',
  },
})
export class FileDropzoneDirective {
  readonly fileDropped = output<File>();

  protected readonly isOver = signal(false);

  protected follow(event: DragEvent, isOver: boolean): void {
    event.preventDefault();
    event.stopPropagation();
    this.isOver.set(isOver);
  }

  protected drop(event: DragEvent): void {
    this.follow(event, false);
    const file = event.dataTransfer?.files[0];
    if (file) this.fileDropped.emit(file);
  }
}
