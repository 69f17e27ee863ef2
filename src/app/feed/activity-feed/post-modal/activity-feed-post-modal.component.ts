/*
 * Puts the post editor into a dialog that can add one photo or video, and submits the result. An
 * upload is held in runningUpload while it runs; once it has arrived, attach writes it into the
 * editor's draft, from which post reads it again. The dialog closes through finish, which first
 * has the upload components discard what they hold. After a submit that happens only when onSent
 * is called, so until then the dialog and the draft stay.
 */
import { Component, computed, inject, input, signal, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonProgressBar } from '@ionic/angular/ion-progress-bar';
import { Action } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { of } from 'rxjs';
import { injectCloseDialog } from '@core/dialogs/close-dialog';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { RunningWritesService } from '@core/store/running-writes.service';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { UploadImageComponent } from '@ui/upload/upload-image/upload-image.component';
import { UploadVideoComponent } from '@ui/upload/upload-video/upload-video.component';
import {
  ActivityFeedPostEditorComponent,
  PostAttachment,
  SubmittedPost,
} from '../post-editor/activity-feed-post-editor.component';
import { ActivityFeedFacadeService } from '../store/activity-feed-facade.service';
import { ActivityFeedApiActions, ActivityFeedPostModalActions } from '../store/activity-feed.actions';
import { WriteKey } from '../store/write-keys';

interface RunningUpload {
  /** Of a video's file on this device. */
  videoUrl?: string;
  /** In percent. */
  progress?: number;
}

@Component({
  selector: 'ov-activity-feed-post-modal',
  imports: [
    ActivityFeedPostEditorComponent,
    IconComponent,
    IonButton,
    IonProgressBar,
    LoadingSpinnerComponent,
    TranslatePipe,
    UploadImageComponent,
    UploadVideoComponent,
  ],
  templateUrl: './activity-feed-post-modal.component.html',
  styleUrl: './activity-feed-post-modal.component.scss',
})
export class ActivityFeedPostModalComponent {
  private readonly close = injectCloseDialog();
  private readonly writes = inject(RunningWritesService);
  protected readonly facade = inject(ActivityFeedFacadeService);

  readonly appUrl = input.required<string>();
  readonly moduleId = input.required<number>();
  readonly initialText = input('');
  readonly uploadImageOnLoad = input(false);
  readonly uploadVideoOnLoad = input(false);

  protected readonly editor = viewChild.required(ActivityFeedPostEditorComponent);
  private readonly imageUpload = viewChild.required(UploadImageComponent);
  /**
   * May be absent, unlike the image upload, so each call on it needs the "?.".
   */
  private readonly videoUpload = viewChild(UploadVideoComponent);

  protected readonly ApiActions = ActivityFeedApiActions;
  protected readonly atOnce$ = of(undefined);
  protected readonly settings = toSignal(inject(AppCoreFacadeService).getAppSettings());
  /** It ends with the dialog. What has arrived belongs to the draft. */
  protected readonly runningUpload = signal<RunningUpload | undefined>(undefined);
  protected readonly isSending = computed(() => this.writes.isRunning(WriteKey.newPost));
  /**
   * Covers the time from the start of an upload to its end, and the sending of the post.
   */
  protected readonly isBusy = computed(() => !!this.runningUpload() || this.isSending());

  /** The post is sent or given up. */
  protected finish(): void {
    this.imageUpload().discard();
    this.videoUpload()?.discard();
    this.close();
  }

  /** A new photo or video takes the place of whatever was there. */
  protected startUpload(videoUrl?: string): void {
    // This has to come first, since attach also clears runningUpload and would wipe out the new
    // one. For a photo there is no videoUrl; the object alone says that an upload is running.
    this.attach(undefined);
    this.runningUpload.set({ videoUrl });
  }

  /**
   * Ends the running upload, whether something has arrived or, with undefined, the attachment is
   * taken away. The editor's write merges the change into the draft, so the text and the tags
   * stay.
   */
  protected attach(attachment: PostAttachment | undefined): void {
    this.runningUpload.set(undefined);
    this.editor().write({ attachment });
  }

  /**
   * The draft needs no change here: startUpload has already taken the former attachment out of it.
   */
  protected fail(failure: Action): void {
    this.runningUpload.set(undefined);
    this.facade.dispatch(failure);
  }

  protected removePhoto(): void {
    this.imageUpload().discard();
    this.attach(undefined);
    this.facade.dispatch(ActivityFeedPostModalActions.removePhoto());
  }

  /**
   * Unlike the removal of a photo, this dispatches nothing.
   */
  protected removeVideo(): void {
    this.videoUpload()?.discard();
    this.attach(undefined);
  }

  protected post({ text, onSent }: SubmittedPost): void {
    // The videoUrl stays behind, as it only points to a file on this device. Without an attachment
    // both values are undefined.
    const { photo, video } = this.editor().attachment() ?? {};
    this.facade.dispatch(
      ActivityFeedPostModalActions.submit({
        moduleId: this.moduleId(),
        text,
        photo,
        video,
        // The editor's own callback goes first. It empties the draft, and the check that the
        // editor gives to guardDraft is true for as long as there is one.
        onSent: () => {
          onSent();
          this.finish();
        },
      }),
    );
  }
}
