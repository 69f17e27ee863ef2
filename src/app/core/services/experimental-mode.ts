import { environment } from '@core/startup/environment';

const KEY = 'experimental-mode';

/** A switch for developers, which production builds don't have. */
export const ExperimentalMode = {
  toggleExperimental(): void {
    if (localStorage.getItem(KEY) === 'on') localStorage.removeItem(KEY);
    else localStorage.setItem(KEY, 'on');
    this.reload();
  },
  isExperimentalModeOn(): boolean {
    try {
      return localStorage.getItem(KEY) === 'on' && this.shouldShowExperimentalSwitch();
    } catch {
      // The browser's storage is forbidden.
      return false;
    }
  },
  shouldShowExperimentalSwitch(): boolean {
    return !environment.PRODUCTION;
  },
  reload(): void {
    location.reload();
  },
};
