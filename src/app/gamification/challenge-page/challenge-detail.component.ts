/*
 * Shows one challenge with its completion, the attempts left and the form for the code. The data
 * comes in through inputs and the visitor's wishes go out through outputs, so the parent does the
 * sending and the login. The typed code is tied to a draft that is found by the challenge's id.
 */
import { Component, computed, DOCUMENT, inject, input, OnInit, output } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { DateTime } from 'luxon';
import { DraftsService } from '@core/store/drafts.service';
import { continueDraft, getTextDraft } from '@core/store/text-draft';
import { TextFieldComponent } from '@ui/forms/text-field/text-field.component';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { ImageDimensionsPipe } from '@ui/pipes/image-dimensions.pipe';
import { CompileHtmlDirective } from '@ui/rich-html/compile-html.directive';
import { createCodeForm } from '../code-entry/code-form';
import { Challenge, ChallengeAttempt, ChallengeCompletion } from '../gamification.models';
import { challengeAnswerKey } from '../store/gamification.actions';

@Component({
  selector: 'ov-challenge-detail',
  imports: [
    CompileHtmlDirective,
    IconComponent,
    ImageDimensionsPipe,
    IonButton,
    ReactiveFormsModule,
    TextFieldComponent,
    TranslatePipe,
  ],
  templateUrl: './challenge-detail.component.html',
  styleUrl: './challenge-detail.component.scss',
})
export class ChallengeDetailComponent implements OnInit {
  private readonly document = inject(DOCUMENT);
  private readonly drafts = inject(DraftsService);

  readonly challenge = input.required<Challenge>();
  /**
   * Undefined while the challenge is not completed; completedOn is then an empty string.
   */
  readonly challengeCompletion = input<ChallengeCompletion>();
  readonly challengeAttempts = input.required<ChallengeAttempt[]>();
  readonly isAuthenticated = input.required<boolean>();
  readonly isSubmitting = input(false);
  readonly submitChallenge = output<{ code: string }>();
  readonly selectLogin = output();

  protected readonly challengeForm = createCodeForm();

  /** None where there is no limit. */
  protected readonly attemptsLeft = computed(() => {
    const limit = this.challenge().attempts_limit;
    // With a limit of 3 and one attempt, 2 are left; with five attempts the result is 0 and not
    // -2. A limit of 0 counts as no limit, like a missing one.
    return limit ? Math.max(0, limit - this.challengeAttempts().length) : undefined;
  });

  /** In the language of the sentence that it ends. */
  protected readonly completedOn = computed(() => {
    const time = this.challengeCompletion()?.date_created;
    if (!time) return '';
    const locale = this.document.documentElement.lang;
    // Converts to the device's time zone: 14:30 UTC reads as 15:30 where clocks are one hour
    // ahead.
    const date = DateTime.fromISO(time, { zone: 'system' });
    // Any kind of English gets the same fixed pattern with a 12-hour clock, so 15:30 becomes 03:30
    // PM. Other languages get luxon's long date and short time for their locale.
    return locale.startsWith('en')
      ? date.toFormat('dd MMMM yyyy, hh:mm a', { locale: 'en-US' })
      : date.toLocaleString({ dateStyle: 'long', timeStyle: 'short' }, { locale });
  });

  /**
   * Not in the constructor, where the required input has no value yet and reading it would throw.
   */
  ngOnInit(): void {
    const draft = getTextDraft(this.drafts, challengeAnswerKey(this.challenge().id));
    continueDraft(this.challengeForm.controls.code, draft);
  }

  protected submit(): void {
    // An empty code stops here without a message to the parent. A blank one passes, since the
    // required validator does not trim.
    if (this.challengeForm.valid) this.submitChallenge.emit(this.challengeForm.getRawValue());
  }
}
