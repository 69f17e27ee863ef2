import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { firstValueFrom, forkJoin, Observable } from 'rxjs';
import { AppPagePath } from '@core/routing/route-paths';
import { WindowToken } from '@core/services/window.token';
import { environment } from './environment';
import { injectOrEmpty } from './optional-file';

type Settings = Record<string, unknown>;

const CONFIG_PATH = '/assets/data/appConfig.json';

/**
 * Lets a deployment change the build's settings: for the whole site, and for a path of it, which wins. A file that
 * isn't there counts as empty.
 */
@Injectable({ providedIn: 'root' })
export class AppConfigService {
  private readonly http = inject(HttpClient);
  private readonly location = inject(WindowToken).location;
  private readonly orEmpty = injectOrEmpty();

  private appConfig: Settings = {};
  private loading?: Promise<void>;

  /** Asks until there is an answer: without it nobody knows which API a login belongs to. */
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
    // The page of an event that failed to load opens that event.
    const appName = pathname.replace(`/${AppPagePath.failedToLoad}/`, '/').split('/')[1];
    const urls = [CONFIG_PATH, `${origin}/${appName}${CONFIG_PATH}`];
    const configs$ = forkJoin(urls.map((url) => this.getAppConfig(url).pipe(this.orEmpty)));
    this.appConfig = Object.assign({}, ...(await firstValueFrom(configs$)));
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
