/*
 * Adds script elements to the document's head and keeps a record of them by id, through which a
 * tracker can later find its element and remove it.
 */
import { DOCUMENT, inject, Injectable } from '@angular/core';

export interface ScriptDescriptor {
  id: string;
  src: string;
  onload: (id: string) => void;
  onerror: (event: Event | string) => void;
}

export type LoadedScript = ScriptDescriptor & { element: HTMLScriptElement };

/** Puts outside scripts into the page, each once. It remembers those that were taken out again too. */
@Injectable({ providedIn: 'root' })
export class ScriptLoaderService {
  private readonly document = inject(DOCUMENT);
  private readonly scripts = new Map<string, LoadedScript>();

  loadScript(script: ScriptDescriptor): void {
    // Any element with this id counts, and neither callback is called then. A script whose element
    // was removed passes this check, is added again and replaces its old record.
    if (this.document.getElementById(script.id)) return;
    const element = this.document.createElement('script');
    element.id = script.id;
    element.src = script.src;
    element.async = true;
    element.onload = () => script.onload(script.id);
    element.onerror = script.onerror;
    this.document.head.append(element);
    this.scripts.set(script.id, { ...script, element });
  }

  /**
   * Undefined if no script was added here under this id. A returned element may already be out of
   * the page.
   */
  getScript(id: string): LoadedScript | undefined {
    return this.scripts.get(id);
  }
}
