import { HttpClient, HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, firstValueFrom, Observable, of, throwError } from 'rxjs';
import { isPassingTrouble } from '@core/rest/retry-with-backoff';
import { AppPagePath } from '@core/routing/route-paths';
import { DeviceService } from '@core/services/device.service';
import { WindowToken } from '@core/services/window.token';
import { environment } from './environment';

type Settings = Record<string, unknown>;

const CONFIG_PATH = '/assets/data/appConfig.json';

/**
 * Lets a deployment change the build's settings: for the whole site, and for a path of it, which wins.
 */
@Injectable({ providedIn: 'root' })
export class AppConfigService {
  private readonly device = inject(DeviceService);
  private readonly http = inject(HttpClient);
  private readonly location = inject(WindowToken).location;

  /** Without it no address of the platform is known. */
  isLoaded = false;

  private appConfig: Settings = {};
  private loading?: Promise<void>;
  /** The path that the client was started for, and whether that has a configuration of its own. */
  private started = { path: '', hasOwnConfig: false };
  private readonly plainApps = new Set<string>();

  /** Once a run: what was merged can't be taken back. Never fails: the guards see to a start without it. */
  loadAppConfig(): Promise<void> {
    return (this.loading ??= this.load());
  }

  /** Whether a new start would find the configuration. */
  async isWithinReach(): Promise<boolean> {
    return !!(await this.readFor(this.getStartPath()));
  }

  /**
   * Where either app has settings of its own. Fails where nobody can tell: a login must not be sent to another
   * app's API.
   */
  async needsNewStart(appName: string): Promise<boolean> {
    const path = encodeURIComponent(appName);
    if (path === this.started.path || this.plainApps.has(path)) return false;
    if (this.started.hasOwnConfig || !isEmpty(await this.read(this.getPathUrl(path)))) return true;
    this.plainApps.add(path);
    return false;
  }

  getConfig(): Settings {
    return this.appConfig;
  }

  getAppConfig(url: string): Observable<Settings> {
    return this.http.get<Settings>(url, {
      headers: { 'ngsw-bypass': 'true' },
      params: { cacheBuster: Date.now() },
    });
  }

  private async load(): Promise<void> {
    const path = this.getStartPath();
    const configs = await this.readFor(path);
    if (!configs) return;
    const [siteConfig, pathConfig] = configs;
    // Servers answer for the empty path with the site's file.
    this.started = { path, hasOwnConfig: !!path && !isEmpty(pathConfig) };
    this.appConfig = { ...siteConfig, ...pathConfig };
    merge(environment as unknown as Settings, this.appConfig);
    this.isLoaded = true;
  }

  private getStartPath(): string {
    const [, first, second] = this.location.pathname.split('/');
    // The failed page stands for the app that it names, and tries to open it.
    return first === AppPagePath.failedToLoad ? second : first;
  }

  private readFor(path: string): Promise<Settings[] | undefined> {
    return Promise.all([CONFIG_PATH, this.getPathUrl(path)].map((url) => this.read(url))).catch(
      () => undefined,
    );
  }

  private getPathUrl(path: string): string {
    return `${this.location.origin}/${path}${CONFIG_PATH}`;
  }

  /**
   * A file that isn't there counts as empty, and so does the page that many hosts send in its place. In a native
   * app nothing needs a connection, and a missing file fails like a lost one.
   */
  private read(url: string): Promise<Settings> {
    return firstValueFrom(
      this.getAppConfig(url).pipe(
        catchError((error: HttpErrorResponse) => {
          const isMalformed = error.status === 200 && !error.headers.get('Content-Type')?.includes('html');
          if (isMalformed) console.error(`${url} is no valid JSON.`);
          return isMalformed || (isPassingTrouble(error) && !this.device.isNative())
            ? throwError(() => error)
            : of({});
        }),
      ),
    );
  }
}

/** Lays the settings over the target, records and lists entry by entry. */
function merge(target: Settings, settings: Settings): void {
  for (const [key, value] of Object.entries(settings)) {
    const present = target[key];
    if (isObject(present) && isObject(value)) merge(present, value);
    else target[key] = value;
  }
}

const isEmpty = (settings: Settings | null): boolean => !Object.keys(settings ?? {}).length;

function isObject(value: unknown): value is Settings {
  return typeof value === 'object' && value !== null;
}
