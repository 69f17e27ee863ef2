/*
 * Opens a PDF in steps that share one AbortController: a worker is taken, reader code and file are
 * fetched side by side, and then the viewer is built in the container. Success sets the viewer
 * signal, failure sets hasFailed, and isLoading is what lies between. Paging, zooming and
 * downloading need the viewer and may be called only once it is there. Leaving the page aborts the
 * attempt, which ends the request and the worker.
 */
import { HttpClient } from '@angular/common/http';
import {
  afterNextRender,
  Component,
  computed,
  DOCUMENT,
  ElementRef,
  inject,
  input,
  OnDestroy,
  signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { PDFViewer } from 'pdfjs-dist/legacy/web/pdf_viewer.mjs';
import { firstValueFrom, fromEvent, takeUntil } from 'rxjs';
import { inBackground } from '@core/rest/background-request';
import { DeviceService } from '@core/services/device.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { currentValue } from '@core/store/current-value';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { FileDownloadService } from '@ui/media/file-download.service';
import { PdfLibraryService } from './pdf-library.service';

/**
 * A factor and not an amount: one step in gives 1.4, one step out about 0.71, so the two cancel
 * each other.
 */
const ZOOM_STEP = 1.4;

/** A poster that is a PDF. */
@Component({
  selector: 'ov-abstracts-pdf-viewer',
  imports: [IconComponent, LoadFailureComponent, LoadingSpinnerComponent, TranslatePipe],
  templateUrl: './abstracts-pdf-viewer.component.html',
  styleUrl: './abstracts-pdf-viewer.component.scss',
  host: { '(fullscreenchange)': 'fitToScreen()' },
})
export class AbstractsPdfViewerComponent implements OnDestroy {
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly document = inject(DOCUMENT);
  private readonly downloads = inject(FileDownloadService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly http = inject(HttpClient);
  private readonly pdfLibrary = inject(PdfLibraryService);

  readonly documentUrl = input.required<string>();
  readonly name = input.required<string>();

  private readonly container = viewChild.required<ElementRef<HTMLDivElement>>('container');
  /**
   * Kept so that ngOnDestroy can end whatever is still running.
   */
  private attempt?: AbortController;

  protected readonly isNative = inject(DeviceService).isNative();
  protected readonly canPresent = this.document.fullscreenEnabled;
  /** There from when the first page shows. */
  protected readonly viewer = signal<PDFViewer | undefined>(undefined);
  protected readonly hasFailed = signal(false);
  protected readonly isPresenting = signal(false);
  protected readonly page = signal(1);

  readonly isLoading = computed(() => !this.viewer() && !this.hasFailed());

  constructor() {
    // The container is a required view child and can't be read before it has been drawn.
    afterNextRender(() => this.open());
  }

  ngOnDestroy(): void {
    this.attempt?.abort();
  }

  protected async open(): Promise<void> {
    const attempt = (this.attempt = new AbortController());
    // The first failure wins. An attempt that has been aborted, by leaving or by an earlier
    // failure, reports nothing more, so one trouble doesn't show twice.
    const fail = () => {
      if (attempt.signal.aborted) return;
      attempt.abort();
      this.hasFailed.set(true);
    };
    this.hasFailed.set(false);
    try {
      const worker = this.pdfLibrary.takeWorker();
      worker.addEventListener('error', fail);
      // Registered right after the taking, so that every later way out by an abort also ends the
      // worker.
      attempt.signal.addEventListener('abort', () => worker.terminate());
      // Side by side, so the wait is as long as the slower of the two. If one fails, the other
      // isn't waited for.
      const [{ openPdf }, data] = await Promise.all([
        this.pdfLibrary.loadReader(),
        this.read(this.documentUrl(), attempt.signal),
      ]);
      // An abort can come when the file is already there but the reader isn't. Then nothing must
      // be built in a container that is going away.
      attempt.signal.throwIfAborted();
      const viewer = await openPdf({
        data,
        worker,
        container: this.container().nativeElement,
        signal: attempt.signal,
        pageChange: (page) => this.page.set(page),
      });
      this.viewer.set(viewer);
    } catch {
      fail();
    }
  }

  protected goToPage(field: HTMLInputElement): void {
    const viewer = this.viewer()!;
    const wanted = Math.trunc(field.valueAsNumber);
    // In a document of 12 pages, 7.9 leads to 7, 99 to 12 and -3 to 1. An empty field gives NaN
    // and, like 0, turns no page.
    if (wanted) viewer.currentPageNumber = Math.max(1, Math.min(viewer.pagesCount, wanted));
    // The field then shows the page that really holds, whatever was typed.
    field.valueAsNumber = viewer.currentPageNumber;
  }

  protected zoom(direction: 1 | -1): void {
    this.viewer()!.updateScale({ scaleFactor: ZOOM_STEP ** direction });
  }

  protected togglePresenting(): void {
    void (this.isPresenting() ? this.document.exitFullscreen() : this.host.requestFullscreen());
  }

  protected fitToScreen(): void {
    // Taken from the document and not from the button, because the full screen can also be left
    // with the Escape key.
    this.isPresenting.set(this.document.fullscreenElement === this.host);
    this.viewer()!.currentScaleValue = this.isPresenting() ? 'page-fit' : 'auto';
    if (this.isPresenting()) this.container().nativeElement.focus();
  }

  protected turnPage(direction: 1 | -1): void {
    // Outside the full screen the call has no effect, and the pages are scrolled as usual.
    if (!this.isPresenting()) return;
    if (direction > 0) this.viewer()!.nextPage();
    else this.viewer()!.previousPage();
  }

  protected async download(): Promise<void> {
    // The bytes come from the opened document, without a second request for its address.
    const data = await this.viewer()!.pdfDocument!.getData();
    await this.downloads.downloadFile({
      file: new Blob([data as Uint8Array<ArrayBuffer>], { type: 'application/pdf' }),
      fileName: this.name(),
      appName: currentValue(this.appCore.getAppName()) ?? '',
    });
  }

  private read(url: string, signal: AbortSignal): Promise<ArrayBuffer> {
    // An abort unsubscribes and so cancels the request. As no value has come by then,
    // firstValueFrom rejects, and open() ends in its catch, where fail() stays silent.
    return firstValueFrom(
      this.http
        .get(url, { ...inBackground(), responseType: 'arraybuffer' })
        .pipe(takeUntil(fromEvent(signal, 'abort'))),
    );
  }
}
