import {
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  OnDestroy,
  output,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { EMPTY, Observable, Subscription, switchMap } from 'rxjs';
import { DeviceService } from '@core/services/device.service';
import { MediaService } from '../media.service';
import { UploadService, VideoUploadEvent } from '../upload.service';

/** Makes a button of its content, with which people choose a video that is then uploaded. */
@Component({
  selector: 'ov-upload-video',
  template: `
    <input #fileInput type="file" accept="video/*" hidden (change)="useChosenFile(fileInput)" />
    <button type="button" [disabled]="disabled()" (click)="chooseVideo()"><ng-content /></button>
  `,
  styleUrl: '../upload-image/upload-image.component.scss',
})
export class UploadVideoComponent implements OnDestroy {
  private readonly destroyRef = inject(DestroyRef);
  private readonly device = inject(DeviceService);
  private readonly media = inject(MediaService);
  private readonly uploads = inject(UploadService);

  /** The app that the video is for. */
  readonly appUrl = input.required<string>();
  readonly disabled = input(false);
  /** Each value opens the choice, like a press of the button. */
  readonly trigger = input<Observable<unknown>>();

  /** An address of the chosen file, good for a preview until the video is discarded. */
  readonly videoSelected = output<string>();
  /** In percent. */
  readonly uploadProgress = output<number>();
  /** With the platform's id of the video. */
  readonly uploadCompleted = output<number>();
  readonly uploadCancelled = output();
  readonly uploadFailed = output<unknown>();

  private readonly fileInput = viewChild.required<ElementRef<HTMLInputElement>>('fileInput');
  private previewUrl?: string;
  /** Until the upload has ended. */
  private running?: Subscription;

  constructor() {
    toObservable(this.trigger)
      .pipe(
        switchMap((trigger) => trigger ?? EMPTY),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.chooseVideo());
  }

  ngOnDestroy(): void {
    if (this.running) this.discard();
  }

  /** Stops the upload if it still runs, and lets go of the file. */
  discard(): void {
    if (this.running) this.uploadCancelled.emit();
    this.running?.unsubscribe();
    if (this.previewUrl) URL.revokeObjectURL(this.previewUrl);
    this.running = this.previewUrl = undefined;
  }

  protected chooseVideo(): void {
    if (!this.device.isNative()) return this.fileInput().nativeElement.click();
    this.media
      .getNativeVideoFromGallery()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({ next: (file) => this.upload(file), error: (error: unknown) => this.fail(error) });
  }

  protected useChosenFile(input: HTMLInputElement): void {
    const [file] = input.files ?? [];
    // Otherwise the browser wouldn't report the same file when it is chosen again.
    input.value = '';
    if (file) this.upload(file);
  }

  private upload(file: File): void {
    this.discard();
    this.previewUrl = URL.createObjectURL(file);
    this.videoSelected.emit(this.previewUrl);
    this.running = this.uploads
      .video(this.appUrl(), file)
      .subscribe({ next: (event) => this.follow(event), error: (error: unknown) => this.fail(error) });
  }

  private follow(event: VideoUploadEvent): void {
    switch (event.name) {
      case 'start':
        return this.running?.add(() => event.instance.abort());
      case 'progress':
        return this.uploadProgress.emit(event.progress);
      case 'success':
        this.running = undefined;
        return this.uploadCompleted.emit(event.id);
    }
  }

  private fail(error: unknown): void {
    this.running = undefined;
    this.discard();
    this.uploadFailed.emit(error);
  }
}
