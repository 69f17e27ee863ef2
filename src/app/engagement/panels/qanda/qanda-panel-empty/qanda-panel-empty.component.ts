/*
 * Fills the place of an empty question list with an animation, a heading and an arrow pointing
 * downwards.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AnimationComponent } from '@ui/frame/animation/animation.component';
import { IconComponent } from '@ui/frame/icon/icon.component';

@Component({
  selector: 'ov-qanda-panel-empty',
  imports: [AnimationComponent, IconComponent, TranslatePipe],
  template: `
    <ov-animation name="qanda-empty" />
    <h2>
      {{
        (questionsHidden() ? 'QANDA_PANEL_QUESTION_SUBMISSIONS_HIDDEN' : 'QANDA_PANEL_SUBMIT_FIRST_QUESTION')
          | translate
      }}
    </h2>
    <ov-icon name="arrow_downward" />
  `,
  styleUrl: './qanda-panel-empty.component.scss',
})
export class QandaPanelEmptyComponent {
  /**
   * Changes the heading alone: questions are being kept back, instead of an invitation to ask the
   * first one.
   */
  readonly questionsHidden = input(false);
}
