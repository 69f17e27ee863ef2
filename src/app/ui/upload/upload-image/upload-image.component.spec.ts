/*
 * Drives the upload component through its file input and follows the requests that result: asking
 * for an upload address, sending the form to the storage, registering the image. The API calls are
 * answered by Angular's HTTP testing controller, the storage by a stubbed XMLHttpRequest. The
 * outputs are collected in heard, in the order in which they fire.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';
import { DialogService } from '@core/dialogs/dialog.service';
import { UploadImageComponent } from './upload-image.component';

const stored: FormData[] = [];

/** The storage, which takes every file. */
class StorageRequest extends EventTarget {
  /**
   * Lets listeners for upload progress be attached, though no progress is ever reported.
   */
  readonly upload = new EventTarget();
  readonly status = 200;
  open(): void {}
  setRequestHeader(): void {}
  getAllResponseHeaders = () => '';

  send(form: FormData): void {
    stored.push(form);
    // The load event fires within send, so the upload has moved on by the time flush returns and
    // the test needs no waiting.
    this.dispatchEvent(new ProgressEvent('load'));
  }
}

describe('UploadImageComponent', () => {
  // Completes at once, as if the user closed the message immediately, which ends the refused
  // attempt.
  const showError = vi.fn(() => of({}));
  let fixture: ComponentFixture<UploadImageComponent>;
  let http: HttpTestingController;
  let heard: unknown[];

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService(),
        { provide: DialogService, useValue: { showError } },
      ],
    });
    http = TestBed.inject(HttpTestingController);
    fixture = TestBed.createComponent(UploadImageComponent);
    fixture.componentRef.setInput('appUrl', 'demo');
    fixture.componentRef.setInput('maxFileSizeMegaBytes', 1);
    fixture.detectChanges();

    heard = [];
    const { startUpload, imageUrl, error } = fixture.componentInstance;
    startUpload.subscribe(() => heard.push('start'));
    imageUrl.subscribe((url) => heard.push(url));
    error.subscribe(() => heard.push('error'));
  });

  function choose(file: File): void {
    const input: HTMLInputElement = fixture.nativeElement.querySelector('input');
    // A page can't put files of its own making into an input by plain assignment of an array, so
    // an own property hides the native one. It is configurable because a test may choose twice.
    Object.defineProperty(input, 'files', { value: [file], configurable: true });
    input.dispatchEvent(new Event('change'));
  }

  it('sends a picture to the storage and registers it, under a name of its own', () => {
    vi.stubGlobal('XMLHttpRequest', StorageRequest);
    onTestFinished(() => void vi.unstubAllGlobals());
    const file = new File(['picture'], 'my image.png', { type: 'image/png' });
    choose(file);

    const form = http.expectOne('/api/apps/demo/get-upload-url/');
    const { filename } = form.request.body;
    // Thirty-six characters of an id come before the original name, whose space is encoded as %20.
    // Two pictures with the same name thus don't collide.
    expect(filename).toMatch(/^[\w-]{36}-my%20image\.png$/);
    form.flush({ url: 'https://storage.test/', fields: { policy: 'p', key: 'k' } });

    // Comparing the entries as a list checks their order too: the fields from the server come
    // first, the file last.
    expect([...stored[0].entries()]).toEqual([
      ['policy', 'p'],
      ['key', 'k'],
      ['file', file],
    ]);

    const registration = http.expectOne('/api/apps/demo/images/from-temp-url/');
    // The address is put together from the storage's url, the temp folder and the same filename
    // that was asked for.
    expect(registration.request.body).toEqual({
      app: 'demo',
      url: `https://storage.test/temp/${filename}`,
      name: 'unused',
    });
    registration.flush({ app_image: { image_url: 'https://media.test/1.png' } });

    expect(heard).toEqual(['start', 'https://media.test/1.png']);
  });

  it('refuses a picture above the limit, and takes the next one', () => {
    // One byte more than the limit of 1 MB, which is 1,048,576 bytes. The picture below has
    // exactly that size and must pass.
    choose(new File([new Uint8Array(1_048_577)], 'large.png'));

    expect(heard).toEqual(['start', 'error']);
    expect(showError).toHaveBeenCalledWith({
      message: 'IMAGE_UPLOAD_MAX_SIZE',
      translateParams: { maxSize: '1MB' },
    });

    choose(new File([new Uint8Array(1_048_576)], 'fitting.png'));
    http.expectOne('/api/apps/demo/get-upload-url/');
  });
});
