import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, firstValueFrom, Observable, of } from 'rxjs';
import { AppPagePath } from '@core/routing/route-paths';
import { WindowToken } from '@core/services/window.token';
import { environment } from './environment';

type Settings = Record<string, unknown>;

const CONFIG_PATH = '/assets/data/appConfig.json';

/**
 * Lets a deployment change the build's settings: for the whole site, and for a path of it, which wins.
 */
@Injectable({ providedIn: 'root' })
export class AppConfigService {
  private readonly http = inject(HttpClient);
  private readonly location = inject(WindowToken).location;

  private appConfig: Settings = {};
  private loading?: Promise<void>;

  /** Once a run. Never fails: a file that can't be had counts as empty. */
  loadAppConfig(): Promise<void> {
    return (this.loading ??= this.load());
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
    const { origin, pathname } = this.location;
    const [, first, second] = pathname.split('/');
    // The failed page stands for the app that it names, and tries to open it.
    const path = first === AppPagePath.failedToLoad ? second : first;
    const [siteConfig, pathConfig] = await Promise.all(
      [CONFIG_PATH, `${origin}/${path}${CONFIG_PATH}`].map((url) =>
        firstValueFrom(this.getAppConfig(url).pipe(catchError(() => of({})))),
      ),
    );
    this.appConfig = { ...siteConfig, ...pathConfig };
    merge(environment as unknown as Settings, this.appConfig);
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

function isObject(value: unknown): value is Settings {
  return typeof value === 'object' && value !== null;
}
