import { Injectable } from '@angular/core';

const startWorker = () => new Worker(new URL('./pdf.worker', import.meta.url), { type: 'module' });

/** The code that shows PDFs: half a megabyte, for which a slow phone needs seconds. */
@Injectable({ providedIn: 'root' })
export class PdfLibraryService {
  private spare?: Worker;

  /** Gets it ready while somebody still chooses a poster. If that fails, the poster's page tries again. */
  prepare(): void {
    if (this.spare) return;
    const worker = (this.spare = startWorker());
    worker.addEventListener('error', () => {
      if (this.spare === worker) this.spare = undefined;
    });
    this.loadReader().catch(() => undefined);
  }

  /** Whoever takes it ends it. */
  takeWorker(): Worker {
    const worker = this.spare ?? startWorker();
    this.spare = undefined;
    return worker;
  }

  loadReader() {
    return import('./pdf-reader');
  }
}
