/*
 * Tells what comes next in an agenda, gives out what is needed to join calls, meetings and
 * networking rooms, and serves the plain pages for them. The joining routes make new secrets for
 * each request and do not store them. The pages are built once, when the routes are registered,
 * and the link to a video call leads to one of them.
 */
import { notFound } from '../api.ts';
import type { Call, Platform } from '../api.ts';
import { escape, htmlPage } from '../assets/html.ts';
import { secret } from '../logins.ts';
import type { Session } from '../seed/agenda.ts';
import { between } from './agenda.ts';
import { schedule } from './scheduled-items.ts';

/** What sessions bring besides their records: calls, meetings of other services, and what comes next. */
export function sessions({ app, server, data, url }: Platform): void {
  app.get('/modules/:module/agenda/sessions/whats-next/', (call) => {
    // Reduces a session to what both lists below show, with its location ids replaced by named
    // records.
    const place = (session: Session) => ({
      id: session.id,
      agenda: session.agenda,
      title: session.title,
      image_url: session.tile_image,
      location: data.locations
        .filter(({ id }) => session.location.includes(id))
        .map(({ location_name }) => ({ location_name, is_active: true })),
    });
    // A visitor without a login has no schedule, so the list is empty and all upcoming sessions
    // land among the others.
    const scheduled = call.person ? between(call, schedule(call)) : [];
    // Leaves out what is already scheduled, so that no session appears twice. The scheduled part
    // spans the whole app, while this one keeps to the module in the path.
    const others = between(call, data.sessions).filter(
      ({ id, agenda }) =>
        agenda === Number(call.params['module']) && !scheduled.some(({ session }) => session?.id === id),
    );
    // A scheduled item without a session is a meeting, and it carries no session key.
    return {
      scheduled_items: scheduled.map(({ start, end, title, session }) => ({
        type: session ? 'personal_agenda' : 'meeting',
        start,
        end,
        title,
        ...(session && { session: place(session) }),
      })),
      sessions: others.map((session) => ({
        type: 'session',
        start: session.start,
        end: session.end,
        session: place(session),
      })),
    };
  });

  // Encoding the token keeps characters such as + and & from changing the meaning of the query.
  app.post('/video-calls/:id/join/', ({ me: _, params }) => ({
    video_call_link: `${url}/pages/call/${params['id']}?token=${encodeURIComponent(secret())}`,
  }));

  // The key decides which field of the sessions is searched, so a meeting's id does not open a
  // webinar. An id that no session carries is not found.
  const zoom = (key: 'zoom_meeting' | 'zoom_webinar') => (call: Call) => {
    const id = call.id();
    if (!call.me || !data.sessions.some((session) => session[key] === id)) throw notFound();
    return { id, passcode: secret(), sdkkey: 'local', apikey: 'local' };
  };
  app.get('/zoom/meetings/:id/', zoom('zoom_meeting'));
  app.get('/zoom/webinars/:id/', zoom('zoom_webinar'));
  app.post('/zoom/signature/', ({ me: _ }) => ({ signature: secret(), ov_jwt_token: secret() }));

  app.get('/mingla/rooms/', () => data.networkingRooms);
  app.get('/mingla/rooms/:id/get-invite-token/', ({ me: _, params }) => ({
    host: `${url}/pages/networking/`,
    tenant_id: 'harbour',
    room_id: params['id'],
    token: secret(),
  }));

  // The text is escaped here, whereas the Zoom page below goes to htmlPage directly because it is
  // markup itself.
  const room = (title: string, text: string) => htmlPage(title, `<p>${escape(text)}</p>`);
  // ZOOM_CLIENT is declared further down, which works because this line runs only when sessions is
  // called, after the module has loaded.
  const rooms: Record<string, string> = {
    '/pages/call/:id': room('Video call', 'You are the first one here.'),
    '/pages/breakouts/:token/setup/authenticate': room('Breakout room', 'Choose a table to sit down at.'),
    '/pages/networking/:tenant/room/:id/redeem/:token': room('Networking room', 'Say hello to somebody.'),
    '/pages/zoom/': htmlPage('Zoom meeting', ZOOM_CLIENT),
  };
  // The page does not depend on the parameters in its path, so any id or token shows the same one.
  for (const [path, page] of Object.entries(rooms)) {
    server.get(path, (_, reply) => reply.type('text/html').send(page));
  }
}

/** Says who joins what, and asks for a new signature on request. */
const ZOOM_CLIENT = `
  <p id="status">Connecting…</p>
  <button id="renew">Renew the signature</button>
  <script>
    const say = (zoomResponseAction) => parent.postMessage({ zoomResponseAction }, location.origin);
    addEventListener('message', ({ data, origin }) => {
      if (origin !== location.origin || !data.meetingNumber) return;
      document.getElementById('status').textContent = data.userName + ' is in meeting ' + data.meetingNumber + '.';
      say(1);
    });
    document.getElementById('renew').onclick = () => say(0);
  </script>`;
