/*
 * Lists the apps of a portal module and takes a person from the portal into one of them.
 * Authorising goes from the listed entry to the app it relates to, checks that app's privacy, and
 * opens a login there for the same person. The new token travels in a response header, and the
 * body stays empty.
 */
import { find, forbidden, unauthorised } from '../api.ts';
import type { Call, Platform } from '../api.ts';
import { htmlPage } from '../assets/html.ts';
import { openLogin, secret } from '../logins.ts';

export function portals({ app, server, data }: Platform): void {
  const listed = (call: Call) => data.portalApps.filter(({ module }) => module === call.id('module'));

  app.get('/modules/:module/portal/', (call) => ({ id: find(data.modules, call.id('module')).id }));
  app.get('/modules/:module/portal/apps/', listed);
  app.get('/modules/:module/portal/apps/:id/', (call) => find(listed(call), call.id()));

  app.post('/modules/:module/portal/apps/:id/authorize/', (call) => {
    const target = find(data.apps, find(listed(call), call.id()).related_app, 'url_name');
    const { login, reply } = call;
    if (!login) {
      // A visitor without a login may enter a public app, but receives no token.
      if (target.privacy !== 'public') throw unauthorised();
      return {};
    }
    if (target.privacy === 'secure' && !call.me.is_staff) throw forbidden();
    const handedOver = openLogin(data, target, login.person, login.second_factor);
    // The first portal is carried along: going from A to B and on to C leaves A as the portal.
    handedOver.portal = login.portal ?? login.app;
    reply.header('Authorization', `Token ${handedOver.token}`);
    if (login.second_factor) reply.header('OTPSignature', secret());
    return {};
  });

  server.get('/pages/registration', (_, reply) =>
    reply
      .type('text/html')
      .send(htmlPage('Registration', '<p>Your contact at the harbour will sign you up.</p>')),
  );
}
