/*
 * Checks which addresses are given a size, with `media.test` as the host that can resize.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { EnvironmentService } from '@core/services/environment.service';
import { ImageService } from './image.service';

// Only what follows the literal `?` is replaced, so `%23` and `%3F` stay escaped. The height
// defaults to the width: 48 becomes `48x48`.
it.each([
  ['https://media.test/a%23b%3F.png?x=1', 'https://media.test/a%23b%3F.png?d=48x48'],
  ['https://other.test/a.png?x=1', 'https://other.test/a.png?x=1'],
  ['data:image/svg+xml,<svg/>', ''],
  ['', ''],
])('asks for %s in the needed size as %s', (url, resized) => {
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: EnvironmentService, useValue: { OV_MEDIA_URL: 'media.test' } },
    ],
  });

  expect(TestBed.inject(ImageService).applyDimensions(url, 48)).toBe(resized);
});
