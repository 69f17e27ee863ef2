import { find } from '../api.ts';
import type { Platform } from '../api.ts';
import { escape, htmlPage } from '../assets/html.ts';
import { secret } from '../logins.ts';

/** The login page of another company: one button for each account, and back to the app with a token. */
export function identityProvider({ server, data }: Platform): void {
  server.get<{ Querystring: { app: string } }>('/identity-provider/', ({ query }, reply) => {
    const app = find(data.apps, query.app, 'url_name');
    const buttons = data.accounts.map(
      ({ person, email }) => `<button name="person" value="${person}">${escape(email)}</button>`,
    );
    const form = `<p>Log in to ${escape(app.name)} as</p>
      <form method="post"><input type="hidden" name="app" value="${escape(app.url_name)}">${buttons.join('')}</form>`;
    return reply.type('text/html').send(htmlPage('Harbour ID', form));
  });

  server.post<{ Body: { app: string; person: string } }>('/identity-provider/', ({ body }, reply) => {
    const app = find(data.apps, body.app, 'url_name');
    const { person } = find(data.accounts, body.person, 'person');
    const token = secret();
    data.linkTokens.push({ token, person, purpose: 'sso', app: app.url_name });
    // The in-app browser of phones looks for `token`.
    return reply.redirect(`/${app.url_name}?sso_token=${token}&token=${token}`, 303);
  });
}
