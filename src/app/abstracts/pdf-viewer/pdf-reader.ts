import './pdf-polyfills';
// The viewer's file expects the library's to have run before it. "Legacy" also runs on phones that are a few years old.
import { AnnotationMode, getDocument, PDFWorker, TouchManager } from 'pdfjs-dist/legacy/build/pdf.mjs';
import { EventBus, LinkTarget, PDFLinkService, PDFViewer } from 'pdfjs-dist/legacy/web/pdf_viewer.mjs';

const ASSETS = new URL('assets/pdf/', document.baseURI).href;
/** While a gesture goes on, what is drawn is only stretched. */
const GESTURE_DRAWING_DELAY = 300;

export interface PdfReaderOptions {
  data: ArrayBuffer;
  worker: Worker;
  /** Scrolls, and holds nothing but one element of the class `pdfViewer`. */
  container: HTMLDivElement;
  /** Releases everything. */
  signal: AbortSignal;
  pageChange(page: number): void;
}

/** Shows the document in the container, and answers when its first page can be seen. */
export async function openPdf({
  data,
  worker,
  container,
  signal,
  pageChange,
}: PdfReaderOptions): Promise<PDFViewer> {
  const loading = getDocument({
    data,
    worker: PDFWorker.create({ port: worker }),
    cMapUrl: `${ASSETS}cmaps/`,
    iccUrl: `${ASSETS}iccs/`,
    standardFontDataUrl: `${ASSETS}standard_fonts/`,
    wasmUrl: `${ASSETS}wasm/`,
  });
  signal.addEventListener('abort', () => void loading.destroy());
  const pdf = await loading.promise;

  const eventBus = new EventBus();
  const linkService = new PDFLinkService({ eventBus, externalLinkTarget: LinkTarget.BLANK });
  const options = {
    container,
    eventBus,
    linkService,
    annotationMode: AnnotationMode.ENABLE,
    annotationEditorMode: -1,
    textLayerMode: 0,
    removePageBorders: true,
    abortSignal: signal,
  };
  const viewer = new PDFViewer(options);
  eventBus.on('pagesinit', () => {
    tellPageSizes(viewer);
    viewer.currentScaleValue = 'auto';
  });
  eventBus.on('pagesloaded', () => tellPageSizes(viewer));
  eventBus.on('pagechanging', () => pageChange(viewer.currentPageNumber));
  linkService.setViewer(viewer);
  linkService.setDocument(pdf);
  viewer.setDocument(pdf);
  signal.addEventListener('abort', () => viewer.setDocument(null!));

  await viewer.firstPagePromise;
  followSize(viewer, signal);
  zoomByGestures(viewer, signal);
  await new Promise<void>((resolve, reject) =>
    eventBus.on('pagerendered', ({ error }: { error: unknown }) => (error ? reject(error) : resolve())),
  );
  return viewer;
}

/** For browsers without CSS's `round()`, in which the library's own sizes count for nothing. */
function tellPageSizes(viewer: PDFViewer): void {
  for (let index = 0; index < viewer.pagesCount; index++) {
    const { div, viewport } = viewer.getPageView(index);
    div.style.setProperty('--page-width', `${viewport.width / viewport.scale}px`);
    div.style.setProperty('--page-height', `${viewport.height / viewport.scale}px`);
  }
}

/** Pages that were fitted to the container stay so. A zoom that somebody chose is left alone. */
function followSize(viewer: PDFViewer, signal: AbortSignal): void {
  const observer = new ResizeObserver(() => {
    const scale = viewer.currentScaleValue;
    if (Number.isNaN(Number(scale))) viewer.currentScaleValue = scale;
    viewer.update();
  });
  observer.observe(viewer.container, { box: 'border-box' });
  signal.addEventListener('abort', () => observer.disconnect());
}

function zoomByGestures(viewer: PDFViewer, signal: AbortSignal): void {
  const { container } = viewer;
  const zoom = (scaleFactor: number, x: number, y: number) => {
    // The viewer takes the container's offset for its place in the window.
    const { left, top } = container.getBoundingClientRect();
    const origin = [x - left + container.offsetLeft, y - top + container.offsetTop];
    viewer.updateScale({ scaleFactor, origin, drawingDelay: GESTURE_DRAWING_DELAY });
  };
  new TouchManager({
    container,
    signal,
    onPinching: ([x, y]: number[], before: number, now: number) => zoom(now / before, x, y),
  });
  // A pinch on a trackpad arrives as this, too.
  container.addEventListener(
    'wheel',
    (event) => {
      if (!event.ctrlKey) return;
      event.preventDefault();
      zoom(Math.exp(-Math.max(-25, Math.min(25, event.deltaY)) / 100), event.clientX, event.clientY);
    },
    { passive: false, signal },
  );
}
