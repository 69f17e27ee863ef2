import { inject, Injectable } from '@angular/core';
import { NavigationError, Route, RouteConfigLoadEnd, RouteConfigLoadStart, Router } from '@angular/router';
import { Observable } from 'rxjs';
import { PageReloadService } from '@core/routing/page-reload.service';
import { pathOf, pathSegments } from '@core/routing/path-segments';
import { WindowToken } from '@core/services/window.token';
import { ToastService } from '@ui/frame/toast.service';
import { FailedStartService } from './failed-start.service';
import { retryImport } from './retry-import';

/** How browsers say that `import()` has failed, for what is loaded by a press and caught by nobody. */
const IMPORT_FAILURE =
  /dynamically imported module|Importing a module script failed|not a valid JavaScript MIME type/i;
const RELOADED_KEY = 'ov-reloaded-for-code';
const SAME_TROUBLE_MS = 60_000;
/** A stalled line takes its time to fail. */
const LONGEST_WAIT_MS = 60_000;
const LONGEST_QUESTION_MS = 5000;

/**
 * Steps in when the file of a page or dialog can't be fetched: the line is down, or a new version has replaced
 * the files under an open tab. The new version's files have other names, and Firefox never asks for a file again, so
 * only a new start is sure to help.
 */
@Injectable({ providedIn: 'root' })
export class MissingCodeService {
  private readonly failedStart = inject(FailedStartService);
  private readonly reloads = inject(PageReloadService);
  private readonly router = inject(Router);
  private readonly toasts = inject(ToastService);
  private readonly window = inject(WindowToken);

  private lastPress = -Infinity;
  /** An error of a navigation comes by the other ways too. */
  private handled?: unknown;

  constructor() {
    // Told by where it fails: every browser has words of its own for it.
    const loading = new Set<Route>();
    this.router.events.subscribe((event) => {
      if (event instanceof RouteConfigLoadStart) loading.add(event.route);
      else if (event instanceof RouteConfigLoadEnd) loading.delete(event.route);
      else if (event instanceof NavigationError && loading.size) {
        loading.clear();
        this.handled = event.error;
        void this.recoverPage(event.url);
      }
    });
    this.window.addEventListener('click', ({ timeStamp }) => (this.lastPress = timeStamp), { capture: true });
    this.window.addEventListener('unhandledrejection', ({ reason }) => this.notice(reason));
    this.window.addEventListener('error', ({ error }) => this.notice(error));
  }

  /** Takes any error that nobody has caught. */
  notice(error: unknown): void {
    if (error === this.handled || !(error instanceof Error) || !IMPORT_FAILURE.test(error.message)) return;
    this.handled = error;
    void this.recoverPart();
  }

  /** For a part of the screen: tries until it is there, and steps in where somebody waits for it. */
  load<T>(importCode: () => Promise<T>): Observable<T> {
    let isKnown = false;
    return retryImport(() =>
      importCode().catch((error: unknown) => {
        if (!isKnown) void this.recoverPart();
        isKnown = true;
        throw error;
      }),
    );
  }

  /** For a part of the screen that could not be loaded. Without a press nobody waits for it. */
  async recoverPart(): Promise<void> {
    if (performance.now() - this.lastPress > LONGEST_WAIT_MS) return;
    const isOnline = await this.isOnline();
    if (isOnline === undefined || (isOnline && this.loadAnew(this.router.url))) return;
    this.tell(isOnline);
  }

  private async recoverPage(url: string): Promise<void> {
    const isOnline = await this.isOnline();
    if (isOnline === undefined || (isOnline && this.loadAnew(url))) return;
    const [, shownPage] = pathSegments(this.router.url);
    if (shownPage !== undefined) return this.tell(isOnline);
    void this.failedStart.showFailedPage(url);
  }

  /**
   * A Wi-Fi may have no way out, and a reload would then leave people with nothing. No answer for who has gone on
   * meanwhile, and waits for nothing here any more.
   */
  private async isOnline(): Promise<boolean | undefined> {
    const { location, navigator } = this.window;
    if (!navigator.onLine) return false;
    const path = pathOf(this.router.url);
    const question = { method: 'HEAD', signal: AbortSignal.timeout(LONGEST_QUESTION_MS) };
    const isAnswered = await fetch(location.href, question).then(
      ({ status }) => status < 500,
      () => false,
    );
    return this.router.currentNavigation() || pathOf(this.router.url) !== path ? undefined : isAnswered;
  }

  /** Once for an address, and never over what somebody has typed. */
  private loadAnew(url: string): boolean {
    if (this.reloads.hasTypedText() || !this.noteFirstTry(url)) return false;
    const { history, location } = this.window;
    // Opening an address that differs by its fragment only would load nothing.
    if (url !== this.router.url && this.router.navigated) history.pushState(null, '', url);
    else history.replaceState(null, '', url);
    location.reload();
    return true;
  }

  /** Without a storage that outlasts the reload there is no telling the first try from the next. */
  private noteFirstTry(url: string): boolean {
    try {
      const { sessionStorage } = this.window;
      const last: { url?: string; at?: number } = JSON.parse(sessionStorage.getItem(RELOADED_KEY) ?? '{}');
      if (last.url === url && Date.now() - (last.at ?? 0) < SAME_TROUBLE_MS) return false;
      sessionStorage.setItem(RELOADED_KEY, JSON.stringify({ url, at: Date.now() }));
      return true;
    } catch {
      return false;
    }
  }

  private tell(isOnline: boolean): void {
    this.toasts.error(isOnline ? 'PAGE_CODE_MISSING' : 'PWA_OFFLINE_TOAST');
  }
}
