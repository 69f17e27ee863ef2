import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { UploadService, VideoUploadEvent } from './upload.service';

/**
 * 73400320 bytes, which makes two full chunks of 31457280 and a last one of 10485760.
 */
const SIZE = 70 * 1024 * 1024;
const ranges: string[] = [];

/** Refuses the second of the chunks that it is sent. */
class StorageRequest {
  readonly upload: Partial<XMLHttpRequestUpload> = {};
  status = 0;
  onload?: () => void;
  open(): void {}
  getAllResponseHeaders = () => '';

  setRequestHeader(name: string, value: string): void {
    if (name === 'Content-Range') ranges.push(value);
  }

  send({ size }: Blob): void {
    // The range header is set before the body is sent, so the list already counts this request.
    // The second send gets 503; its repeat finds three ranges and gets 200.
    this.status = ranges.length === 2 ? 503 : 200;
    this.upload.onprogress?.call(
      this as unknown as XMLHttpRequest,
      { loaded: size, total: size } as ProgressEvent,
    );
    // Answers only after send has returned, as a real request would.
    queueMicrotask(() => this.onload?.());
  }
}

/** What a video holds, without the bytes. */
function createContent(size: number): Pick<Blob, 'size' | 'slice'> {
  // Slices carry sizes alone, so no 70 MB are allocated. The last chunk is cut at the end: asked
  // for 62914560 to 94371840, it gets 73400320 - 62914560 = 10485760.
  return { size, slice: (from = 0, to = size) => createContent(Math.min(to, size) - from) as Blob };
}

it('sends a video in chunks, and those again that the storage could not take', async () => {
  vi.useFakeTimers();
  vi.stubGlobal('XMLHttpRequest', StorageRequest);
  onTestFinished(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });
  TestBed.configureTestingModule({
    providers: [provideHttpClient(), provideHttpClientTesting(), provideTranslateService()],
  });
  const http = TestBed.inject(HttpTestingController);
  const file = Object.defineProperties(new File([], 'talk.mp4', { type: 'video/mp4' }), {
    size: { value: SIZE },
    stream: {
      value: () =>
        new ReadableStream({
          start(reader) {
            reader.enqueue(createContent(SIZE));
            reader.close();
          },
        }),
    },
  });

  const events: VideoUploadEvent[] = [];
  TestBed.inject(UploadService)
    .video('demo', file)
    .subscribe((event) => events.push(event));
  // The upload library is imported on demand, so the request appears only after a while; expectOne
  // throws until then and is tried again.
  const registration = await vi.waitFor(() => http.expectOne('/api/apps/demo/videos/'), { timeout: 4000 });
  expect(registration.request.body).toEqual({ title: 'talk.mp4' });
  registration.flush({ id: 7, upload_url: 'https://storage.test/7' });
  // What the storage refuses is sent again after a pause.
  await vi.advanceTimersByTimeAsync(5000);

  expect(ranges).toEqual([
    `bytes 0-31457279/${SIZE}`,
    `bytes 31457280-62914559/${SIZE}`,
    `bytes 31457280-62914559/${SIZE}`,
    `bytes 62914560-${SIZE - 1}/${SIZE}`,
  ]);
  expect(events[0].name).toBe('start');
  expect(events.slice(-2)).toEqual([
    { name: 'progress', progress: 100 },
    { name: 'success', id: 7 },
  ]);
});
