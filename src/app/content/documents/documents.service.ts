/*
 * Reports a click on a document to analytics and starts its download. The documents effect calls
 * it when a document is selected.
 */
import { inject, Injectable } from '@angular/core';
import { AnalyticsOptionsService } from '@core/analytics/analytics-options.service';
import { AnalyticsService } from '@core/analytics/analytics.service';
import { DownloadService } from '@core/rest/download.service';

/** Opens documents, wherever they are listed. */
@Injectable({ providedIn: 'root' })
export class DocumentsService {
  private readonly analytics = inject(AnalyticsService);
  private readonly analyticsOptions = inject(AnalyticsOptionsService);
  private readonly downloads = inject(DownloadService);

  /**
   * The click is reported before the download starts, so it is counted whatever becomes of the
   * download.
   */
  openDocument(documentId: number, link: string): void {
    this.sendDocumentAnalytics(documentId);
    this.downloads.download(link);
  }

  /**
   * Only reports the click; it opens nothing.
   */
  sendDocumentAnalytics(documentId: number): void {
    this.analytics.emit(this.analyticsOptions.clickItem('document_list_item', documentId));
  }
}
