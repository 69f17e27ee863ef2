/*
 * Checks how an app's language is chosen, how the page turns to it, and where a text comes from
 * when its dictionary lacks it. The service runs with the real language providers, while the HTTP
 * testing controller stands in for the server, so a test has to answer the requests for
 * dictionaries itself.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { environment } from '@core/startup/environment';
import { AppSettings } from '@core/store/app-settings.models';
import { I18nService } from './i18n.service';
import { I18nTokenService } from './i18n-token.service';
import { provideLanguages } from './provide-languages';

/**
 * Holds just the two fields that the service reads, hence the cast. The order of the codes
 * matters: the first that suits wins.
 */
function offering(...codes: string[]): AppSettings {
  return {
    url_name: 'expo',
    languages: codes.map((code) => ({ language_code: code, title: code })),
  } as AppSettings;
}

describe('I18nService', () => {
  let i18n: I18nService;
  let http: HttpTestingController;

  beforeEach(() => {
    // `setLanguage` stores its code under `expo`, and a stored code would beat the browser's
    // languages in the next test.
    localStorage.clear();
    TestBed.configureTestingModule({
      providers: [provideLanguages(), provideHttpClient(), provideHttpClientTesting()],
    });
    i18n = TestBed.inject(I18nService);
    http = TestBed.inject(HttpTestingController);
  });

  // A single offered language beats a stored one, and a stored one counts even if it isn't
  // offered. With `en-GB` before `fr-FR`, `fr` still wins because the app's order decides, not the
  // browser's. `fil` must not pass for `fi`, and `zh-TW` is completed to `zh-Hant-TW`, whose
  // script rules out `zh-hans`.
  it.each([
    { offered: ['de'], stored: 'fr', browser: ['en-GB'], chosen: 'de' },
    { offered: ['fr', 'en'], stored: 'nl', browser: ['en-GB'], chosen: 'nl' },
    { offered: ['fr', 'en'], browser: ['en-US'], chosen: 'en' },
    { offered: ['fr', 'en'], browser: ['en-GB', 'fr-FR'], chosen: 'fr' },
    { offered: ['en', 'es_419'], browser: ['es-419'], chosen: 'es_419' },
    { offered: ['en', 'hr_HR'], browser: ['hr'], chosen: 'hr_HR' },
    { offered: ['fi', 'en'], browser: ['fil-PH', 'en-US'], chosen: 'en' },
    { offered: ['zh-hans', 'zh-hant'], browser: ['zh-TW'], chosen: 'zh-hant' },
    { offered: ['fr', 'de'], browser: ['ja'], chosen: 'fr' },
    { offered: [], browser: ['ja'], chosen: 'en' },
  ])(
    'chooses $chosen of $offered for $browser, $stored chosen earlier',
    ({ offered, stored, browser, chosen }) => {
      vi.spyOn(navigator, 'languages', 'get').mockReturnValue(browser);
      if (stored) TestBed.inject(I18nTokenService).set('expo', stored);

      expect(i18n.getLanguageForApp(offering(...offered))).toBe(chosen);
    },
  );

  it('turns the page round for Arabic and back', () => {
    i18n.initialiseAppLanguages(offering('ar'));
    expect(document.documentElement).toMatchObject({ dir: 'rtl', lang: 'ar' });

    // `setLanguage` doesn't look at what the app offers, so English works here though only Arabic
    // is in the list.
    i18n.setLanguage('expo', 'en');
    expect(document.documentElement).toMatchObject({ dir: 'ltr', lang: 'en' });
  });

  it('shows what a dictionary lacks in English, else by its key', async () => {
    const translate = TestBed.inject(TranslateService);
    i18n.initialiseAppLanguages(offering('de'));
    http
      .expectOne(`./assets/i18n/en.json?cache=${environment.VERSION}`)
      .flush({ SAVE: 'Save', CANCEL: 'Cancel', CLOSE: 'Close' });
    http
      .expectOne(`./assets/i18n/de.json?cache=${environment.VERSION}`)
      .flush({ SAVE: 'Speichern', CANCEL: '' });
    // Both answers have to be given before this, since the promise waits for the app's dictionary
    // to load.
    await i18n.textsSettled;

    // One key for each step down: German, English for an empty text, English for an absent one,
    // the client's built-in English, and the key itself.
    const keys = ['SAVE', 'CANCEL', 'CLOSE', 'ERROR_APP_FAILED', 'NO_WHERE'];
    expect(keys.map((key) => translate.instant(key))).toEqual([
      'Speichern',
      'Cancel',
      'Close',
      'App failed to load',
      'NO_WHERE',
    ]);
  });

  it('shows a language without a dictionary in English, which is fetched once', () => {
    i18n.initialiseAppLanguages(offering('en'));
    http.expectOne(`./assets/i18n/en.json?cache=${environment.VERSION}`).flush({ SAVE: 'Save' });
    i18n.setLanguage('expo', 'tlh');
    http
      .expectOne(`./assets/i18n/tlh.json?cache=${environment.VERSION}`)
      .flush('', { status: 404, statusText: 'Not Found' });

    expect(TestBed.inject(TranslateService).instant('SAVE')).toBe('Save');
    // Fails if the switch to `tlh` has asked for `en.json` again, as that request would still be
    // open.
    http.verify();
  });
});
