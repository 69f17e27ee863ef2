import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { UploadService, VideoUploadEvent } from './upload.service';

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
    this.status = ranges.length === 2 ? 503 : 200;
    this.upload.onprogress?.call(
      this as unknown as XMLHttpRequest,
      { loaded: size, total: size } as ProgressEvent,
    );
    queueMicrotask(() => this.onload?.());
  }
}

it('sends a video in chunks, and those again that the storage could not take', async () => {
  vi.useFakeTimers();
  vi.stubGlobal('XMLHttpRequest', StorageRequest);
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  const http = TestBed.inject(HttpTestingController);
  const content = new Blob([new Uint8Array(SIZE)]);
  const file = Object.assign(new File([content], 'talk.mp4', { type: 'video/mp4' }), {
    stream: () =>
      new ReadableStream({
        start(reader) {
          reader.enqueue(content);
          reader.close();
        },
      }),
  });

  const events: VideoUploadEvent[] = [];
  TestBed.inject(UploadService)
    .video('demo', file)
    .subscribe((event) => events.push(event));
  const registration = await vi.waitFor(() => http.expectOne('/api/apps/demo/videos/'));
  expect(registration.request.body).toEqual({ title: 'talk.mp4' });
  registration.flush({ id: 7, upload_url: 'https://storage.test/7' });
  await vi.waitFor(() => expect(events.at(-1)).toEqual({ name: 'success', id: 7 }), { timeout: 5000 });

  expect(ranges).toEqual([
    `bytes 0-31457279/${SIZE}`,
    `bytes 31457280-62914559/${SIZE}`,
    `bytes 31457280-62914559/${SIZE}`,
    `bytes 62914560-${SIZE - 1}/${SIZE}`,
  ]);
  expect(events[0].name).toBe('start');
  expect(events.at(-2)).toEqual({ name: 'progress', progress: 100 });
  vi.useRealTimers();
  vi.unstubAllGlobals();
});
