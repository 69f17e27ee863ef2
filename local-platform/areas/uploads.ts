import { find, nextId, notFound } from '../api.ts';
import type { Platform } from '../api.ts';

/** Reads one part of a multipart form: the file, whichever name it came with. */
function fileOf(body: Buffer, contentType: string): { type: string; content: Buffer } | undefined {
  const boundary = /boundary="?([^";]+)/.exec(contentType)?.[1];
  const file = body.indexOf('name="file"');
  if (!boundary || file < 0) return undefined;
  const start = body.indexOf('\r\n\r\n', file) + 4;
  const headers = body.subarray(file, start).toString();
  return {
    type: /content-type: *(\S+)/i.exec(headers)?.[1] ?? 'application/octet-stream',
    content: body.subarray(start, body.indexOf(`\r\n--${boundary}`, start)),
  };
}

/** The text of one field of a multipart form. */
function fieldOf(body: Buffer, name: string): string {
  const field = body.indexOf(`name="${name}"`);
  const start = body.indexOf('\r\n\r\n', field) + 4;
  return field < 0 ? '' : body.subarray(start, body.indexOf('\r\n', start)).toString();
}

/** Pictures go through a presigned form, videos in chunks to an address of their own. */
export function uploads({ app, server, data, url }: Platform): void {
  const storage = `${url}/storage/`;

  app.post<{ filename: string }>('/get-upload-url/', ({ me: _, body }) => ({
    url: storage,
    fields: { key: `temp/${body.filename}` },
  }));
  server.post<{ Body: Buffer }>('/storage/', ({ body, headers }, reply) => {
    const file = fileOf(body, headers['content-type'] ?? '');
    if (!file) return reply.code(400).send();
    data.files.push({ path: fieldOf(body, 'key'), ...file });
    return reply.code(204).send();
  });
  server.get<{ Params: { '*': string } }>('/storage/*', ({ params }, reply) => {
    const file = data.files.findLast(({ path }) => path === params['*']);
    if (!file) throw notFound();
    // What people upload is never run as a page of this address.
    reply.header('Content-Security-Policy', "default-src 'none'; style-src 'unsafe-inline'; sandbox");
    return reply.type(file.type).send(file.content);
  });
  app.post<{ url: string }>('/images/from-temp-url/', ({ me: _, body, reply }) => {
    const path = (body.url ?? '').replace(storage, '');
    const file = data.files.findLast((candidate) =>
      [path, decodeURIComponent(path)].includes(candidate.path),
    );
    if (!file) throw notFound();
    const id = data.files.length + 1;
    data.files.push({ ...file, path: `images/${id}` });
    reply.code(201);
    return { id, app_image: { id, image_url: `${storage}images/${id}` } };
  });

  app.post<{ title: string }>('/videos/', ({ me, app: { url_name }, body, reply }) => {
    const id = nextId(data.videos);
    // It plays as the same film as every other.
    data.videos.push({
      id,
      title: body.title ?? '',
      short_description: '',
      poster: null,
      thumbnail: null,
      duration: 600,
      playback_ids: [`recording-${id}`],
    });
    data.uploadedVideos.push({ id, app: url_name, person: me.id, title: body.title ?? '', received: 0 });
    reply.code(201);
    return { id, title: body.title, upload_url: `${url}/video-uploads/${id}` };
  });
  server.put<{ Params: { id: string }; Body: Buffer }>('/video-uploads/:id', ({ params, body }, reply) => {
    find(data.uploadedVideos, params.id).received += body.length;
    return reply.code(200).send();
  });
}
