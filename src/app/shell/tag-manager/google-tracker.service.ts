import { Injectable } from '@angular/core';
import { TrackerService } from './tracker.service';

const GOOGLE_COOKIES = ['_ga', '_gid', '_gat'];

/** What the two generations of Google's trackers share. */
@Injectable()
export abstract class GoogleTrackerService extends TrackerService {
  /** Every property fed since the page was loaded, so that all of them can be withdrawn. */
  private readonly tokens = new Set<string>();

  protected abstract removeFunction(): void;
  protected abstract defineFunction(): void;

  protected override setUp(): void {
    for (const { token } of this.trackers) {
      this.tokens.add(token);
      const disabled = `ga-disable-${token}`;
      if (disabled in this.window) this.window[disabled] = false;
    }
    this.defineFunction();
  }

  remove(): void {
    this.pause();
    this.deleteCookies(GOOGLE_COOKIES);
    this.scriptLoader.getScript(this.scriptId)?.element.remove();
    this.removeFunction();
    for (const token of this.tokens) {
      this.window[`ga-disable-${token}`] = true;
      // The vendor leaves the "G-" of a measurement id out of the cookie's name.
      this.deleteCookies([`_ga_${token}`, `_ga_${token.replace(/^G-/, '')}`]);
    }
  }
}
