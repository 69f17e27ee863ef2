/*
 * Serves tweets of a module's account or hashtags in pages, and answers for outside network
 * addresses with a drawing or a page that prints the address. Both tweet routes hand tweetPage a
 * test that looks the module up again for each tweet, and tweetPage cuts the page by the ids in
 * the query.
 */
import { find } from '../api.ts';
import type { Call, Platform } from '../api.ts';
import { drawings } from '../assets/drawings.ts';
import { escape, htmlPage } from '../assets/html.ts';
import type { Tweet } from '../seed/social-media.ts';

const TWEETS_PER_PAGE = 20;

/** The event's accounts, and stand-ins for the networks' own sites. */
export function socialMedia({ app, server, data }: Platform): void {
  const moduleOf = ({ params }: Call) => find(data.socialMediaModules, params['id']);
  const tweetPage = ({ query }: Call, isWanted: (tweet: Tweet) => boolean) => {
    const newest = Number(query.get('max_id') ?? Infinity);
    const known = Number(query.get('since_id') ?? 0);
    const wanted = data.tweets.filter(isWanted);
    // The upper bound is inclusive and the lower one exclusive, so a client can pass back the ids
    // it was given.
    const statuses = wanted.filter(({ id }) => id <= newest && id > known).slice(0, TWEETS_PER_PAGE);
    // This gives the next page's start only while tweets are stored newest first. With ids 45 down
    // to 1, the first page holds 45 to 26 and max_id is 25; an empty page gives null.
    const older = wanted.find(({ id }) => id < (statuses.at(-1)?.id ?? 0));
    return { statuses, max_id: older?.id ?? null, since_id: statuses[0]?.id ?? null };
  };

  app.get('/modules/:id/socialmedia/', moduleOf);
  app.get('/modules/:id/socialmedia/username-tweets/', (call) =>
    tweetPage(call, ({ user }) => user.screen_name === moduleOf(call).twitter_username),
  );
  app.get('/modules/:id/socialmedia/hashtag-tweets/', (call) =>
    tweetPage(call, ({ full_text }) =>
      moduleOf(call).twitter_hashtags.some((tag) => full_text.includes(tag)),
    ),
  );

  server.get('/networks/snapcode/*', (_, reply) =>
    reply.type('image/svg+xml').send(drawings['logos']('Harbour Summit')),
  );
  server.get<{ Params: { site: string } }>('/networks/:site/*', ({ params: { site }, url }, reply) => {
    // The url still holds the query string, so that is shown too.
    const address = decodeURIComponent(url.replace(`/networks/${site}`, ''));
    const body = `<p>The network would show this page here:</p><p style="overflow-wrap: anywhere">${escape(address)}</p>`;
    return reply.type('text/html').send(htmlPage(site, body));
  });
}
