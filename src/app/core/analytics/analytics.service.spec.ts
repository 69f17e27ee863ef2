/*
 * Checks the trail that the analytics service puts before each reported item, and the removal of
 * secrets from addresses. The first suite feeds real options through the real service and reads
 * the categories off the data stream; only the store is mocked.
 */
import { TestBed } from '@angular/core/testing';
import { provideMockStore } from '@ngrx/store/testing';
import { AuthenticationSelectors } from '@core/login/store/authentication.reducer';
import { selectAppName } from '@core/store/app-core.reducer';
import { AnalyticsDataStreamService } from './analytics-data-stream.service';
import { AnalyticsOptionsService } from './analytics-options.service';
import { AnalyticsService } from './analytics.service';
import { withoutSecrets } from './without-secrets';

describe('AnalyticsService', () => {
  it('names the way to what is looked at, which clicks never lengthen', () => {
    TestBed.configureTestingModule({
      providers: [
        provideMockStore({
          selectors: [
            { selector: selectAppName, value: 'expo' },
            { selector: AuthenticationSelectors.selectUser, value: { username: 'ann', valid_email: true } },
          ],
        }),
      ],
    });
    const analytics = TestBed.inject(AnalyticsService);
    const options = TestBed.inject(AnalyticsOptionsService);
    const categories: string[] = [];
    // Subscribes before the first emit, because a later subscriber would get the latest record
    // only.
    TestBed.inject(AnalyticsDataStreamService).event$.subscribe(({ category }) => categories.push(category));

    analytics.setItemsFromNavigation({ appName: 'expo', moduleId: '12' });
    analytics.emit(options.viewPage('session', 55));
    analytics.emit(options.viewPage('session', 0));
    analytics.emit(options.clickItem('people_list_item', 7));
    analytics.emit(options.clickItem('banner_ad'));

    // The app stands here twice: emit() puts it in front, and the trail from the navigation starts
    // with it too.
    const here = 'user(ann).app(expo).app(expo).module(12)';
    // The second session replaces the first, as both have the same key. Its 0 survives because it
    // is the text '0' by then. The banner has no id, so it adds nothing.
    expect(categories).toEqual([
      `${here}.session(55)`,
      `${here}.session(0)`,
      `${here}.session(0).people_list_item(7)`,
      `${here}.session(0)`,
    ]);
  });
});

describe('withoutSecrets', () => {
  // Names of parameters stay and their values go. The last case shows that addresses inside other
  // text are handled too.
  it.each([
    ['/demo/modules/1/agenda?view=grid&sso_token=abc#top', '/demo/modules/1/agenda?view=grid&sso_token=#top'],
    ['/demo/reset?uid=1&token=2', '/demo/reset?uid=&token='],
    ['/demo/verify/secret', '/demo/verify/'],
    [
      '{"url":"https://event.example/demo/verify/secret?a=1"}',
      '{"url":"https://event.example/demo/verify/?a=1"}',
    ],
  ])('%s', (url, seen) => {
    expect(withoutSecrets(url)).toBe(seen);
  });
});
