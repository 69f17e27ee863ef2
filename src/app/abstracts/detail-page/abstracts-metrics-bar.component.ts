/*
 * Shows up to two buttons from the module's settings and the submission's counts. A press on the
 * like button dispatches an action and changes nothing here: count and pressed state come back
 * through the submission input. While the write for this submission is running, the button is
 * busy.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RunningWritesService } from '@core/store/running-writes.service';
import { FabButtonComponent } from '@ui/metrics/fab-button.component';
import { AbstractsModuleData, AbstractSubmission } from '../abstracts.models';
import { abstractLikeKey, AbstractsActions } from '../store/abstracts.actions';
import { AbstractsFacadeService } from '../store/abstracts-facade.service';

/** Views and likes, as far as the organiser shows them. */
@Component({
  selector: 'ov-abstracts-metrics-bar',
  imports: [FabButtonComponent, TranslatePipe],
  template: `
    @if (module().show_views) {
      <ov-fab-button
        icon="visibility"
        [label]="'ABSTRACTS_METRICS_VIEWS_ARIA_LABEL' | translate"
        [count]="submission().views"
      />
    }
    @if (module().show_likes) {
      <ov-fab-button
        icon="favorite"
        inactiveIcon="favorite_border"
        [label]="'ABSTRACTS_METRICS_LIKES_ARIA_LABEL' | translate"
        [count]="submission().like_count"
        [pressed]="!!submission().has_liked"
        [disabled]="disabled()"
        [busy]="isLiking()"
        (clicked)="toggleLiked()"
      />
    }
  `,
  styles: ':host { display: flex; gap: 20px; }',
  host: { class: 'ov-fab-button-group' },
})
export class AbstractsMetricsBarComponent {
  private readonly facade = inject(AbstractsFacadeService);
  private readonly writes = inject(RunningWritesService);

  readonly submission = input.required<AbstractSubmission>();
  readonly module = input.required<AbstractsModuleData>();
  readonly disabled = input(false);

  /**
   * The key contains the submission's id, so a like that is running for another poster doesn't
   * make this button busy. Since the id is read from the input, the answer follows when the
   * submission is exchanged.
   */
  protected readonly isLiking = computed(() => this.writes.isRunning(abstractLikeKey(this.submission().id)));

  protected toggleLiked(): void {
    // The direction is decided by the state at the moment of the press: has_liked true sends the
    // unlike, while false or a missing value sends the like.
    const { id, has_liked } = this.submission();
    const place = { moduleId: this.module().module, submissionId: id };
    this.facade.dispatch(
      has_liked ? AbstractsActions.unlikeAbstract(place) : AbstractsActions.likeAbstract(place),
    );
  }
}
