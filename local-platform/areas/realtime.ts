/*
 * Hands out tokens for realtime connections, also without a login, and records each with its app
 * and person.
 */
import type { Platform } from '../api.ts';
import { secret } from '../logins.ts';

export function realtime({ app, data }: Platform): void {
  app.get(
    '/get-ably-token/',
    ({ app: { url_name }, person }) => {
      const token = secret();
      data.realtimeTokens.push({ token, app: url_name, person: person?.id });
      return { token };
    },
    { open: true },
  );
}
