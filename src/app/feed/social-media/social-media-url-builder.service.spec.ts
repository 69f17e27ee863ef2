/*
 * Checks the addresses that the service builds: the size limit of the Facebook frame and the
 * encoding of names in queries.
 */
import { DOCUMENT, Injector } from '@angular/core';
import { EnvironmentService } from '@core/services/environment.service';
import { environment } from '@core/startup/environment';
import { SocialMediaUrlBuilderService } from './social-media-url-builder.service';

describe('SocialMediaUrlBuilderService', () => {
  // The service injects just these two things, so a plain injector will do. The document has only
  // a body size and no defaultView, so open would do nothing here.
  const urls = Injector.create({
    providers: [
      SocialMediaUrlBuilderService,
      { provide: EnvironmentService, useValue: environment },
      { provide: DOCUMENT, useValue: { body: { clientWidth: 360, clientHeight: 640 } } },
    ],
  }).get(SocialMediaUrlBuilderService);

  it('fits the Facebook frame into the page, at 500 pixels at most', () => {
    // The width of 360 is under the limit and stays, while the height of 640 is cut to 500.
    expect(urls.getFacebookIframeConfig('summit')).toEqual({
      width: 360,
      height: 500,
      url:
        'https://www.facebook.com/plugins/page.php?href=https%3A%2F%2Fwww.facebook.com%2Fsummit%2F' +
        '&tabs=timeline&small_header=false&width=360&height=500&adapt_container_width=true' +
        '&hide_cover=false&show_facepile=false&appId',
    });
  });

  it('lets no name add to a query', () => {
    // Unencoded, the & would begin a parameter of its own and the # would end the query.
    const name = 'a&autoplay=1#';
    expect(new URL(urls.getYoutubeIframeUrl(name)).searchParams.get('list')).toBe(name);
    expect(new URL(urls.getSnapchatImageUrl(name)).searchParams.get('username')).toBe(name);
  });
});
