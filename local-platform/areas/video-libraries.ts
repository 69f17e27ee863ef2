/*
 * Serves videos and the libraries that group them. Lists go through table, which turns ids into
 * videos, filters them by the search term and cuts out a page; read shapes each video for the
 * person who asks. Likes are kept on the shared video itself, so a change shows in every library
 * that lists it.
 */
import { find, page } from '../api.ts';
import type { Call, Platform } from '../api.ts';
import type { Video } from '../seed/videos.ts';

export function videoLibraries({ app, data }: Platform): void {
  // Playback ids and the list of people who liked the video are taken out here, so neither reaches
  // the client. Without a person, liked is false.
  const read = ({ person }: Call, { playback_ids: _, liked_by = [], view_count = 0, ...video }: Video) => ({
    ...video,
    view_count,
    like_count: liked_by.length,
    liked: !!person && liked_by.includes(person.id),
    featured: data.videoLibraries.some(({ featured }) => featured.includes(video.id)),
  });
  const library = (call: Call) => find(data.videoLibraries, call.id(), 'module');
  const table = (call: Call, ids: number[], search = '') => {
    // The order of the ids in the library or section is the order of the answer.
    const videos = ids.map((id) => read(call, find(data.videos, id)));
    // An empty term is part of any text, so without a search all videos stay.
    const term = search.trim().toLowerCase();
    return page(
      call,
      videos.filter((video) => `${video.title} ${video.short_description}`.toLowerCase().includes(term)),
    );
  };

  app.get('/videos/:id/', (call) => read(call, find(data.videos, call.id())));
  for (const action of ['like', 'unlike']) {
    app.post(`/videos/:id/${action}/`, (call) => {
      const { me } = call;
      const video = find(data.videos, call.id());
      // The person is removed first in both cases, so liking twice still counts once and unliking
      // without a like changes nothing.
      const others = (video.liked_by ?? []).filter((person) => person !== me.id);
      video.liked_by = action === 'like' ? [...others, me.id] : others;
      return read(call, video);
    });
  }

  const base = '/modules/:id/videolibrary';
  app.get(`${base}/`, (call) => {
    // The fields are picked by name to leave out the lists of videos and sections, which have
    // routes of their own.
    const { module, display_mode, page_title, page_description, header_image } = library(call);
    return { module, display_mode, page_title, page_description, header_image };
  });
  app.get(`${base}/videos/table/`, (call) => table(call, library(call).videos));
  app.get(`${base}/search/`, (call) => table(call, library(call).videos, call.query.get('search') ?? ''));
  app.get(`${base}/sections/table/`, (call) =>
    page(
      call,
      library(call).sections.map(({ title, title_slug }) => ({ title, title_slug })),
    ),
  );
  app.get(`${base}/sections/:slug/videos/table/`, (call) =>
    table(call, find(library(call).sections, call.params['slug'], 'title_slug').videos),
  );
}
