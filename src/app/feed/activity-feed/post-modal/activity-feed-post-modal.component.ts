import { Component, computed, inject, input, OnDestroy, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonProgressBar } from '@ionic/angular/ion-progress-bar';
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
  SubmittedPost,
} from '../post-editor/activity-feed-post-editor.component';
import { ActivityFeedFacadeService } from '../store/activity-feed-facade.service';
import { ActivityFeedApiActions, ActivityFeedPostModalActions } from '../store/activity-feed.actions';
import { WriteKey } from '../store/write-keys';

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
export class ActivityFeedPostModalComponent implements OnDestroy {
  private readonly close = injectCloseDialog();
  private readonly writes = inject(RunningWritesService);
  protected readonly facade = inject(ActivityFeedFacadeService);

  readonly appUrl = input.required<string>();
  readonly moduleId = input.required<number>();
  readonly initialText = input('');
  readonly uploadImageOnLoad = input(false);
  readonly uploadVideoOnLoad = input(false);

  private readonly imageUpload = viewChild.required(UploadImageComponent);
  private readonly videoUpload = viewChild(UploadVideoComponent);

  protected readonly ApiActions = ActivityFeedApiActions;
  protected readonly ModalActions = ActivityFeedPostModalActions;
  protected readonly atOnce$ = of(undefined);
  protected readonly settings = toSignal(inject(AppCoreFacadeService).getAppSettings());
  protected readonly attachment = toSignal(this.facade.getNewPost(), { requireSync: true });
  protected readonly isUploading = computed(() => {
    const { addingPhoto, addingVideo } = this.attachment();
    return !!(addingPhoto || addingVideo);
  });
  protected readonly isSending = computed(() => this.writes.isRunning(WriteKey.newPost));
  protected readonly isBusy = computed(() => this.isUploading() || this.isSending());

  /** What is uploaded stays for who comes back, as the text does. */
  ngOnDestroy(): void {
    if (this.isUploading()) this.facade.dispatch(ActivityFeedPostModalActions.cancelNewPost());
  }

  /** The post is sent or given up. */
  protected finish(): void {
    this.imageUpload().discard();
    this.videoUpload()?.discard();
    this.facade.dispatch(ActivityFeedPostModalActions.cancelNewPost());
    this.close();
  }

  protected addPhoto(): void {
    this.videoUpload()?.discard();
    this.facade.dispatch(ActivityFeedPostModalActions.addPhoto());
  }

  protected removePhoto(): void {
    this.imageUpload().discard();
    this.facade.dispatch(ActivityFeedPostModalActions.removePhoto());
  }

  protected removeVideo(): void {
    this.videoUpload()?.discard();
    this.facade.dispatch(ActivityFeedPostModalActions.removeVideo());
  }

  protected post({ text, onSent }: SubmittedPost): void {
    this.facade.dispatch(
      ActivityFeedPostModalActions.submit({
        moduleId: this.moduleId(),
        text,
        onSent: () => {
          onSent();
          this.finish();
        },
      }),
    );
  }
}
