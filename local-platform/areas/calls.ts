/*
 * Arranges calls by publishing events to the private channels of the two people involved. An
 * invitation stores caller and callee in data.videoCalls, and the accept and decline routes find
 * the pair there by its id. Calls stay in that array after they are answered. Blocks are kept
 * separately in data.blockedCallers and take effect at the next invitation.
 */
import { find, forbidden, nextId } from '../api.ts';
import type { Call, Platform } from '../api.ts';
import { escape, htmlPage } from '../assets/html.ts';
import { privateChannel } from '../logins.ts';
import type { VideoCall } from '../seed/chats.ts';

/** Video calls between two people, and a page in place of the video service's. */
export function calls({ app, data, publish, server, url }: Platform): void {
  const person = (id: number) => find(data.people, id);
  // A call can be found by its caller or its callee, which is why either of them may decline it.
  const asked = ({ me, params }: Call<unknown>) =>
    find(
      data.videoCalls.filter(({ caller, callee }) => [caller, callee].includes(me.id)),
      params['id'],
    );
  /** Each side hears the name of the other. */
  const decline = (appName: string, { caller, callee }: VideoCall, cancelled_by: number) => {
    // If person 1 calls person 2 and 2 declines, 1 gets the name of 2 and 2 gets the name of 1.
    // Both events carry 2 as cancelled_by.
    for (const [hearer, other] of [
      [caller, callee],
      [callee, caller],
    ]) {
      const { first_name } = person(other);
      publish(privateChannel(appName, hearer), 'video_call_declined', { cancelled_by, first_name });
    }
  };

  app.post('/peoples/:id/invite-to-call/', ({ app: settings, me, params }) => {
    const callee = find(data.people, params['id']);
    // The app must have calls switched on and the callee must accept them; either one missing
    // refuses the invitation before a call is stored.
    if (!settings.enable_delegate_video_calls || !callee.accepts_video_calls) throw forbidden();
    const call = { id: nextId(data.videoCalls), caller: me.id, callee: callee.id };
    data.videoCalls.push(call);
    const address = `${url}/api/apps/${settings.url_name}/video-calls/${call.id}`;
    const invite = {
      first_name: me.first_name,
      last_name: me.last_name,
      profile_picture: me.app_picture,
      accept_call_endpoint: `${address}/accept/`,
      decline_call_endpoint: `${address}/decline/`,
      video_call_link: `${url}/pages/video-call/${call.id}`,
    };
    // A blocked caller gets the same kind of event as after a real decline, while the callee hears
    // nothing. The response is the usual invite in both cases.
    if (data.blockedCallers.some((block) => block.caller === me.id && block.callee === callee.id)) {
      const answer = { cancelled_by: callee.id, first_name: callee.first_name };
      publish(privateChannel(settings.url_name, me.id), 'video_call_declined', answer);
    } else {
      publish(privateChannel(settings.url_name, callee.id), 'invite_to_video_call', invite);
    }
    return invite;
  });

  app.post('/video-calls/:id/accept/', (request) => {
    const { id, caller } = asked(request);
    publish(privateChannel(request.app.url_name, caller), 'video_call_accepted', { id });
  });

  app.post<{ block_user: boolean }>('/video-calls/:id/decline/', (request) => {
    const call = asked(request);
    // A block works in one direction: a callee who blocks a caller can still call that person.
    if (request.body.block_user) data.blockedCallers.push({ caller: call.caller, callee: request.me.id });
    decline(request.app.url_name, call, request.me.id);
  });

  server.get<{ Params: { id: string } }>('/pages/video-call/:id', ({ params }, reply) => {
    const { caller, callee } = find(data.videoCalls, params.id);
    // The names go straight into markup, so they are escaped first.
    const names = [caller, callee].map((id) => escape(person(id).first_name)).join(' and ');
    return reply.type('text/html').send(htmlPage('Video call', `<p>${names} would see each other here.</p>`));
  });
}
