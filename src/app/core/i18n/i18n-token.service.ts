import { inject, Injectable } from '@angular/core';
import { StorageKey } from '@core/services/storage-key';
import { StorageService } from '@core/services/storage.service';

/** The language that somebody reads an event app in, kept for their next visit. */
@Injectable({ providedIn: 'root' })
export class I18nTokenService {
  private readonly storage = inject(StorageService);

  set(appName: string, languageCode: string): void {
    this.storage.put(StorageKey.language(appName), languageCode);
  }

  get(appName: string): string | undefined {
    return this.storage.get<string>(StorageKey.language(appName));
  }
}
