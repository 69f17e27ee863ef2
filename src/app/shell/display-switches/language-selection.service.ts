import { inject, Injectable, Injector } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { I18nService } from '@core/i18n/i18n.service';
import { SidebarService } from '@shell/layout/sidebar.service';

@Injectable({ providedIn: 'root' })
export class LanguageSelectionService {
  private readonly i18n = inject(I18nService);
  private readonly injector = inject(Injector);
  private readonly sidebars = inject(SidebarService);
  private readonly translate = inject(TranslateService);

  /** Gives the code of the chosen language, and nothing when the dialog was left without a choice. */
  async showLanguageSelectionDialog(): Promise<string | undefined> {
    // The dialog gives the keyboard back to what has it now, which mustn't be the menu that is closing.
    const [{ AlertController }] = await Promise.all([
      import('@ionic/angular/alert-controller'),
      this.sidebars.whenUncovered(),
    ]);
    const current = await firstValueFrom(this.i18n.language$);
    const alert = await this.injector.get(AlertController).create({
      cssClass: 'change-language-dialog',
      // As an alert it would be read out with all its languages.
      htmlAttributes: { role: 'dialog' },
      header: this.translate.instant('I18N_SELECT_LANGUAGE_DIALOG_HEADER'),
      inputs: this.i18n.languages.map(({ title, language_code }) => ({
        type: 'radio',
        label: title,
        value: language_code,
        checked: language_code === current,
      })),
      buttons: [
        { text: this.translate.instant('I18N_CANCEL_SELECT_LANGUAGE_DIALOG_HEADER'), role: 'cancel' },
        { text: this.translate.instant('I18N_CANCEL_SUBMIT_LANGUAGE_DIALOG_HEADER'), role: 'confirm' },
      ],
    });
    await alert.present();
    alert.querySelector<HTMLElement>('[aria-checked="true"]')?.focus();
    const { role, data } = await alert.onDidDismiss<{ values?: string }>();
    return role === 'confirm' ? data?.values : undefined;
  }
}
