/*
 * Takes a picture from a file input or, on phones, from the native menu, and uploads it. Both ways
 * end in attempt, which reports the start, uploads, and emits the address or the error. A choice
 * may be given up at any stage before the upload; then no output fires. One flag blocks a second
 * choice while an attempt runs, and discard or destroying the component ends it.
 */
import {
  booleanAttribute,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import type { ImageCroppedEvent } from 'ngx-image-cropper';
import {
  defer,
  EMPTY,
  filter,
  finalize,
  from,
  ignoreElements,
  Observable,
  of,
  Subject,
  switchMap,
  takeUntil,
  tap,
} from 'rxjs';
import { DialogService } from '@core/dialogs/dialog.service';
import { TranslatedLiveAnnouncerService } from '@core/notifications/translated-live-announcer.service';
import { DeviceService } from '@core/services/device.service';
import { MediaMenuService } from '../media-menu.service';
import { UploadService } from '../upload.service';

/**
 * Counts in powers of two, 1024 × 1024, so a limit of 1 allows a file of exactly 1,048,576 bytes.
 */
const BYTES_PER_MEGABYTE = 1_048_576;

/** Makes a button of its content, with which people choose a picture that is then uploaded. */
@Component({
  selector: 'ov-upload-image',
  templateUrl: './upload-image.component.html',
  styleUrl: './upload-image.component.scss',
})
export class UploadImageComponent {
  private readonly announcer = inject(TranslatedLiveAnnouncerService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly device = inject(DeviceService);
  private readonly dialogs = inject(DialogService);
  private readonly mediaMenuService = inject(MediaMenuService);
  private readonly uploads = inject(UploadService);

  /** The app that the picture is for. */
  readonly appUrl = input.required<string>();
  readonly disabled = input(false);
  /** Each value opens the choice, like a press of the button. */
  readonly trigger = input<Observable<unknown>>();
  /** Phones let the user crop photos themselves. */
  readonly showCropper = input(false);
  /** In pixels. */
  readonly cropWidth = input(1200);
  readonly maxFileSizeMegaBytes = input<number>();
  /** Where a toast tells that the picture is there. */
  readonly silent = input(false, { transform: booleanAttribute });

  /** After it comes either `imageUrl` or `error`, unless the picture is discarded. */
  readonly startUpload = output<void>();
  readonly imageUrl = output<string>();
  // eslint-disable-next-line @angular-eslint/no-output-native
  readonly error = output<unknown>();

  private readonly fileInput = viewChild.required<ElementRef<HTMLInputElement>>('fileInput');
  private readonly discarded$ = new Subject<void>();
  /**
   * Set from the start of an attempt, so on phones it also covers the time when the menu is open.
   */
  private isUploading = false;

  constructor() {
    toObservable(this.trigger)
      .pipe(
        switchMap((trigger) => trigger ?? EMPTY),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.chooseImage());
  }

  /** Stops the upload if it still runs. */
  discard(): void {
    this.discarded$.next();
  }

  protected chooseImage(): void {
    if (this.isUploading) return;
    // In the browser the attempt starts later, in useChosenFile: a click whose file dialog is
    // cancelled must not leave isUploading set.
    if (this.device.isNative()) this.attempt(this.takeNativeImage());
    else this.fileInput().nativeElement.click();
  }

  protected useChosenFile(event: Event): void {
    const [file] = this.fileInput().nativeElement.files ?? [];
    if (!file) return;
    // Cropping needs the event itself, since the cropper reads the picture from its input. The
    // input must therefore keep its file until the attempt is over.
    this.attempt(this.showCropper() ? this.crop(event, file) : of(file));
  }

  /** Who gives up choosing keeps the picture that was there. */
  private attempt(file$: Observable<File | undefined>): void {
    this.isUploading = true;
    file$
      .pipe(
        filter((file) => !!file),
        tap(() => this.startUpload.emit()),
        switchMap((file) => this.upload(file)),
        finalize(() => {
          this.isUploading = false;
          // Otherwise the browser wouldn't report the same file when it is chosen again.
          this.fileInput().nativeElement.value = '';
        }),
        takeUntil(this.discarded$),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        next: (url) => {
          this.imageUrl.emit(url);
          if (!this.silent()) void this.announcer.announce('NOTES_UPLOADED');
        },
        // Failures of the menu or the cropper arrive here too, and then no startUpload has come
        // before.
        error: (error: unknown) => this.error.emit(error),
      });
  }

  private takeNativeImage(): Observable<File | undefined> {
    const targetWidth = this.cropWidth();
    // defer keeps the menu closed until attempt subscribes, by which time isUploading is set.
    return defer(() =>
      this.mediaMenuService.openMediaMenu({
        editable: this.device.isIos() ? 'in-app' : 'no',
        targetWidth,
        targetHeight: targetWidth,
      }),
    );
  }

  private crop(imageChangedEvent: Event, { name }: File): Observable<File | undefined> {
    // The cropper is loaded when it is first needed. The dialog gives a square crop with a round
    // frame.
    return from(import('../image-cropper-dialog/image-cropper-dialog.component')).pipe(
      switchMap(({ ImageCropperDialogComponent }) =>
        this.dialogs.openDialog<ImageCroppedEvent>({
          component: ImageCropperDialogComponent,
          componentProps: {
            imageChangedEvent,
            aspectRatio: 1,
            resizeToWidth: this.cropWidth(),
            roundCropper: true,
          },
        }),
      ),
      switchMap(async (cropped) => {
        // Closing the dialog without a crop becomes undefined, which attempt treats as giving up.
        if (!cropped?.base64) return undefined;
        // The base64 text is a data address, so fetch can turn it into a blob. The file keeps the
        // chosen name, but its type is that of the cropped data.
        const data = await (await fetch(cropped.base64)).blob();
        return new File([data], name, { type: data.type });
      }),
    );
  }

  private upload(file: File): Observable<string> {
    const limit = this.maxFileSizeMegaBytes();
    // A limit that is missing or 0 means that any size is accepted.
    if (!limit || file.size <= limit * BYTES_PER_MEGABYTE) {
      return this.uploads.image(this.appUrl(), file);
    }
    // Sent by hand, ahead of the message, so that the parent stops waiting while it is still open.
    // ignoreElements keeps the dialog's result from being emitted as an image address, and the
    // attempt lasts until the message's stream ends.
    this.error.emit(undefined);
    return this.dialogs
      .showError({ message: 'IMAGE_UPLOAD_MAX_SIZE', translateParams: { maxSize: `${limit}MB` } })
      .pipe(ignoreElements());
  }
}
