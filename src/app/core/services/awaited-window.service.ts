import { inject, Injectable } from '@angular/core';
import { CurrentPersonService } from '@core/store/current-person.service';
import { DOUBLE_CLICK_MS } from '@core/store/running-writes.service';
import { DeviceService } from './device.service';
import { WindowToken } from './window.token';

/**
 * Blank windows for addresses that the API is still asked for. They are opened within the press, before any
 * request: later on, browsers block them.
 */
@Injectable({ providedIn: 'root' })
export class AwaitedWindowService {
  private readonly device = inject(DeviceService);
  private readonly window = inject(WindowToken);

  private readonly waiting = new Set<Window>();
  private latest?: { opened: Window; target: string; openedAt: number };

  constructor() {
    // The answers are dropped then, which would have filled or closed them.
    inject(CurrentPersonService).changed$.subscribe(() =>
      this.waiting.forEach((opened) => this.close(opened)),
    );
  }

  open(target: string, features?: string): Window | null {
    if (this.device.isIos()) return null;
    const { latest } = this;
    // Who presses twice would be in a call twice, and hear themselves.
    if (latest?.target === target && !latest.opened.closed && Date.now() - latest.openedAt < DOUBLE_CLICK_MS)
      return latest.opened;
    const opened = this.window.open('about:blank', target, features);
    if (opened) {
      this.waiting.add(opened);
      this.latest = { opened, target, openedAt: Date.now() };
    }
    return opened;
  }

  /** In the client's own window where none could be opened. False where the address is no web page's. */
  show(url: string, opened: Window | null): boolean {
    if (!/^https?:\/\//i.test(url)) {
      this.close(opened);
      return false;
    }
    if (!opened) {
      this.window.location.assign(url);
    } else if (this.waiting.delete(opened) && !opened.closed) {
      // The page gets no hold of the client.
      opened.opener = null;
      // Without its name, no link and no further press takes the place of this page.
      opened.name = '';
      opened.location.href = url;
    }
    return true;
  }

  close(opened: Window | null): void {
    if (opened && this.waiting.delete(opened)) opened.close();
  }
}
