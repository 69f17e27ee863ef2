/*
 * Wraps the shared post editor for changing an existing post. The editor hands over the new text
 * with a callback of its own, and save passes both on in a store action. The dialog does not close
 * on submit but when that action's onSent is called, so until then the text stays in the editor.
 * Cancelling closes it directly.
 */
import { Component, computed, inject, input } from '@angular/core';
import { injectCloseDialog } from '@core/dialogs/close-dialog';
import { RunningWritesService } from '@core/store/running-writes.service';
import { TaggedPerson } from '@engagement/mentions/tagged-person';
import { FeedPost } from '../activity-feed.models';
import {
  ActivityFeedPostEditorComponent,
  SubmittedPost,
} from '../post-editor/activity-feed-post-editor.component';
import { ActivityFeedFacadeService } from '../store/activity-feed-facade.service';
import { ActivityFeedEditPostModalActions } from '../store/activity-feed.actions';
import { WriteKey } from '../store/write-keys';

@Component({
  selector: 'ov-activity-feed-edit-post-modal',
  imports: [ActivityFeedPostEditorComponent],
  template: `
    <ov-activity-feed-post-editor
      heading="ACTIVITY_FEED_EDIT_POST_MODAL_TITLE"
      cancelLabel="ACTIVITY_FEED_EDIT_POST_MODAL_CANCEL"
      submitLabel="ACTIVITY_FEED_EDIT_POST_MODAL_SAVE"
      [subject]="'feed-post-' + post().id"
      [initialText]="post().text"
      [existingTags]="tags()"
      [isSending]="isSaving()"
      (cancelled)="close()"
      (submitted)="save($event)"
    />
  `,
})
export class ActivityFeedEditPostModalComponent {
  private readonly facade = inject(ActivityFeedFacadeService);
  private readonly writes = inject(RunningWritesService);
  protected readonly close = injectCloseDialog();

  readonly moduleId = input.required<number>();
  readonly post = input.required<FeedPost>();
  /** Who is mentioned in the post. */
  readonly tags = input.required<TaggedPerson[]>();

  /**
   * Keyed by post, so saving another post does not block this editor.
   */
  protected readonly isSaving = computed(() => this.writes.isRunning(WriteKey.editPost(this.post().id)));

  protected save({ text, onSent }: SubmittedPost): void {
    this.facade.dispatch(
      ActivityFeedEditPostModalActions.submit({
        moduleId: this.moduleId(),
        postId: this.post().id,
        text,
        // The editor's own callback runs first, while the editor still exists, and only then does
        // the dialog close.
        onSent: () => {
          onSent();
          this.close();
        },
      }),
    );
  }
}
