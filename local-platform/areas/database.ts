/*
 * Stands in for the Google endpoints that the Firebase SDK calls to sign in, look up an account
 * and renew a token. A login's firebase_token leads to a person, whose id as a string becomes the
 * uid. That uid travels inside the tokens, so the later calls need no stored session.
 */
import { Refusal } from '../api.ts';
import type { Platform } from '../api.ts';

const HOUR = 3600;

/** An unsigned token, as the SDK accepts it from an emulator. */
function idToken(uid: string): string {
  // Token times are in seconds, while Date.now() gives milliseconds.
  const now = Math.floor(Date.now() / 1000);
  const payload = { sub: uid, user_id: uid, iat: now, exp: now + HOUR };
  const encode = (value: object) => Buffer.from(JSON.stringify(value)).toString('base64url');
  // The final dot stays although no signature follows, because a JWT has three parts.
  return `${encode({ alg: 'none', typ: 'JWT' })}.${encode(payload)}.`;
}

/** Sign-in to the presence database with the `firebase_token` of a login. */
export function database({ server, data }: Platform): void {
  // With an emulator, the SDK puts the host name of the real service at the start of the path.
  const identity = '/identitytoolkit.googleapis.com/v1';

  server.post<{ Body: { token: string } }>(`${identity}/accounts::signInWithCustomToken`, ({ body }) => {
    const login = data.logins.find(({ firebase_token }) => firebase_token === body.token);
    if (!login) throw new Refusal(400, { error: { code: 400, message: 'INVALID_CUSTOM_TOKEN' } });
    const uid = String(login.person);
    // The uid itself serves as the refresh token, which is how the token route below knows whom to
    // renew for.
    return { idToken: idToken(uid), refreshToken: uid, expiresIn: String(HOUR), isNewUser: false };
  });
  server.post<{ Body: { idToken: string } }>(`${identity}/accounts::lookup`, ({ body }) => {
    // The middle part of the token is the payload, and its sub is the uid.
    const payload = Buffer.from(body.idToken.split('.')[1], 'base64url').toString();
    return { users: [{ localId: (JSON.parse(payload) as { sub: string }).sub }] };
  });
  server.post<{ Body: { refresh_token: string } }>('/securetoken.googleapis.com/v1/token', ({ body }) => {
    const uid = body.refresh_token;
    const token = idToken(uid);
    return {
      access_token: token,
      id_token: token,
      refresh_token: uid,
      expires_in: String(HOUR),
      user_id: uid,
      token_type: 'Bearer',
      project_id: 'local',
    };
  });
}
