/**
 * Holds image paths from the site's root, typed as read-only literals.
 */
export const Assets = { images: { liveStreamPoster: '/assets/images/live-stream-poster.png' } } as const;
