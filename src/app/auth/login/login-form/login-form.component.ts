/*
 * Asks for whatever the current login step needs and emits the answer for the parent to act on.
 * One form group serves all steps: when the step changes, an effect resets it and enables the
 * controls that the step's view names, and submit() picks the output that belongs to the step. The
 * parent answers through inputs, above all the step and the submitting flag, and these decide
 * which panel is shown and where the focus goes. A step that is still the same after a request
 * counts as refused.
 */
import {
  afterRenderEffect,
  Component,
  computed,
  DOCUMENT,
  effect,
  ElementRef,
  inject,
  input,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { FormGroupDirective, NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { TranslatePipe } from '@ngx-translate/core';
import { concat, filter, map, switchMap, timer } from 'rxjs';
import { createMfaCode } from '@auth/forms/mfa-code';
import { MfaQrDisplayComponent } from '@auth/forms/mfa-qr-display/mfa-qr-display.component';
import { MfaValidateComponent } from '@auth/forms/mfa-validate/mfa-validate.component';
import {
  PASSWORD_RULES,
  PasswordRequirementsComponent,
} from '@auth/forms/password-requirements/password-requirements.component';
import { LoginValidationMessages, passwordControls } from '@auth/forms/password-rules';
import { MfaSecurityEnum, PrivacyEnum } from '@core/api-model/app.enums';
import { focusElement } from '@core/focus/focus-trap';
import { MfaQrCode } from '@core/login/auth.models';
import { AppLanguage } from '@core/store/app-settings.models';
import { SidebarService } from '@shell/layout/sidebar.service';
import { focusWrongField } from '@ui/forms/focus-wrong-field';
import { TextFieldComponent } from '@ui/forms/text-field/text-field.component';
import { AnimationComponent } from '@ui/frame/animation/animation.component';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { PoweredByLogoComponent } from '@ui/frame/powered-by-logo/powered-by-logo.component';
import { ButtonLoadingSpinnerComponent } from '../button-loading-spinner/button-loading-spinner.component';
import { LoginStep } from '../login.models';
import { LOGIN_STEP_VIEWS, LoginField, LoginStepView } from './login-step-views';

interface Credentials {
  email: string;
  password: string;
}

/** Some apps don't ask for names. */
export interface Registration extends Credentials {
  /**
   * Undefined when the step had the name controls disabled, because submit() reads them from a
   * value that leaves disabled controls out.
   */
  firstName?: string;
  lastName?: string;
}

/** For a request that takes longer the form gives way to a panel that asks for patience. */
const PATIENCE_MS = 2000;

/**
 * Begins with the component's own tag because it is also matched against the document's active
 * element, which may lie outside this card. The search from the host works with it as well, since
 * querySelector matches the whole selector against the document and then keeps what is inside the
 * host.
 */
const OPEN_FIELD = 'ov-login-form form input:not([readonly], [type="checkbox"])';

const STEPS_WITH_LANGUAGES: LoginStep[] = [
  LoginStep.CheckEmail,
  LoginStep.Login,
  LoginStep.Register,
  LoginStep.VerifyEmail,
];

/**
 * Consulted for apps that aren't public; canCancel has a rule of its own for public ones.
 */
const STEPS_WITHOUT_CANCEL: LoginStep[] = [
  LoginStep.CheckEmail,
  LoginStep.MfaPromptEmail,
  LoginStep.MfaPromptOptional,
];

/** The card that leads through all steps of a login. It only asks; the page does what was decided. */
@Component({
  selector: 'ov-login-form',
  imports: [
    AnimationComponent,
    ButtonLoadingSpinnerComponent,
    IconComponent,
    IonButton,
    IonCheckbox,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    MfaQrDisplayComponent,
    MfaValidateComponent,
    PasswordRequirementsComponent,
    PoweredByLogoComponent,
    ReactiveFormsModule,
    TextFieldComponent,
    TranslatePipe,
  ],
  templateUrl: './login-form.component.html',
  styleUrls: ['../../forms/form-card.scss', './login-form.component.scss'],
  host: {
    '(document:ionAlertWillPresent)': 'isAnswerShown.set(true)',
    '(document:ionAlertDidDismiss)': 'isAnswerShown.set(false)',
  },
})
export class LoginFormComponent {
  private readonly document = inject(DOCUMENT);
  private readonly formBuilder = inject(NonNullableFormBuilder);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly sidebars = inject(SidebarService);

  readonly loginStep = input.required<LoginStep>();
  /**
   * While it is true, submit() does nothing and the focus stays where it is. After two seconds the
   * form makes way for the waiting panel.
   */
  readonly submitting = input(false);
  readonly hasHitServerError = input(false);
  readonly passwordVisible = input(false);
  readonly mfaQrCode = input<MfaQrCode>();
  readonly hasMfaQrFailed = input(false);
  /** The address of whoever is signed in already. */
  readonly initialEmail = input<string>();
  /** Without the login that was begun, somebody could see the app as a visitor. */
  readonly isLoginInTheWay = input(false);
  readonly language = input<string>();
  readonly languages = input<AppLanguage[]>([]);
  readonly appPrivacy = input.required<PrivacyEnum>();
  readonly appMfaSecurity = input.required<MfaSecurityEnum>();
  readonly isPortalApp = input(false);
  readonly isContainerApp = input(false);
  readonly bannerImage = input<string>();
  readonly showPoweredByLogo = input(false);

  readonly submitPasscode = output<string>();
  readonly submitCheckEmail = output<string>();
  readonly submitLogin = output<Credentials>();
  readonly submitRegistration = output<Registration>();
  readonly submitPasswordReset = output<string>();
  readonly submitRequestVerificationEmail = output<string>();
  readonly submitMfaCalibrate = output<{ mfaCode: string }>();
  readonly submitMfaValidate = output<{ mfaCode: string; mfaTrust: boolean }>();
  readonly mfaGoToSetupStep = output<void>();
  readonly mfaRetryQr = output<void>();
  readonly mfaGoToCalibrateStep = output<void>();
  readonly mfaSendEmail = output<void>();
  readonly mfaResendEmailCode = output<void>();
  /** Whether to ask again at the next login. */
  readonly mfaDismissPrompt = output<boolean>();
  readonly mfaLost = output<void>();
  /**
   * Also emitted without a click, when the address changes to another one than the locked one.
   */
  readonly cancelLogin = output<void>();
  readonly backToPortal = output<void>();
  readonly backToContainer = output<void>();
  readonly togglePasswordVisibility = output<void>();
  readonly selectLanguage = output<string>();

  /**
   * Holds the controls of all steps at once. Those that a step doesn't use must be disabled, or
   * their validators would block it: an empty passcode, for example, would make the login step
   * invalid.
   */
  protected readonly form = this.formBuilder.group({
    passcode: ['', Validators.required],
    email: ['', [Validators.required, Validators.email]],
    firstName: ['', Validators.required],
    lastName: ['', Validators.required],
    ...passwordControls(),
    mfaCode: createMfaCode(),
    mfaTrust: false,
  });

  /**
   * A template reaches only members of its class, so these imports are repeated as fields.
   */
  protected readonly LoginStep = LoginStep;
  protected readonly PASSWORD_RULES = PASSWORD_RULES;
  protected readonly MfaSecurityEnum = MfaSecurityEnum;
  protected readonly messages = LoginValidationMessages;

  /**
   * Takes the step's entry from the table and adapts it to the app's privacy. Each change is made
   * on a copy, because the table's entries are shared.
   */
  protected readonly view = computed((): LoginStepView => {
    const [step, privacy] = [this.loginStep(), this.appPrivacy()];
    const view = LOGIN_STEP_VIEWS[step];
    const isSecure = privacy === PrivacyEnum.Secure;
    if (step === LoginStep.CheckEmail) {
      return {
        ...view,
        title: isSecure ? 'AUTHENTICATION_LOG_IN' : 'AUTHENTICATION_LOG_IN_REGISTER',
        subtitle:
          privacy === PrivacyEnum.Public ? undefined : `AUTHENTICATION_${privacy.toUpperCase()}_HEADER`,
      };
    }
    // Filtering the names out here also disables their controls in prepareStep, so their required
    // validators don't hold up the registration in a secure app.
    return step === LoginStep.Register && isSecure
      ? { ...view, fields: view.fields.filter((field) => field !== 'firstName' && field !== 'lastName') }
      : view;
  });

  /** The address that the open step is about. Another one has to be checked first. */
  protected readonly lockedEmail = signal<string | undefined>(undefined);

  /**
   * In a public app there is something to cancel once an address is locked, or while an unfinished
   * login is in the way, except at the optional prompt. In other apps the list of steps decides
   * alone.
   */
  protected readonly canCancel = computed(() =>
    this.appPrivacy() === PrivacyEnum.Public
      ? this.lockedEmail() !== undefined ||
        (this.isLoginInTheWay() && this.loginStep() !== LoginStep.MfaPromptOptional)
      : !STEPS_WITHOUT_CANCEL.includes(this.loginStep()),
  );
  protected readonly canChooseLanguage = computed(
    () => this.languages().length > 1 && STEPS_WITH_LANGUAGES.includes(this.loginStep()),
  );

  /**
   * The form's validity isn't a signal, so it is read anew at each event of the form. Until the
   * first event this is undefined.
   */
  protected readonly isInvalid = toSignal(this.form.events.pipe(map(() => this.form.invalid)));

  /**
   * Each change of submitting drops the running timer and starts again with false. A request of
   * 1.5 seconds therefore never turns this true, while one of 3 seconds does so after 2 and goes
   * back to false at its end.
   */
  private readonly isLate = toSignal(
    toObservable(this.submitting).pipe(
      switchMap((submitting) => concat([false], submitting ? timer(PATIENCE_MS).pipe(map(() => true)) : [])),
    ),
  );
  /** An alert tells of the server's objection. Until it is closed the request counts as running. */
  protected readonly isAnswerShown = signal(false);

  /**
   * The order decides: a late request hides both an earlier server error and the loading step.
   * While an alert is open the waiting panel is passed over, so the form can stay behind the
   * alert.
   */
  protected readonly panel = computed(() => {
    // submitting is asked as well, because isLate follows it through an observable and may still
    // be true just after the request has ended.
    if (this.submitting() && this.isLate() && !this.isAnswerShown()) return 'waiting';
    if (this.hasHitServerError()) return 'failed';
    return this.loginStep() === LoginStep.Loading ? 'loading' : 'form';
  });

  /**
   * Undefined as long as the template doesn't show the form; prepareStep then resets the group
   * directly.
   */
  private readonly formDirective = viewChild(FormGroupDirective);

  constructor() {
    // Runs again when the step or its view changes, and both have to be read here to be tracked.
    effect(() => {
      const { fields } = this.view();
      const step = this.loginStep();
      // prepareStep reads further signals, such as the initial address and the form directive. If
      // they were tracked, a change in one of them would reset the form while somebody is typing.
      untracked(() => this.prepareStep(step, fields));
    });

    // A password manager may put in another address than the one that was checked.
    this.form.controls.email.valueChanges
      .pipe(
        filter((email) => this.lockedEmail() !== undefined && email !== this.lockedEmail()),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.cancelLogin.emit());

    // The step that was last given the focus. It is kept during a request, which makes it possible
    // to tell a refusal from progress.
    let focusedStep: LoginStep | undefined;
    afterRenderEffect(() => {
      const step = this.loginStep();
      // Leaves before focusedStep is touched. When the request ends at the login step where it
      // began, the comparison below finds the same step and takes it as refused; when it has led
      // on to a code, the steps differ.
      if (this.panel() !== 'form' || this.submitting()) return;
      const isRefused = step === focusedStep;
      focusedStep = step;
      // The kit's elements around the form draw their content only after this.
      setTimeout(async () => {
        // The menu that has led here holds the keyboard until it has closed.
        await this.sidebars.whenUncovered();
        // On a busy device this comes late, when somebody may be halfway through a code.
        if (!isRefused && this.document.activeElement?.matches(OPEN_FIELD)) return;
        // After a refusal the password is the likelier thing to be typed again, so it goes before
        // the address. A step without a password gets its first open input, such as the first box
        // of a code.
        const wanted = isRefused && this.shows('password') ? '#password-input' : OPEN_FIELD;
        const field = this.host.querySelector<HTMLInputElement>(wanted);
        // Prompts have no input, so the card itself takes the focus.
        focusElement(field ?? this.host);
        // What is typed next takes the place of what was refused.
        if (isRefused) field?.select();
      });
    });
  }

  protected shows(field: LoginField): boolean {
    return this.view().fields.includes(field);
  }

  protected submit(): void {
    // Keeps a second submit, by the Enter key for instance, from sending the request twice.
    if (this.submitting()) return;
    // A step without fields has all controls disabled. Angular doesn't count such a group as
    // invalid, so the prompts get past this line.
    if (this.form.invalid) return focusWrongField(this.host);
    // The raw value includes disabled controls, so each of these is defined at every step.
    const { passcode, email, password, mfaTrust, mfaCode: characters } = this.form.getRawValue();
    // Boxes with 1, 2, 3, 4, 5 and 6 give "123456".
    const mfaCode = characters.join('');
    // Without the names that the step doesn't ask for.
    const { firstName, lastName } = this.form.value;

    // AccessDenied and Loading have no case, so submitting there emits nothing. Their views have
    // no submit text either.
    switch (this.loginStep()) {
      case LoginStep.EnterPasscode:
        return this.submitPasscode.emit(passcode);
      case LoginStep.CheckEmail:
        return this.submitCheckEmail.emit(email);
      case LoginStep.Login:
        return this.submitLogin.emit({ email, password });
      case LoginStep.Register:
        return this.submitRegistration.emit({ email, password, firstName, lastName });
      case LoginStep.VerifyEmail:
        return this.submitRequestVerificationEmail.emit(email);
      case LoginStep.MfaPromptOptional:
        return this.mfaGoToSetupStep.emit();
      case LoginStep.MfaPromptEmail:
        return this.mfaSendEmail.emit();
      case LoginStep.MfaSetup:
        return this.mfaGoToCalibrateStep.emit();
      case LoginStep.MfaCalibrate:
        return this.submitMfaCalibrate.emit({ mfaCode });
      // Codes from an authenticator and from an e-mail leave through the same output; the parent
      // has to tell them apart by the step.
      case LoginStep.MfaValidate:
      case LoginStep.MfaEmailValidate:
        return this.submitMfaValidate.emit({ mfaCode, mfaTrust });
    }
  }

  /** Keeps the address and what the step before has asked for, and forgets what is older. */
  private prepareStep(step: LoginStep, fields: LoginField[]): void {
    const { controls } = this.form;
    // Disabled controls are missing from the group's value while another one is enabled, and the
    // reset puts them back to their defaults. From Login to MfaValidate the password is kept; at
    // the step after that it is missing and becomes empty. The address is read from its control,
    // so it survives steps that don't show it.
    const value = { ...this.form.value, email: controls.email.value || this.initialEmail() || '' };
    // Has to come before the reset, which makes the address emit its value. If the address had
    // just been changed, it would differ from the old lock and cancel the login a second time.
    this.lockedEmail.set(undefined);
    // The directive also forgets that the form was submitted. It is away while the form isn't shown.
    const directive = this.formDirective();
    if (directive) directive.resetForm(value);
    else this.form.reset(value);
    // Loading leaves the controls enabled as they were, so the step after it still takes over what
    // the last step with a form asked for.
    if (step === LoginStep.Loading) return;

    for (const [name, control] of Object.entries(controls)) {
      if (fields.includes(name as LoginField)) control.enable();
      else control.disable();
    }
    // Comes last, since enabling a control emits its value too. A disabled control is never valid,
    // so steps without the address lock nothing, and an empty address fails its required
    // validator.
    if (step !== LoginStep.CheckEmail && controls.email.valid) this.lockedEmail.set(controls.email.value);
  }
}
