/*
 * Outlines its element while something is dragged over it and emits the files that are dropped,
 * first all of them, then the first alone.
 */
import { Directive, output, signal } from '@angular/core';

/** Takes what is dropped on its element. */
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
  readonly filesDropped = output<File[]>();
  /** The first of them. */
  readonly fileDropped = output<File>();

  protected readonly isOver = signal(false);

  protected follow(event: DragEvent, isOver: boolean): void {
    // Without this on dragover the browser allows no drop, and on drop it may open the file
    // itself.
    event.preventDefault();
    event.stopPropagation();
    this.isOver.set(isOver);
  }

  protected drop(event: DragEvent): void {
    this.follow(event, false);
    const files = [...(event.dataTransfer?.files ?? [])];
    // Dragged text, for one, brings no files.
    if (!files.length) return;
    this.filesDropped.emit(files);
    this.fileDropped.emit(files[0]);
  }
}
