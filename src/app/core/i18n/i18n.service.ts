import { DOCUMENT, inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { BehaviorSubject, lastValueFrom, ReplaySubject } from 'rxjs';
import { WindowToken } from '@core/services/window.token';
import { AppLanguage, AppSettings } from '@core/store/app-settings.models';
import { I18nTokenService } from './i18n-token.service';
import { chooseLanguage, DEFAULT_LOCALE } from './language-match';

const RTL_LANGUAGES = ['ar'];

/** Chooses the language of an event app and puts the page into it. */
@Injectable({ providedIn: 'root' })
export class I18nService {
  private readonly translate = inject(TranslateService);
  private readonly i18nTokenService = inject(I18nTokenService);
  private readonly document = inject(DOCUMENT);
  private readonly window = inject(WindowToken);

  private readonly language = new ReplaySubject<string>(1);
  private readonly isRtl = new BehaviorSubject(false);

  readonly language$ = this.language.asObservable();
  readonly isRtl$ = this.isRtl.asObservable();
  /** What the open app offers. */
  languages: AppLanguage[] = [];
  /** Resolves when the open app's texts are there, or can't be had. */
  textsSettled: Promise<unknown> = Promise.resolve();

  initialiseAppLanguages(appSettings: AppSettings): void {
    const code = this.getLanguageForApp(appSettings);
    this.setLanguage(appSettings.url_name, code);
    this.textsSettled = lastValueFrom(this.translate.setFallbackLang(code)).catch(() => undefined);
    this.languages = appSettings.languages;
    this.writeDatesAsBrowser();
  }

  setLanguage(appName: string, code: string): void {
    this.i18nTokenService.set(appName, code);
    this.translate.use(code || DEFAULT_LOCALE);
    this.language.next(code);

    const isRtl = RTL_LANGUAGES.includes(code);
    this.isRtl.next(isRtl);
    const root = this.document.documentElement;
    root.dir = isRtl ? 'rtl' : 'ltr';
    root.lang = code.replaceAll('_', '-') || DEFAULT_LOCALE;
  }

  getLanguageForApp(appSettings: AppSettings): string {
    const stored = this.i18nTokenService.get(appSettings.url_name);
    return chooseLanguage(appSettings, stored, this.window.navigator.languages);
  }

  /**
   * Dates follow the browser's language, not the app's. Luxon takes the system's by itself, which is nearly
   * always the same, so that the start seldom has to wait for it.
   */
  private writeDatesAsBrowser(): void {
    const { language } = this.window.navigator;
    if (language === new Intl.DateTimeFormat().resolvedOptions().locale) return;
    void import('luxon').then(({ Settings }) => (Settings.defaultLocale = language));
  }
}
