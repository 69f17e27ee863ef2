import { inject, Injectable } from '@angular/core';
import { StorageService } from '@core/services/storage.service';

/** The language that somebody reads an event app in, kept for their next visit. */
@Injectable({ providedIn: 'root' })
export class I18nTokenService {
  private readonly storage = inject(StorageService);

  set(appName: string, languageCode: string): void {
    this.storage.put(key(appName), languageCode);
  }

  get(appName: string): string | undefined {
    return this.storage.get<string>(key(appName));
  }
}

function key(appName: string): string {
  return `language-${appName}`;
}
