/*
 * Sends the feed's requests and brings the answers into the shape that the rest of the feed works
 * with. Posts that are read pass through complete, which fills in an author wherever a post or
 * comment has none. New comments and replies pass through writeComment, which moves the author to
 * the field where the models expect it. Likes, edits, deletions and reports return answers of
 * unknown type, so callers can use them only as a sign of success or failure.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { injectDeletedPerson } from '@chat/deleted-person';
import { AuthenticatedPerson } from '@core/login/auth.models';
import { apiPath, ApiUrls } from '@core/rest/api-urls';
import { ReadOptions } from '@core/rest/background-request';
import { Contact } from '@people/people.models';
import {
  ActivityFeedModuleData,
  FeedContribution,
  FeedPost,
  FeedPostComment,
  FeedPostFields,
  FeedPostsPage,
  POSTS_PER_PAGE,
  ReportReason,
} from './activity-feed.models';

/**
 * What the server answers to a new comment: the author's data is in author_inline, and the type
 * leaves out author so that writeComment has to supply it.
 */
type WrittenComment = Omit<FeedPostComment, 'author'> & { author_inline: Contact };

@Injectable({ providedIn: 'root' })
export class ActivityFeedApiService {
  private readonly http = inject(HttpClient);
  private readonly deletedPerson = injectDeletedPerson();

  getPaginatedPosts(
    appName: string,
    moduleId: number,
    page: number,
    limit: number,
    options?: ReadOptions,
  ): Observable<FeedPostsPage> {
    // Pages count from 0, and the offset moves by POSTS_PER_PAGE whatever the limit is: page 2
    // starts at 2 * 15 = 30. The params come after the options and so replace any params in them.
    // The answer has no page number, so the requested one is added to it.
    return this.http
      .get<Omit<FeedPostsPage, 'number'>>(ApiUrls.fullUrl(appName, '/feedposts/table/'), {
        ...options,
        params: { module__module: moduleId, offset: page * POSTS_PER_PAGE, limit },
      })
      .pipe(map((answer) => ({ ...answer, results: answer.results.map(this.complete), number: page })));
  }

  getFeedModule(
    appName: string,
    moduleId: number,
    options?: ReadOptions,
  ): Observable<ActivityFeedModuleData> {
    return this.http.get<ActivityFeedModuleData>(
      ApiUrls.fullUrl(appName, apiPath`/modules/${moduleId}/feed/`),
      options,
    );
  }

  getPost(appName: string, postId: number, moduleId: number, options?: ReadOptions): Observable<FeedPost> {
    return this.http.get<FeedPost>(getPostUrl(appName, moduleId, postId), options).pipe(map(this.complete));
  }

  /**
   * The module goes into the body and the query alike, as it does in editPost.
   */
  submitPost(appName: string, module: number, fields: FeedPostFields): Observable<unknown> {
    return this.http.post(
      ApiUrls.fullUrl(appName, '/feedposts/'),
      { ...fields, module },
      { params: { module } },
    );
  }

  editPost(
    appName: string,
    module: number,
    postId: number,
    fields: Pick<FeedPost, 'text'>,
  ): Observable<unknown> {
    return this.http.patch(
      getPostUrl(appName, module, postId),
      { ...fields, module },
      { params: { module } },
    );
  }

  /**
   * Liking and unliking have separate paths, for posts as for comments, so the caller has to know
   * the present state and pick one.
   */
  likePost(appName: string, postId: number): Observable<unknown> {
    return this.post(appName, apiPath`/feedposts/${postId}/like/`);
  }

  unlikePost(appName: string, postId: number): Observable<unknown> {
    return this.post(appName, apiPath`/feedposts/${postId}/unlike/`);
  }

  likeComment(appName: string, commentId: number): Observable<unknown> {
    return this.post(appName, apiPath`/feedpostcomments/${commentId}/like/`);
  }

  unlikeComment(appName: string, commentId: number): Observable<unknown> {
    return this.post(appName, apiPath`/feedpostcomments/${commentId}/unlike/`);
  }

  postComment(appName: string, postId: number, text: string): Observable<FeedPostComment> {
    return this.writeComment(appName, '/feedpostcomments/', { feed_post: postId, text });
  }

  replyToComment(
    appName: string,
    commentId: number,
    text: string,
    authorId: number,
    postId: number,
  ): Observable<FeedPostComment> {
    // The comment replied to is named in the path, so the body carries only the text, the author
    // and the post.
    const body = { text, author: authorId, feed_post: postId };
    return this.writeComment(appName, apiPath`/feedpostcomments/${commentId}/reply/`, body);
  }

  deletePost(appName: string, postId: number): Observable<unknown> {
    return this.http.delete(ApiUrls.fullUrl(appName, apiPath`/feedposts/${postId}/`));
  }

  deleteComment(appName: string, commentId: number): Observable<unknown> {
    return this.http.delete(ApiUrls.fullUrl(appName, apiPath`/feedpostcomments/${commentId}/`));
  }

  reportPost(appName: string, postId: number, reason: ReportReason): Observable<unknown> {
    return this.post(appName, apiPath`/feedposts/${postId}/flag-post/`, { reason });
  }

  hidePostsFromAuthor(appName: string, authorId: number, person: AuthenticatedPerson): Observable<unknown> {
    // The whole list is sent, not just the new id: with 4 and 9 muted already, hiding author 12
    // sends [4, 9, 12]. The person passed in must therefore be up to date, as an id missing there
    // is missing from the request too.
    return this.http.patch(ApiUrls.fullUrl(appName, ApiUrls.editProfile), {
      mute_feedposts_from: [...person.mute_feedposts_from, authorId],
    });
  }

  /**
   * An arrow function in a field, like withAuthor, so that it keeps its this when passed to map by
   * name. Replies are covered as well, since they are in the same list as the comments. A post
   * without comments keeps them undefined.
   */
  private readonly complete = (post: FeedPost): FeedPost =>
    this.withAuthor({ ...post, comments: post.comments?.map(this.withAuthor) });

  /** Whose account is gone still has posts and comments. */
  private readonly withAuthor = <T extends FeedContribution>(contribution: T): T => ({
    ...contribution,
    author: contribution.author ?? this.deletedPerson(),
  });

  private writeComment(appName: string, path: string, body: object): Observable<FeedPostComment> {
    // Takes author_inline out and puts it back as author, so a new comment can be used like one
    // that came with its post.
    return this.post<WrittenComment>(appName, path, body).pipe(
      map(({ author_inline, ...comment }) => ({ ...comment, author: author_inline })),
    );
  }

  /**
   * Without a body an empty object is posted, as for likes.
   */
  private post<T>(appName: string, path: string, body = {}): Observable<T> {
    return this.http.post<T>(ApiUrls.fullUrl(appName, path), body);
  }
}

/**
 * Reading and editing a post go through its module's path, whereas deletePost needs only the
 * post's id.
 */
function getPostUrl(appName: string, moduleId: number, postId: number): string {
  return ApiUrls.fullUrl(appName, apiPath`/modules/${moduleId}/feed/posts/${postId}/`);
}
