import { inject, Injectable, Injector } from '@angular/core';
import type { AlertButton, AlertInput } from '@ionic/angular';
import { TranslateService } from '@ngx-translate/core';
import { defer, EMPTY, filter, finalize, firstValueFrom, from, map, Observable, switchMap } from 'rxjs';
import { FocusService } from '../focus/focus.service';
import { DialogModalOptions, OverlayService, STAYS_OPEN } from './overlay.service';

/** Every text is a translation key, or a plain text that is shown as it stands. */
export interface DialogOptions {
  title?: string;
  /** Only where something is to be entered. */
  subtitle?: string;
  /** Where something is to be entered, the label of the field. */
  message?: string;
  confirmText?: string;
  cancelText?: string;
  translateParams?: Record<string, unknown>;
  /** False where a tap outside must not close it. */
  backdropDismiss?: boolean;
  /** For what belongs to no page. */
  staysOpen?: boolean;
  /** What is confirmed deletes something for good. */
  destructive?: boolean;
  /** The title or text of what the question is about, for those who can't see the row behind it. */
  subject?: string;
}

export interface DialogResult<T = unknown> {
  role?: string;
  data?: T;
}

interface AlertTexts {
  header?: string;
  subHeader?: string;
  message?: string;
  /** Its placeholder is its label too. */
  input?: AlertInput;
  buttons: { text: string; role?: 'cancel' | 'confirm' }[];
}

/**
 * Dialogs above the page. Nothing opens before the returned stream is subscribed to. A dialog whose page is left
 * closes as if it had been cancelled.
 */
@Injectable({ providedIn: 'root' })
export class DialogService {
  private readonly focus = inject(FocusService);
  private readonly injector = inject(Injector);
  private readonly overlays = inject(OverlayService);
  private readonly translate = inject(TranslateService);

  /** The components and questions that are shown, or are about to be. */
  private readonly open = new Set<unknown>();
  /** Until the last one to close has given the keyboard back. */
  private closing?: Promise<void>;

  /**
   * Gives what the dialog was closed with, as soon as it starts to close. Unsubscribing closes it. Ends without a
   * value while the same dialog is open.
   */
  openDialog<T = unknown>(options: DialogModalOptions): Observable<T | undefined> {
    return this.once(options.component, this.showModal<T>(options));
  }

  showError(options: DialogOptions = {}): Observable<DialogResult> {
    return this.showAlert(options, {
      header: 'DIALOG_ERROR_TITLE',
      message: options.message ?? 'DIALOG_ERROR_MESSAGE',
      buttons: [{ text: 'DIALOG_ERROR_OK' }],
    });
  }

  showSuccess(options: DialogOptions = {}): Observable<DialogResult> {
    return this.showAlert(options, {
      header: options.title ?? 'DIALOG_SUCCESS_TITLE',
      message: options.message ?? 'DIALOG_SUCCESS_MESSAGE',
      buttons: [{ text: 'DIALOG_SUCCESS_OK' }],
    });
  }

  /** Tells something in the caller's own words, those of the one button included. */
  showNotice(options: DialogOptions & { confirmText: string }): Observable<DialogResult> {
    const { title: header, message, confirmText: text } = options;
    return this.showAlert(options, { header, message, buttons: [{ text }] });
  }

  /** Gives true when confirmed, and ends without a value otherwise. */
  showConfirm(options: DialogOptions = {}): Observable<true> {
    const message = options.message ?? 'DIALOG_CONFIRM_MESSAGE';
    const question$ = this.showAlert(options, {
      header: options.title ?? 'DIALOG_CONFIRM_TITLE',
      message,
      buttons: [
        { text: options.cancelText ?? 'DIALOG_CONFIRM_CANCEL', role: 'cancel' },
        { text: options.confirmText ?? 'DIALOG_CONFIRM_OK', role: 'confirm' },
      ],
    });
    return this.once(message, question$).pipe(
      filter(({ role }) => role === 'confirm'),
      map(() => true),
    );
  }

