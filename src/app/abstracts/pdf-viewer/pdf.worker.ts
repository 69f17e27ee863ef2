// Takes documents apart, away from the page's own thread.
import './pdf-polyfills';
import 'pdfjs-dist/legacy/build/pdf.worker.mjs';
