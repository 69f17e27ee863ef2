/*
 * Serves module feeds from the shared platform data: posts, comments, replies, likes and reports.
 * Posts are read through shownTo, which keeps pending records from everyone but their author, and
 * readPost, which nests the comments and puts a short profile in place of each author id. New
 * records are built by contribute, stored, and then handed to announce, which publishes them to
 * the module's channel. Edits and deletions go through own first, so people can change just what
 * they wrote themselves.
 */
import { find, forbidden, invalid, nextId, page } from '../api.ts';
import type { Call, Platform } from '../api.ts';
import type { FeedComment, FeedPost } from '../seed/feed.ts';
import type { Person } from '../seed/people.ts';

type Contribution = FeedPost | FeedComment;

export function feed({ app, data, publish }: Platform): void {
  // Picks these seven fields by name, so that whatever else a person's record holds does not
  // travel with a post or comment.
  const authorOf = ({ author }: Contribution) => {
    const { id, title, first_name, last_name, app_picture, job_title, company } = find(data.people, author);
    return { id, title, first_name, last_name, app_picture, job_title, company };
  };
  /** What waits for a moderator shows to its author only. */
  const shownTo = <T extends Contribution>(person: Person | undefined, records: T[]): T[] =>
    records
      .filter(({ moderation, author }) => moderation === 'accepted' || author === person?.id)
      .sort((a, b) => b.id - a.id);
  const readPost = (person: Person | undefined, post: FeedPost) => ({
    ...post,
    author: authorOf(post),
    comments: shownTo(
      person,
      data.feedComments.filter(({ feed_post }) => feed_post === post.id),
    ).map((comment) => ({ ...comment, author: authorOf(comment) })),
  });

  // A pending record is not published, because the channel belongs to the whole module and would
  // show it to others than its author.
  const announce = (call: Call<unknown>, change: string, record: Contribution) => {
    if (record.moderation === 'pending') return;
    const isPost = 'module' in record;
    // A comment has no module of its own and gets it from its post, so the post must still be
    // stored when a comment is announced.
    const { module } = isPost ? record : find(data.feedPosts, record.feed_post);
    publish(`${call.app.url_name}:module:${module}`, `${isPost ? 'feedpost' : 'feedpostcomment'}.${change}`, {
      ...record,
      author_inlined: authorOf(record),
    });
  };
  // Finds the record by the id in the path and refuses anyone but its author. Callers count on
  // getting the stored object: the patch route writes to it and the delete route compares by
  // identity.
  const own = <T extends Contribution>({ me, params }: Call<unknown>, records: T[]): T => {
    const record = find(records, params['id']);
    if (record.author !== me.id) throw forbidden();
    return record;
  };
  // Push the result before building another for the same records, since nextId has just that list
  // to work from.
  const contribute = ({ me, body }: Call<{ text: string }>, records: Contribution[], moderated: boolean) => ({
    id: nextId(records),
    author: me.id,
    created: new Date().toISOString(),
    text: body.text ?? '',
    likes: [],
    moderation: moderated ? ('pending' as const) : ('accepted' as const),
  });
  const addComment = (call: Call<FeedComment>, parent: number | null) => {
    if (!call.body.text) throw invalid({ text: 'This field may not be blank.' });
    const post = find(data.feedPosts, call.body.feed_post);
    // Comments have a moderation switch of their own, apart from the one for posts, and it belongs
    // to the feed of the post's module.
    const { comments_moderated } = find(data.feeds, post.module, 'module');
    const comment = {
      ...contribute(call, data.feedComments, comments_moderated),
      feed_post: post.id,
      parent_comment: parent,
    };
    data.feedComments.push(comment);
    announce(call, 'create', comment);
    call.reply.code(201);
    return { ...comment, author_inline: authorOf(comment) };
  };

  app.get('/modules/:id/feed/', ({ params }) => find(data.feeds, params['id'], 'module'));
  app.get('/feedposts/table/', (call) => {
    const { person, query } = call;
    // Without a signed-in person the optional chain gives undefined, so nobody counts as muted.
    const posts = data.feedPosts.filter(
      ({ module, author }) =>
        module === Number(query.get('module__module')) && !person?.mute_feedposts_from.includes(author),
    );
    // Hidden posts are dropped before paging, so they take up no room on a page. Comments are
    // gathered for the posts of this page alone.
    const { results, ...rest } = page(call, shownTo(person, posts));
    return { ...rest, results: results.map((post) => readPost(person, post)) };
  });
  // Searching the shown posts makes another person's pending post look the same as one that does
  // not exist.
  app.get('/modules/:module/feed/posts/:id/', ({ person, params }) =>
    readPost(person, find(shownTo(person, data.feedPosts), params['id'])),
  );

  app.post<FeedPost>('/feedposts/', (call) => {
    const { text, photo = null, video = null } = call.body;
    if (!text && !photo && !video) throw invalid({ text: 'This field may not be blank.' });
    const { module, moderated } = find(data.feeds, call.body.module, 'module');
    const post = { ...contribute(call, data.feedPosts, moderated), module, photo, video };
    data.feedPosts.push(post);
    announce(call, 'create', post);
    call.reply.code(201);
    return readPost(call.me, post);
  });
  app.patch<FeedPost>('/modules/:module/feed/posts/:id/', (call) => {
    const post = own(call, data.feedPosts);
    post.text = call.body.text ?? post.text;
    announce(call, 'update', post);
    return readPost(call.me, post);
  });
  app.delete('/feedposts/:id/', (call) => {
    const post = own(call, data.feedPosts);
    data.feedPosts = data.feedPosts.filter((other) => other !== post);
    // The comments go with their post, as announcing a change to one that stayed behind would look
    // up a post that is gone.
    data.feedComments = data.feedComments.filter(({ feed_post }) => feed_post !== post.id);
    announce(call, 'delete', post);
  });
  app.post<{ reason: string }>('/feedposts/:id/flag-post/', ({ params, body }) => {
    if (!body.reason) throw invalid({ reason: 'This field is required.' });
    data.feedReports.push({ post: find(data.feedPosts, params['id']).id, reason: body.reason });
  });

  app.post<FeedComment>('/feedpostcomments/', (call) => addComment(call, null));
  app.post<FeedComment>('/feedpostcomments/:id/reply/', (call) =>
    addComment(call, find(data.feedComments, call.params['id']).id),
  );
  app.delete('/feedpostcomments/:id/', (call) => {
    const comment = own(call, data.feedComments);
    data.feedComments = data.feedComments.filter(
      ({ id, parent_comment }) => id !== comment.id && parent_comment !== comment.id,
    );
    announce(call, 'delete', comment);
  });

  for (const [path, kind] of [
    ['feedposts', 'feedPosts'],
    ['feedpostcomments', 'feedComments'],
  ] as const) {
    for (const verb of ['like', 'unlike']) {
      app.post(`/${path}/:id/${verb}/`, (call) => {
        const { me, params } = call;
        const record = find<Contribution>(data[kind], params['id']);
        // Taking the person out first makes both verbs repeatable: with likes [4, 7], another like
        // by 7 gives [4, 7] again, and an unlike gives [4].
        const others = record.likes.filter((id) => id !== me.id);
        record.likes = verb === 'like' ? [...others, me.id] : others;
        announce(call, 'update', record);
      });
    }
  }
}