  /** Gives the entered password when confirmed, and ends without a value otherwise. */
  showPasswordConfirm(options: DialogOptions = {}): Observable<string> {
    return this.askForText(
      {
        ...options,
        title: options.title ?? 'CONFIRM_PASSWORD_TITLE',
        subtitle: options.subtitle ?? 'CONFIRM_PASSWORD_SUBTITLE',
        message: options.message ?? 'CONFIRM_PASSWORD_LABEL',
      },
      { name: 'password', type: 'password' },
    );
  }

  /** Gives the entered text when confirmed, and ends without a value otherwise. */
  askForText(options: DialogOptions, input: AlertInput & { name: string }): Observable<string> {
    return this.showAlert<{ values: Record<string, string> }>(options, {
      header: options.title,
      subHeader: options.subtitle,
      input: { ...input, placeholder: options.message },
      buttons: [
        { text: options.cancelText ?? 'CANCEL', role: 'cancel' },
        { text: options.confirmText ?? 'CONFIRM', role: 'confirm' },
      ],
    }).pipe(
      filter(({ role }) => role === 'confirm'),
      map(({ data }) => data?.values[input.name] ?? ''),
    );
  }

  /** The second press of a double click opens nothing more. */
  private once<T>(key: unknown, dialog$: Observable<T>): Observable<T> {
    return defer(() => {
      if (this.open.has(key)) return EMPTY;
      this.open.add(key);
      return dialog$.pipe(finalize(() => this.open.delete(key)));
    });
  }

  private showModal<T>(options: DialogModalOptions): Observable<T | undefined> {
    return defer(async () => {
      await this.closing;
      return this.overlays.createModal(options);
    }).pipe(
      switchMap((modal) => {
        const closed = this.focus.handleModalFocus(modal);
        void modal.onWillDismiss().then(() => (this.closing = closed));
        void modal.present();
        return from(modal.onWillDismiss<T>()).pipe(
          map(({ data }) => data),
          finalize(() => void modal.dismiss()),
        );
      }),
    );
  }

  private showAlert<T>(
    { translateParams, backdropDismiss = true, staysOpen = false, destructive, subject }: DialogOptions,
    texts: AlertTexts,
  ): Observable<DialogResult<T>> {
    const lookUp = async (text: string | undefined): Promise<string | undefined> =>
      text ? firstValueFrom(this.translate.get(text, translateParams)) : text;

    return defer(async () => {
      const [header, subHeader, message, label, ...buttonTexts] = await Promise.all(
        [
          texts.header,
          texts.subHeader,
          texts.message,
          texts.input?.placeholder,
          ...texts.buttons.map(({ text }) => text),
        ].map(lookUp),
      );
      const buttons: AlertButton[] = texts.buttons.map(({ role }, i) => ({
        text: buttonTexts[i] ?? '',
        role,
      }));
      const inputs: AlertInput[] = texts.input
        ? [{ ...texts.input, placeholder: label, attributes: { 'aria-label': label } }]
        : [];

      // Screen readers would tell an `alertdialog` twice: that it came, and again as it takes the focus.
      const htmlAttributes = { role: 'dialog' };
      const cssClass = destructive ? 'ov-dialog ov-destructive' : 'ov-dialog';

      const { AlertController } = await import('@ionic/angular/alert-controller');
      const alert = await this.injector
        .get(AlertController)
        .create({ header, subHeader, message, buttons, inputs, backdropDismiss, cssClass, htmlAttributes });
      alert.toggleAttribute(STAYS_OPEN, staysOpen);
      if (subject) alert.querySelector('.alert-title')?.append(createHiddenText(`\u00a0${subject}`));
      await alert.present();
      this.startWithInput(alert);
      return alert.onDidDismiss<T>();
    });
  }

  /** Somebody who is asked for a text types it at once, and presses Enter. */
  private startWithInput(alert: HTMLIonAlertElement): void {
    const input = alert.querySelector('input');
    input?.focus();
    input?.select();
    input?.addEventListener('keydown', ({ key }) => {
      if (key === 'Enter') alert.querySelector<HTMLElement>('.alert-button-role-confirm')?.click();
    });
  }
}

/** Some screen readers read out what is in a dialog and not its label. */
function createHiddenText(text: string): HTMLElement {
  const element = document.createElement('span');
  element.className = 'ov-visually-hidden';
  element.textContent = text;
  return element;
}
