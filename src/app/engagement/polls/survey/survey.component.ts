/*
 * Starts the survey store once the inputs are set, and works out from its state whether the survey
 * can be taken at all. The store is provided by the component itself, so two surveys on screen
 * have separate runs, and each run goes when its component does.
 */
import { booleanAttribute, Component, computed, inject, input, OnInit, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { PollIntermissionComponent } from '../poll-intermission/poll-intermission.component';
import { SurveyStepComponent } from '../survey-step/survey-step.component';
import { SurveyStoreService } from './survey-store.service';

/** Runs a survey inside another screen: beside a session, or in an alert. */
@Component({
  selector: 'ov-survey',
  imports: [
    LoadFailureComponent,
    LoadingSpinnerComponent,
    PollIntermissionComponent,
    SurveyStepComponent,
    TranslatePipe,
  ],
  providers: [SurveyStoreService],
  templateUrl: './survey.component.html',
  styleUrl: './survey.component.scss',
})
export class SurveyComponent implements OnInit {
  protected readonly store = inject(SurveyStoreService);

  readonly pollGroupId = input.required<number>();
  readonly showCompleteButton = input(true);
  readonly hideCard = input(false, { transform: booleanAttribute });
  /** The button under the last words has been pressed. */
  readonly pollCompleted = output<void>();

  /**
   * Undefined until the facade first emits, which needsLogin treats as not signed in.
   */
  private readonly isAuthenticated = toSignal(inject(AuthenticationFacadeService).isAuthenticated());
  /**
   * Stays false until the run has loaded, because only the loaded poll group tells whether a login
   * is required.
   */
  protected readonly needsLogin = computed(
    () => !!this.store.run()?.pollGroup.login_required && !this.isAuthenticated(),
  );

  /** Nobody can complete it as it stands, so nobody should be made to. */
  readonly isUnavailable = computed(
    () => this.store.hasFailed() || this.store.isEmpty() || this.needsLogin(),
  );

  /**
   * A required input cannot be read in the constructor. The id is read once here, so changing it
   * later does not load another survey.
   */
  ngOnInit(): void {
    this.store.initialise(this.pollGroupId());
  }
}
