/*
 * Gathers text and pictures in a message box and hands them to the store as one HTML string. A
 * picture comes in through paste or upload, and the URL that answers it is attached to the box.
 * The count of running uploads holds back sending and takes up places under the picture limit, so
 * each upload that was counted has to be counted off once, by attach or by giveUpUpload.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Component, computed, DestroyRef, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { ToastService } from '@core/notifications/toast.service';
import { TaggableInputDirective } from '@engagement/mentions/taggable-input.directive';
import { TaggingService } from '@engagement/mentions/tagging.service';
import { injectMessageBox } from '@engagement/messages/inject-message-box';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { EmojiPickerPopoverService } from '@ui/media/emoji/emoji-picker-popover.service';
import { ImageService } from '@ui/media/image.service';
import { LightboxImageDirective } from '@ui/media/lightbox/lightbox-image.directive';
import { ImageDimensionsPipe } from '@ui/pipes/image-dimensions.pipe';
import { MessageFieldDirective } from '@ui/text-areas/message-field.directive';
import { UploadImageComponent } from '@ui/upload/upload-image/upload-image.component';
import { UploadService } from '@ui/upload/upload.service';
import { PanelComposerComponent } from '../../composer/panel-composer.component';
import { ChatPanelStoreService } from '../chat-panel-store.service';
import { FileDropzoneDirective } from './file-dropzone.directive';

const MAX_LENGTH = 500;
/**
 * Attached pictures and running uploads together.
 */
const IMAGE_LIMIT = 5;

/** Where a message is written: its text with mentions and emoji, and its pictures. */
@Component({
  selector: 'ov-chat-panel-footer',
  imports: [
    FileDropzoneDirective,
    IconComponent,
    ImageDimensionsPipe,
    IonSpinner,
    LightboxImageDirective,
    MessageFieldDirective,
    PanelComposerComponent,
    ReactiveFormsModule,
    TaggableInputDirective,
    TranslatePipe,
    UploadImageComponent,
  ],
  templateUrl: './chat-panel-footer.component.html',
  styleUrl: './chat-panel-footer.component.scss',
})
export class ChatPanelFooterComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly emojiPicker = inject(EmojiPickerPopoverService);
  private readonly images = inject(ImageService);
  private readonly store = inject(ChatPanelStoreService);
  private readonly tagging = inject(TaggingService);
  private readonly toasts = inject(ToastService);
  private readonly uploads = inject(UploadService);

  readonly appName = input.required<string>();
  readonly allowImages = input(true);

  protected readonly message = injectMessageBox(() => this.store.getSubject(), MAX_LENGTH);
  /**
   * A number rather than a flag, since several uploads can run at once.
   */
  protected readonly runningUploads = signal(0);

  /**
   * With 3 attached and 2 running the sum is 5, which is not below the limit, so a further picture
   * has to wait for one to fail or be removed.
   */
  protected readonly hasRoomForImage = computed(
    () => this.allowImages() && this.message.box().images().length + this.runningUploads() < IMAGE_LIMIT,
  );
  /**
   * A message sent during an upload would go without that picture.
   */
  protected readonly canSend = computed(() => !this.runningUploads() && this.message.canSend());

  protected send(): void {
    // Checked here as well because pickEmoji calls this without asking first.
    if (!this.canSend()) return;
    const box = this.message.box();
    this.store.sendChatMessage(
      this.tagging.transformTextToHtml(box.text(), box.getTags()) + this.toHtml(box.images()),
    );
  }

  protected async pickEmoji(event: Event, field: HTMLElement): Promise<void> {
    const emoji = await this.emojiPicker.openEmojiPicker(event);
    // Nothing was picked, or the component went away while the picker was open.
    if (!emoji || this.destroyRef.destroyed) return;
    const box = this.message.box();
    box.addEmoji(emoji);
    // An emoji picked into an empty box goes out at once; after "Hi" it just joins the text. While
    // an upload runs, send returns and the emoji stays in the box.
    if (box.text() === emoji) this.send();
    field.focus();
  }

  protected paste(event: ClipboardEvent): void {
    const { clipboardData: data } = event;
    const file = [...(data?.items ?? [])].find(isImage)?.getAsFile();
    // In these cases the browser's own paste goes on, which is why the event is stopped only
    // below. A found file implies that there is clipboard data.
    if (!file || hasWords(data!.getData('text/html')) || !this.hasRoomForImage()) return;
    event.preventDefault();
    event.stopPropagation();
    this.upload(file);
  }

  protected upload(file: File): void {
    if (!isImage(file) || !this.hasRoomForImage()) return;
    // Counted before the request starts, so that of two files given in a row with 4 attached, the
    // second finds no room.
    this.countUpload(1);
    this.uploads
      .image(this.appName(), file)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({ next: (url) => this.attach(url), error: (error: unknown) => this.giveUpUpload(error) });
  }

  protected countUpload(change: 1 | -1): void {
    this.runningUploads.update((count) => Math.max(0, count + change));
  }

  protected attach(url: string): void {
    this.countUpload(-1);
    // A new array, because the signal wouldn't notice a change within the old one.
    this.message.box().images.update((images) => [...images, url]);
  }

  protected giveUpUpload(error: unknown): void {
    this.countUpload(-1);
    // Anything else is a choice that was cancelled.
    if (error instanceof HttpErrorResponse) this.toasts.failure(error, 'IMAGE_UPLOAD_ERROR');
  }

  protected detach(url: string): void {
    // Goes by the URL, so a picture attached twice goes altogether.
    this.message.box().images.update((images) => images.filter((image) => image !== url));
  }

  private toHtml(images: readonly string[]): string {
    const elements = images.map((url) => {
      // A quotation mark in the URL would end the src attribute early.
      const src = this.images.applyDimensions(url, 300, 200).replaceAll('"', '%22');
      return `<ov-custom-html-element type="lightbox-image"> <img src="${src}"/> </ov-custom-html-element>`;
    });
    // Without pictures the message is its text alone, with no empty frame after it.
    return elements.length ? `<div class="images">${elements.join(' ')}</div>` : '';
  }
}

/** Spreadsheets and text processors add a picture of what was copied. */
function hasWords(html: string): boolean {
  // A lone img element has no text and gives false; "<b>Hi</b>" gives true, and paste then leaves
  // the picture aside.
  return !!new DOMParser().parseFromString(html, 'text/html').body.textContent.trim();
}

/**
 * Fits both a File and a clipboard item, as each has a type such as "image/png".
 */
function isImage({ type }: { type: string }): boolean {
  return type.includes('image');
}
