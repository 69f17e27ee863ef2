/*
 * Describes live streams, issues playback tokens and serves the film as HLS playlists. A client
 * first asks for tokens for a playback id, which are stored in data.playbackTokens; the playlist
 * route then looks for that same pair of id and token. Videos and completed streams get the whole
 * recording, while a running stream gets a short window that moves with the clock.
 */
import { readFile } from 'node:fs/promises';
import { find, notFound } from '../api.ts';
import type { Platform } from '../api.ts';
import { secret } from '../logins.ts';
import type { PlatformData } from '../seed/index.ts';
import type { LiveStream } from '../seed/videos.ts';
import { sendRange } from '../send-range.ts';

/** Ten minutes of a boat in the harbour, in pieces of ten seconds. Every video and stream shows it. */
const FILM = new URL('../assets/harbour.mp4', import.meta.url);
const PLAYLIST = new URL('../assets/harbour.m3u8', import.meta.url);
const PIECE = 10_000;

/** A live stream as the API tells of it. */
export function readLiveStream(data: PlatformData, { playback_id: _, ...stream }: LiveStream) {
  // The link is stored on the session, so it has to be searched for from there; a stream without a
  // session gets null.
  const session = data.sessions.find(({ livestream }) => livestream === stream.id);
  return { ...stream, agenda_session: session ? { id: session.id } : null };
}

export function video({ app, server, data }: Platform): void {
  const tokens = (playbackId: string) => {
    const issued = {
      playback_id: playbackId,
      playback_token: secret(),
      thumbnail_token: secret(),
      storyboard_token: secret(),
    };
    // Each request adds a new set, and earlier ones stay valid.
    data.playbackTokens.push(issued);
    return issued;
  };

  app.get('/videos/:id/playback-ids/', ({ me: _, params }) =>
    find(data.videos, params['id']).playback_ids.map((playback_id) => ({ playback_id })),
  );
  app.get('/videos/:id/playback-ids/:playback/get-playback-tokens/', ({ me: _, params }) => {
    const playbackId = params['playback'];
    // The playback id must belong to the video in the path, or tokens could be had for any id.
    if (!find(data.videos, params['id']).playback_ids.includes(playbackId)) throw notFound();
    return tokens(playbackId);
  });
  app.get('/live-streams/', () => data.liveStreams.map((stream) => readLiveStream(data, stream)));
  app.get('/live-streams/:id/', ({ id }) => readLiveStream(data, find(data.liveStreams, id())));
  app.get('/modules/:id/livestream/', ({ id }) => find(data.liveStreamModules, id(), 'module'));
  app.get('/live-streams/:id/get-playback-tokens/', ({ me: _, params }) =>
    tokens(find(data.liveStreams, params['id']).playback_id),
  );

  server.get<{ Params: { id: string }; Querystring: { token?: string } }>(
    '/streams/:id.m3u8',
    async ({ params: { id }, query: { token } }, reply) => {
      // A token opens only the playback id it was issued for.
      if (!data.playbackTokens.some((known) => known.playback_id === id && known.playback_token === token)) {
        return reply.code(403).send();
      }
      const recording = await readFile(PLAYLIST, 'utf8');
      const stream = data.liveStreams.find(({ playback_id }) => playback_id === id);
      // The hosted service answers so as long as nothing is sent.
      if (stream?.status === 'idle' && !stream.complete) return reply.code(412).send();
      // A live playlist changes every ten seconds, so a stored copy would soon stall the player.
      reply.type('application/vnd.apple.mpegurl').header('Cache-Control', 'no-store');
      return stream && !stream.complete ? livePlaylist(recording) : recording;
    },
  );
  server.get('/streams/harbour.mp4', async (request, reply) =>
    sendRange(request, reply.type('video/mp4'), await readFile(FILM)),
  );
}

/** The last minute of a broadcast that shows the film over and over. */
function livePlaylist(recording: string): string {
  // The lookahead splits before each #EXTINF without removing it, so a piece keeps its duration
  // and address together. The end marker has to go, or players would take the broadcast as
  // finished.
  const [head, ...pieces] = recording
    .replace('#EXT-X-ENDLIST', '')
    .trim()
    .split(/(?=#EXTINF)/);
  // Pieces are numbered by the clock, so all viewers see the same moment and no state is needed
  // between requests.
  const last = Math.floor(Date.now() / PIECE);
  const shown = Array.from({ length: 6 }, (_, index) => last - 5 + index);
  // Counts the restarts that have already left the window. With 60 pieces and a window of 117 to
  // 122 this is 1, and piece 120 carries the next discontinuity mark; once 120 comes first, this
  // is 2.
  const rounds = Math.floor(shown[0] / pieces.length);
  return [
    head
      .replace(/#EXT-X-PLAYLIST-TYPE.*\n/, '')
      .replace(/(SEQUENCE:)0/, `$1${shown[0]}\n#EXT-X-DISCONTINUITY-SEQUENCE:${rounds}`),
    ...shown.map((number, index) => {
      const piece = pieces[number % pieces.length].trimEnd();
      // The first piece shown gets no mark, because rounds already counts its restart.
      const startsAgain = index > 0 && number % pieces.length === 0;
      return `${startsAgain ? '#EXT-X-DISCONTINUITY\n' : ''}${piece}\n`;
    }),
  ].join('');
}
