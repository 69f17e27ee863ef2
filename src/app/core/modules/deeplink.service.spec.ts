/*
 * Checks where DeeplinkService leads for links of different shapes, and what it records on the
 * way. Each row runs with 'demo' as the open app in a mock store, answers the target's settings
 * request by hand, and then compares the address, the portal config and the container app.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideMockStore } from '@ngrx/store/testing';
import { PortalService } from '@core/portals/portal.service';
import { ContainerService } from '@core/services/container.service';
import { selectAppSettings } from '@core/store/app-core.reducer';
import { AppSettings } from '@core/store/app-settings.models';
import { DeeplinkService } from './deeplink.service';

/**
 * Expected when a link leads from the open app 'demo' to 'expo': the app that is left becomes the
 * portal.
 */
const toExpo = { target: 'expo', portal: 'demo', portal_name: 'Demo' };

describe('DeeplinkService', () => {
  beforeEach(() => localStorage.clear());

  // Rows without portal or container expect undefined there, so they also check that nothing was
  // recorded. In the row with two actions open-module wins although open-map stands earlier in the
  // link, because the order of the service's table decides. The id with '../' has to stay one
  // encoded segment and must not climb to another page.
  it.each([
    { link: 'https://a.example/open-session?targetAppUrl=demo&id=5', target: 'demo', url: '/demo/session/5' },
    {
      link: 'x://open-poll?id=7&targetAppUrl=expo',
      target: 'expo',
      url: '/expo/live-polling/7',
      portal: toExpo,
    },
    { link: '?targetAppUrl=demo&id=3&also=open-map&do=open-module', target: 'demo', url: '/demo/modules/3' },
    {
      link: 'open-map?targetAppUrl=demo&id=../user%2Faccount',
      target: 'demo',
      url: '/demo/map/..%2Fuser%2Faccount',
    },
    { link: 'open-map?targetAppUrl=app&id=1', target: 'app', url: '/app/map/1', container: 'app' },
    { link: 'open-map?targetAppUrl=demo', target: 'demo', url: '/demo' },
  ])('$link leads to $url', async ({ link, target, url, portal, container }) => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideRouter([{ path: '**', children: [] }]),
        provideMockStore({
          selectors: [
            { selector: selectAppSettings, value: { url_name: 'demo', name: 'Demo' } as AppSettings },
          ],
        }),
      ],
    });
    TestBed.inject(DeeplinkService).handle(link);
    TestBed.inject(HttpTestingController).expectOne(`/api/apps/${target}/`).flush({ url_name: target });

    // Navigation finishes asynchronously, hence the wait. The portal and the container app are set
    // before it starts, so they can be read straight afterwards.
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe(url));
    expect(TestBed.inject(PortalService).getPortalConfigForApp(target)).toEqual(portal);
    expect(TestBed.inject(ContainerService).getApp()).toBe(container);
  });
});
