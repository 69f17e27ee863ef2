/*
 * Sets the style of the native status bar after navigations, judged by the colour of a button in
 * the toolbar. It starts with initialise, which does nothing outside a native build or without the
 * plugin. Each finished navigation restarts a delay, and when that runs out the colour is read
 * from the page.
 */
import { DOCUMENT, inject, Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { Capacitor } from '@capacitor/core';
import { debounceTime, filter, Subscription } from 'rxjs';
import { isDark, parseColour } from '@core/branding/colour';
import { DeviceService } from './device.service';
import { WindowToken } from './window.token';

/** By then the new page's toolbar stands. */
const TOOLBAR_DELAY_MS = 400;

/** Keeps the phone's status texts readable on the app's toolbar. */
@Injectable({ providedIn: 'root' })
export class StatusBarService {
  private readonly device = inject(DeviceService);
  private readonly router = inject(Router);
  private readonly document = inject(DOCUMENT);
  private readonly window = inject(WindowToken);

  /**
   * Also the mark that initialise has done its work, so a second call adds no second listener.
   */
  private navigations?: Subscription;

  initialise(): void {
    if (this.navigations || !this.device.isNative() || !Capacitor.isPluginAvailable('StatusBar')) return;
    // Makes the page begin below the status bar instead of under it.
    void import('@capacitor/status-bar').then(({ StatusBar }) =>
      StatusBar.setOverlaysWebView({ overlay: false }),
    );
    this.navigations = this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        debounceTime(TOOLBAR_DELAY_MS),
      )
      .subscribe(() => void this.followToolbar());
  }

  private async followToolbar(): Promise<void> {
    const button = this.document.querySelector('ov-toolbar :is(button, ion-button)');
    const textColour = button && parseColour(this.window.getComputedStyle(button).color);
    // Without a button or a readable colour the bar keeps its style.
    if (!textColour) return;
    const { StatusBar, Style } = await import('@capacitor/status-bar');
    // The plugin names its styles after the background: Light means dark texts.
    await StatusBar.setStyle({ style: isDark(textColour) ? Style.Light : Style.Dark });
  }
}
