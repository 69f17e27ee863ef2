/*
 * Takes in pictures and videos and keeps them in memory. A picture needs three calls in order: one
 * for the form's address and key, one that posts the form to the storage, and one that turns the
 * temporary file into an image with an id. A video is first registered, which creates its entry in
 * two lists under one id, and then its bytes are put to the address returned.
 */
import { find, nextId, notFound } from '../api.ts';
import type { Platform } from '../api.ts';

/** Pictures go through a presigned form, videos in chunks to an address of their own. */
export function uploads({ app, server, data, url }: Platform): void {
  const storage = `${url}/storage/`;

  app.post<{ filename: string }>('/get-upload-url/', ({ me: _, body }) => ({
    url: storage,
    fields: { key: `temp/${body.filename}` },
  }));
  server.post<{ Body: Buffer<ArrayBuffer> }>('/storage/', async ({ body, headers }, reply) => {
    const type = headers['content-type'] ?? '';
    // Response does the multipart parsing; it needs the original content type, because that holds
    // the boundary between the parts.
    const form = await new Response(body, { headers: { 'Content-Type': type } }).formData();
    const file = form.get('file') as File;
    data.files.push({
      path: String(form.get('key')),
      type: file.type,
      content: Buffer.from(await file.arrayBuffer()),
    });
    return reply.code(204).send();
  });
  server.get<{ Params: { '*': string } }>('/storage/*', ({ params }, reply) => {
    // Uploads are appended and never replace an older one here, so the last match is the newest
    // file under that path.
    const file = data.files.findLast(({ path }) => path === params['*']);
    if (!file) throw notFound();
    // What people upload is never run as a page of this address.
    reply.header('Content-Security-Policy', "default-src 'none'; style-src 'unsafe-inline'; sandbox");
    return reply.type(file.type).send(file.content);
  });
  app.post<{ url: string }>('/images/from-temp-url/', ({ me: _, body, reply }) => {
    // The address may come back percent-encoded, so both forms are compared: "temp/my%20cat.png"
    // finds the file stored as "temp/my cat.png".
    const path = (body.url ?? '').replace(storage, '');
    const file = data.files.findLast((candidate) =>
      [path, decodeURIComponent(path)].includes(candidate.path),
    );
    if (!file) throw notFound();
    // The id follows from the length before the push: with one file stored, the copy becomes
    // images/2.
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
    // Chunks are counted, not kept.
    find(data.uploadedVideos, params.id).received += body.length;
    return reply.code(200).send();
  });
}
