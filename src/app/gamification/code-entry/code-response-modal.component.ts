/*
 * Tells the player how a code fared and closes with the button that was chosen. The response comes
 * in as an input; the result and the points are derived from it and decide the icon, the colours,
 * the texts and whether there is confetti. Each button closes the dialog with its action, and what
 * follows from that is up to whoever opened it.
 */
import { Component, computed, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { EnumValue } from '@core/api-model/enum';
import { injectCloseDialog } from '@core/dialogs/close-dialog';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { CodeResult, getCodeResult, getPointsScored } from '../code-result';
import { ConfettiComponent } from '../confetti/confetti.component';
import { CodeSubmissionResponse } from '../gamification.models';
import { GamificationModalTemplateComponent } from './gamification-modal-template.component';

/**
 * The values are what the dialog closes with, so whoever opened it compares against them. The type
 * of the same name is the union of these values, 'continue' or 'tryAgain'.
 */
export const CodeResponseAction = { Continue: 'continue', TryAgain: 'tryAgain' } as const;
export type CodeResponseAction = EnumValue<typeof CodeResponseAction>;

/** Tells whether a code was correct or incorrect. All other outcomes are the result page's. */
@Component({
  selector: 'ov-code-response-modal',
  imports: [ConfettiComponent, GamificationModalTemplateComponent, IconComponent, IonButton, TranslatePipe],
  template: `
    @let won = isCorrect();
    @let text = won ? 'GAMIFICATION_COMPLETED_CHALLENGE_MESSAGE' : 'GAMIFICATION_INCORRECT_CODE_MESSAGE';
    @let score = won ? points() + ' ' + ('GAMIFICATION_POINTS_LOWERCASE' | translate) : '';
    <ov-gamification-modal-template
      cdkFocusInitial
      role="group"
      [attr.aria-label]="(text | translate) + ' ' + score"
      [style.--badge-color]="won ? 'var(--ov-success-color)' : 'var(--ov-warn-color)'"
      [icon]="won ? 'thumb_up' : 'thumb_down'"
      [title]="won ? 'GAMIFICATION_CONGRATULATION' : 'GAMIFICATION_INCORRECT_CAPS'"
      [subtitle]="text"
    >
      @if (won) {
        <ov-confetti />
        <p><ov-icon name="star" />{{ score }}</p>
      }
      <!-- The keyboard comes first to what fits. On screen the buttons always stand alike. -->
      @for (
        action of won ? [actions.Continue, actions.TryAgain] : [actions.TryAgain, actions.Continue];
        track action
      ) {
        <ion-button
          [color]="action === actions.Continue ? 'accent' : undefined"
          [style.order]="action === actions.Continue ? 1 : 0"
          (click)="close(action)"
        >
          {{ (action === actions.Continue ? 'CONTINUE' : 'GAMIFICATION_TRY_AGAIN') | translate }}
        </ion-button>
      }
    </ov-gamification-modal-template>
  `,
  styles: `
    p {
      display: flex;
      align-items: center;
      justify-content: center;
      gap: 0.5rem;
      margin: 0;
      font-size: 2rem;
      font-weight: 700;
    }

    ov-icon {
      color: #fdb200;
      font-size: 2.25rem;
    }
  `,
})
export class CodeResponseModalComponent {
  /**
   * Should be a response that getCodeResult rates as correct or incorrect, since the template has
   * no other looks.
   */
  readonly response = input.required<CodeSubmissionResponse>();

  /**
   * A template sees just the members of its class, so the constant needs a field to be used there.
   */
  protected readonly actions = CodeResponseAction;
  /**
   * The type parameter limits the result to the two actions. A dialog that is dismissed in another
   * way may bring its opener no action.
   */
  protected readonly close = injectCloseDialog<CodeResponseAction>();
  /**
   * True for status 200. Everything else takes the other branch: a 422 shows the thumb down and
   * "try again" as the first button for the keyboard.
   */
  protected readonly isCorrect = computed(() => getCodeResult(this.response()) === CodeResult.Correct);
  /**
   * Summed over all challenges that the code solved, so 10 and 5 points show as 15. The template
   * uses it just for a correct code.
   */
  protected readonly points = computed(() => getPointsScored(this.response()));
}
