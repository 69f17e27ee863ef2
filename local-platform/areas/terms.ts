/*
 * Serves the terms as fixed HTML and keeps a record of who has agreed to them. Agreement counts
 * per app and person, so agreeing in one app says nothing about another; both routes that deal
 * with it ask hasAgreed, which searches data.acceptedTerms.
 */
import type { Platform } from '../api.ts';

const SYNOPSIS = `<p>We keep your name, your company and what you enter in your profile, show them to the other
people at this event, and delete them a year after it has ended.</p>`;

const POLICY = `<h2>What we keep</h2>
<p>Your name, address and company, your schedule, and what you post, ask and answer in this app.</p>
<h2>Who sees it</h2>
<p>The people at this event see your profile. You choose whether they see your address and phone number.</p>
<h2>How long</h2>
<p>We delete everything a year after the event, and at once when you ask for it in your account settings.</p>`;

export function terms({ app, data }: Platform): void {
  const hasAgreed = (name: string, id: number) =>
    data.acceptedTerms.some((accepted) => accepted.app === name && accepted.person === id);

  app.get('/terms/', () => ({ terms: POLICY, synopsis: SYNOPSIS }), { open: true });
  app.get('/terms/has-accepted/', ({ me, app: { url_name } }) => ({
    has_agreed: hasAgreed(url_name, me.id),
  }));
  app.post('/terms/agree/', ({ me, app: { url_name } }) => {
    // Agreeing twice leaves a single record, and the answer is the same both times.
    if (!hasAgreed(url_name, me.id)) data.acceptedTerms.push({ app: url_name, person: me.id });
    return { has_agreed: true };
  });
}
