import { ErrorHandler, inject, Injectable, Injector } from '@angular/core';
import { ToastService } from '@core/notifications/toast.service';
import { environment } from './environment';
import { isFileMissing, tellOfMissingFile } from './missing-file';

/**
 * Writes uncaught errors to the console and, when the deployment names an address for them, reports them. The
 * reporting client comes after the first page stands; what happens before that is kept for it.
 */
@Injectable({ providedIn: 'root' })
export class CrashReportingErrorHandler extends ErrorHandler {
  private readonly injector = inject(Injector);

  private report: (error: unknown) => void = (error) => this.early.push(error);
  private early: unknown[] = [];

  override handleError(error: unknown): void {
    super.handleError(error);
    this.report(error);
    if (isFileMissing(error)) tellOfMissingFile(this.injector.get(ToastService));
  }

  async startReporting(): Promise<void> {
    if (environment.SENTRY_DSN) {
      const { createReporter } = await import('./crash-reporting-client');
      this.report = createReporter(this.injector);
      this.early.forEach(this.report);
    } else {
      this.report = () => undefined;
    }
    this.early = [];
  }
}
