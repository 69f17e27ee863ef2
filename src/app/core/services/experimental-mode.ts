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
    return localStorage.getItem(KEY) === 'on' && this.shouldShowExperimentalSwitch();
  },
  shouldShowExperimentalSwitch(): boolean {
    return !environment.PRODUCTION;
  },
  reload(): void {
    location.reload();
  },
};
