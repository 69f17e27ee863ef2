/*
 * Takes an event code, asks the server for the app behind it, and goes to that app. Creating the
 * page first resets the app in the container, then applies the look and language of the device's
 * provider once that is known. `submit` locks the field while the request runs; success leads away
 * from the page, failure unlocks the field and shows a dialog.
 */
import {
  Component,
  DestroyRef,
  DOCUMENT,
  ElementRef,
  inject,
  OnDestroy,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogService } from '@core/dialogs/dialog.service';
import { I18nService } from '@core/i18n/i18n.service';
import { getFailureText } from '@core/rest/request-failure';
import { isPassingTrouble } from '@core/rest/retry-with-backoff';
import { AppPagePath } from '@core/routing/route-paths';
import { AppRoutingFacadeService } from '@core/routing/store/app-routing-facade.service';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { ContainerService } from '@core/services/container.service';
import { DeviceService } from '@core/services/device.service';
import { SplashScreenService } from '@core/services/splash-screen.service';
import { AppCoreApiService } from '@core/store/app-core-api.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { currentValue } from '@core/store/current-value';
import { CONTAINER_PROVIDERS, ContainerProvider } from './container-providers';

/** Where somebody picks their event by its code. */
@Component({
  selector: 'ov-container-page',
  imports: [IonSpinner, ReactiveFormsModule, TranslatePipe],
  templateUrl: './container-page.component.html',
  styleUrl: './container-page.component.scss',
})
export class ContainerPageComponent implements OnDestroy {
  private readonly api = inject(AppCoreApiService);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly container = inject(ContainerService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly device = inject(DeviceService);
  private readonly dialogs = inject(DialogService);
  private readonly document = inject(DOCUMENT);
  private readonly i18n = inject(I18nService);
  private readonly routing = inject(AppRoutingFacadeService);

  /**
   * Can be read only once the view exists, so the constructor must not touch it.
   */
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  /**
   * Angular matches the whole value: a letter, then 2 to 19 letters or digits, so 3 to 20
   * characters in lower case. 'ab' fails, 'ab1' passes.
   */
  protected readonly eventCodeControl = new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, Validators.pattern('[a-z][a-z0-9]{2,19}')],
  });
  protected readonly loading = signal(false);
  protected readonly provider = signal<ContainerProvider | undefined>(undefined);

  /**
   * Doesn't wait for the provider, so the page may show for a moment without its colours.
   */
  constructor() {
    inject(SplashScreenService).hide();
    this.container.resetApp();
    void this.applyProvider();
  }

  /** An app that was open before doesn't start anew, so it gets its language back from here. */
  ngOnDestroy(): void {
    const app = currentValue(this.appCore.getAppSettings());
    if (app) this.i18n.setLanguage(app.url_name, this.i18n.getLanguageForApp(app));
  }

  protected writeInLowerCase(): void {
    const field = this.field().nativeElement;
    // Read before `setValue`, which writes to the input and would leave the cursor at the end when
    // somebody types in the middle.
    const { value, selectionStart, selectionEnd } = field;
    if (value === value.toLowerCase()) return;
    // Listeners to the value aren't told of this rewrite.
    this.eventCodeControl.setValue(value.toLowerCase(), { emitEvent: false });
    field.setSelectionRange(selectionStart, selectionEnd);
  }

  protected submit(event: Event): void {
    // Keeps the browser from sending the form itself and loading the page anew.
    event.preventDefault();
    // A disabled control keeps its value, so it can still be read for the request below.
    this.setLoading(true);
    this.api
      .getAppSettings(this.eventCodeControl.value)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: ({ url_name }) => {
          // Uses the name from the answer, not the typed code, and sets the app before the routing
          // starts. Loading stays on, as the page is about to be left.
          this.container.setApp(url_name);
          this.routing.dispatch(AppRoutingActions.goToPage({ urlSegments: [url_name] }));
        },
        error: (error: unknown) => {
          // Has to come before the focus below, since a disabled input can't take it.
          this.setLoading(false);
          // Passing trouble shows its own text; other errors count as an unknown code. Focus
          // returns to the field after the dialog, unless the page is gone by then.
          this.dialogs
            .showError({
              message: isPassingTrouble(error) ? getFailureText(error) : 'CONTAINER_EVENT_NOT_FOUND',
            })
            .pipe(takeUntilDestroyed(this.destroyRef))
            .subscribe(() => this.field().nativeElement.focus());
        },
      });
  }

  private setLoading(loading: boolean): void {
    this.loading.set(loading);
    if (loading) this.eventCodeControl.disable();
    else this.eventCodeControl.enable();
  }

  private async applyProvider(): Promise<void> {
    const name = await this.device.getProvider();
    // Without a match the language and colours stay as they are.
    const provider = CONTAINER_PROVIDERS.find(({ names }) => names.includes(name));
    if (!provider) return;
    this.provider.set(provider);
    this.i18n.setLanguage(AppPagePath.container, provider.defaultLanguage);
    // Set on the root element, so the styles of the whole document can read these properties.
    const { style } = this.document.documentElement;
    style.setProperty('--container-primary-color', provider.primaryColor);
    style.setProperty('--container-secondary-color', provider.secondaryColor);
    style.setProperty('--container-text-color', provider.textColor);
  }
}
