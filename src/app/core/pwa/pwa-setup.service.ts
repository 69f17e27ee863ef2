import { HttpClient } from '@angular/common/http';
import { DOCUMENT, inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { ApiUrls } from '@core/rest/api-urls';
import { inBackground } from '@core/rest/background-request';

/** Points the page to the open app's own web manifest, so that the app installs under its name and icon. */
@Injectable({ providedIn: 'root' })
export class PwaSetupService {
  private readonly http = inject(HttpClient);
  private readonly document = inject(DOCUMENT);

  /** Fails for an app that has no manifest. */
  fetchRemoteManifest(appName: string): Observable<unknown> {
    return this.http.get(manifestUrl(appName), inBackground());
  }

  setWebManifest(appName: string): void {
    this.removeExistingManifest();
    const link = this.document.createElement('link');
    link.rel = 'manifest';
    link.href = manifestUrl(appName);
    this.document.head.append(link);
  }

  removeExistingManifest(): void {
    this.document.head.querySelector('link[rel="manifest"]')?.remove();
  }
}

function manifestUrl(appName: string): string {
  return ApiUrls.fullUrl(appName, '/manifest.json');
}
