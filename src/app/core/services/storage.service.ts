import { inject, Injectable } from '@angular/core';
import { readStoredText, toStoredText } from './stored-value';
import { WindowToken } from './window.token';

/**
 * The client's only way to local storage. What was read or written once is kept in memory, until another
 * tab changes it.
 */
@Injectable({ providedIn: 'root' })
export class StorageService {
  private readonly window = inject(WindowToken);
  private readonly cache = new Map<string, unknown>();
  /** What the browser's storage didn't take, being full or forbidden. It lasts until the tab is closed. */
  private readonly unsaved = new Map<string, string>();

  constructor() {
    this.window.addEventListener?.('storage', ({ key }) => {
      if (key === null) this.cache.clear();
      else this.cache.delete(key);
    });
  }

  put(key: string, value: unknown): void {
    this.cache.set(key, value);
    this.setStorageItem(key, value);
  }

  get<T>(key: string): T | undefined {
    if (!this.cache.has(key)) this.cache.set(key, this.getFromStorage(key));
    return this.cache.get(key) as T | undefined;
  }

  clear(key: string): void {
    this.cache.delete(key);
    this.removeFromStorage(key);
  }

  /** Writes past the cache. An absent value leaves nothing stored. */
  setStorageItem(key: string, value: unknown): void {
    if (value === undefined) return this.removeFromStorage(key);
    this.write(key, toStoredText(value));
  }

  /** Reads past the cache. */
  getFromStorage<T>(key: string): T | undefined {
    const text = this.read(key);
    if (!text) return undefined;
    const value = readStoredText<T>(text);
    if (value === undefined) this.clear(key);
    return value;
  }

  removeFromStorage(key: string): void {
    this.write(key, null);
  }

  getKeys(): string[] {
    const keys = new Set(this.unsaved.keys());
    try {
      for (const key of Object.keys(this.window.localStorage)) keys.add(key);
    } catch {
      // The browser forbids its storage.
    }
    return [...keys];
  }

  private read(key: string): string | null {
    try {
      return this.unsaved.get(key) ?? this.window.localStorage.getItem(key);
    } catch {
      return null;
    }
  }

  private write(key: string, text: string | null): void {
    this.unsaved.delete(key);
    try {
      if (text === null) this.window.localStorage.removeItem(key);
      else this.window.localStorage.setItem(key, text);
    } catch {
      if (text !== null) this.unsaved.set(key, text);
    }
  }
}
