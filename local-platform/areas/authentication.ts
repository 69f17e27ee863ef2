/*
 * Signs people in and out of the platform, from registration and password through mailed links to
 * the second factor. Accounts, logins, link tokens and e-mails all live in the shared data, which
 * the handlers change directly. Mailed links go through one pair of steps: sendLink stores a token
 * with its purpose, and redeem takes it out again. Most routes are `open`, because their callers
 * have no full login yet; those that need a person read `me`, which answers 401 by itself.
 */
import { find, invalid, nextId, Refusal, rejected, unauthorised } from '../api.ts';
import type { Platform } from '../api.ts';
import { authFields, openLogin, refreshLogin, secret, userAuthInfo } from '../logins.ts';
import { ONE_TIME_CODE } from '../seed/accounts.ts';
import type { Account, LinkToken } from '../seed/accounts.ts';
import type { App } from '../seed/apps.ts';
import { newPerson } from '../seed/people.ts';

/**
 * In milliseconds: 5 × 60,000 is 300,000, or five minutes.
 */
const DOWNLOAD_TOKEN_LIFE = 5 * 60_000;

export function authentication({ app, appV2, root, data, url }: Platform): void {
  const accountOf = (email: unknown) =>
    data.accounts.find((account) => account.email.toLowerCase() === String(email).trim().toLowerCase());
  const open = { open: true };

  // Stores the token before mailing it. The link starts with the app's url_name, followed by what
  // `path` makes of the token.
  const sendLink = (
    target: App,
    account: Account,
    purpose: LinkToken['purpose'],
    subject: string,
    path: (token: string) => string,
  ) => {
    const token = secret();
    data.linkTokens.push({ token, person: account.person, purpose, app: target.url_name });
    data.emails.push({
      to: account.email,
      subject,
      text: `Open this link to go on.`,
      link: `${url}/${target.url_name}/${path(token)}`,
    });
  };
  /** A link works once. */
  const redeem = (token: unknown, purpose: LinkToken['purpose']): LinkToken => {
    // The purpose has to match as well, so a token for verifying an address cannot set a password.
    const index = data.linkTokens.findIndex((link) => link.token === token && link.purpose === purpose);
    if (index < 0) throw rejected('This link is no longer valid.');
    return data.linkTokens.splice(index, 1)[0];
  };
  const sendVerification = (target: App, account: Account) =>
    sendLink(target, account, 'verify', 'Verify your e-mail address', (token) => `verify/${token}`);

  // Only people who are invited may register with an app that is not public.
  app.post<{ email: string }>(
    '/check-email/',
    ({ app: { privacy }, body }) => {
      if (!body.email) throw invalid({ email: 'This field is required.' });
      const account = accountOf(body.email);
      const invited = data.people.some(({ email }) => email === body.email?.toLowerCase());
      // The two are never both true: an existing account can only log in, and a new address may
      // register if the app is public or the address is invited.
      return {
        can_login: !!account,
        can_register: !account && (privacy === 'public' || invited),
        valid_email: !!account?.valid_email,
      };
    },
    open,
  );

  appV2.post<{ email: string; password: string }>(
    '/auth/login/',
    ({ app: target, body, request }) => {
      const account = accountOf(body.email);
      // An unknown address and a wrong password get the same answer, so the message does not tell
      // which one failed.
      if (!account || account.password !== body.password) {
        throw rejected('Unable to log in with provided credentials.');
      }
      const device = request.headers['x-ov-device-id'];
      // True when this person has a login that remembered this device. A request without a device
      // id never counts as trusted.
      const isTrusted = data.logins.some(
        ({ person, trusted_device }) => person === account.person && !!device && trusted_device === device,
      );
      return userAuthInfo(data, target, account, openLogin(data, target, account.person, isTrusted));
    },
    open,
  );

  appV2.post<{ email: string; password: string; first_name: string; last_name: string }>(
    '/auth/register/',
    ({ app: target, body }) => {
      const { email = '', password = '', first_name = '', last_name = '' } = body;
      // The names of people who were invited to a secure app are known.
      const names = target.privacy === 'secure' ? {} : { first_name, last_name };
      // Reports all empty fields at once. With only an e-mail address, a public app asks for the
      // password and both names, and a secure app for the password alone.
      const required = Object.entries({ email, password, ...names }).filter(([, text]) => !text);
      if (required.length > 0) {
        throw invalid(Object.fromEntries(required.map(([field]) => [field, 'This field is required.'])));
      }
      if (accountOf(email)) throw rejected('A user with that email address already exists.');

      // Somebody who was invited already has a person, which the new account joins; only a public
      // app makes a new one.
      let person = data.people.find((candidate) => candidate.email === email);
      if (!person && target.privacy !== 'public') throw rejected('This address is not invited.');
      if (!person) {
        person = newPerson(nextId(data.people), email);
        data.people.push(person);
      }
      // Empty for a secure app, so the names known from the invitation stay.
      Object.assign(person, names);

      // Where the app asks for no validation, the address counts as valid from the start.
      const account: Account = {
        person: person.id,
        email,
        password,
        valid_email: !target.email_validation,
        moderator: false,
      };
      data.accounts.push(account);
      if (!account.valid_email) sendVerification(target, account);
      // The login opens at once, even while the address still waits to be verified.
      return userAuthInfo(data, target, account, openLogin(data, target, person.id));
    },
    open,
  );

  app.post<{ refresh_token: string }>(
    '/refresh-token/',
    ({ app: target, body }) => {
      const login = refreshLogin(data, target, body.refresh_token);
      if (!login) throw unauthorised('Refresh token is invalid or expired.');
      return authFields(login);
    },
    open,
  );

  root.post<{ refresh_token: string }>(
    '/auth/logout/',
    ({ body, login }) => {
      if (!login) throw unauthorised();
      // Besides the caller's own login, ends any that holds the refresh token from the body.
      const ended = data.logins.filter(
        (candidate) => candidate === login || candidate.refresh_token === body.refresh_token,
      );
      // The entries stay in the list, so a device remembered by an ended login is still trusted at
      // the next one.
      for (const candidate of ended) Object.assign(candidate, { expires: 0, refresh_token: '' });
    },
    open,
  );

  root.get('/users/get-download-token/', ({ me }) => {
    const token = secret();
    // Stored as a number of milliseconds but answered as ISO text.
    const expires = Date.now() + DOWNLOAD_TOKEN_LIFE;
    data.downloadTokens.push({ token, person: me.id, expires });
    return { token, expires: new Date(expires).toISOString() };
  });

  app.post<{ passcode: string }>(
    '/verify-passcode/',
    ({ app: { url_name }, body }) => {
      // A passcode counts only for the app in the path.
      const accepted = data.passcodes.some(
        ({ app: name, passcode }) => name === url_name && passcode === body.passcode,
      );
      if (!accepted) throw new Refusal(400, { detail: 'Invalid passcode.' });
      return { success: true };
    },
    open,
  );

  // The answers do not tell whether an account exists.
  root.post<{ email: string; app: string }>(
    '/users/forgot-password/',
    ({ body }) => {
      const account = accountOf(body.email);
      // Known or not, the handler returns nothing, which becomes an empty 204.
      if (account) {
        sendLink(
          find(data.apps, body.app, 'url_name'),
          account,
          'reset',
          'Set a new password',
          (token) => `reset?uid=${account.person}&token=${token}`,
        );
      }
    },
    open,
  );
  app.post<{ email: string }>(
    '/send-email-verification/',
    ({ app: target, body }) => {
      const account = accountOf(body.email);
      if (account) sendVerification(target, account);
    },
    open,
  );

  root.post<{ uid: string; token: string; new_password: string }>(
    '/users/update-password/',
    ({ body }) => {
      // Checked before the token is redeemed, so a missing password does not use up the link.
      if (!body.new_password) throw invalid({ new_password: 'This field is required.' });
      // Looks at the link without taking it, so a wrong uid is refused and the link still works.
      // The uid comes from the link's query, hence the comparison as text.
      const link = data.linkTokens.find(({ token }) => token === body.token);
      if (link && String(link.person) !== String(body.uid)) throw rejected('This link is no longer valid.');
      const { person } = redeem(body.token, 'reset');
      find(data.accounts, person, 'person').password = body.new_password;
    },
    open,
  );
  root.get(
    '/users/verify-email/:token/',
    ({ params }) => {
      const { person } = redeem(params['token'], 'verify');
      find(data.accounts, person, 'person').valid_email = true;
    },
    open,
  );

  app.get(
    '/identity-providers/',
    ({ app: { url_name } }) => [
      {
        id: 1,
        label: 'Harbour ID',
        override_login_prompt: '',
        login_url: `${url}/identity-provider/?app=${url_name}`,
        logo_image: { image_url: `${url}/media/logos/Harbour%20ID.svg` },
      },
    ],
    open,
  );
  root.post<{ token: string }>(
    '/auth/exchange-token/',
    ({ body }) => {
      const link = redeem(body.token, 'sso');
      const target = find(data.apps, link.app, 'url_name');
      const account = find(data.accounts, link.person, 'person');
      // Passes true where a password login passes whether the device is trusted.
      const login = openLogin(data, target, link.person, true);
      return { ...userAuthInfo(data, target, account, login), otp_signature: secret() };
    },
    open,
  );

  // Throws on a wrong code, so callers have to run it before they change anything.
  const secondFactor = (code: unknown) => {
    if (code !== ONE_TIME_CODE) throw rejected('The code is not valid.');
  };
  // A new array of the stored records themselves: changing a device found in it changes the data,
  // while removing one has to go through data.mfaDevices.
  const own = (person: number) => data.mfaDevices.filter((device) => device.person === person);

  // These answer before the second factor has been given, so they check the login themselves.
  app.get('/me/mfa-devices/', ({ me }) => own(me.id).map(({ person: _, ...device }) => device), open);
  app.get(
    '/me/mfa-devices/qr-code/',
    ({ me }) => ({ image_url: `${url}/media/codes/${me.id}.svg`, code: 'HARB OURS UMMI T234' }),
    open,
  );
  app.post<{ otp_token: string }>(
    '/me/mfa-devices/calibrate/',
    ({ me, login, body, reply }) => {
      secondFactor(body.otp_token);
      const device = {
        id: nextId(data.mfaDevices),
        device_name: 'Authenticator',
        date_added: new Date().toISOString(),
      };
      // The owner is stored with the device but left out of the answer.
      data.mfaDevices.push({ ...device, person: me.id });
      // Giving the code here also completes the current login, so it needs no separate validation.
      if (login) login.second_factor = true;
      reply.code(201);
      return { ...device, otp_signature: secret() };
    },
    open,
  );
  app.post<{ otp_token: string; remember_device: boolean }>(
    '/me/mfa-devices/validate-token/',
    ({ me: _, login, body, request }) => {
      secondFactor(body.otp_token);
      if (login) {
        login.second_factor = true;
        // Later password logins compare their device header with this value.
        if (body.remember_device) login.trusted_device = String(request.headers['x-ov-device-id']);
      }
      return { otp_signature: secret() };
    },
    open,
  );
  app.patch<{ device_name: string }>('/me/mfa-devices/:id/', ({ me, params, body }) => {
    // Searches only the caller's own devices, so the id of somebody else's gives 404.
    const device = find(own(me.id), params['id']);
    if (!body.device_name?.trim()) throw invalid({ device_name: 'This field may not be blank.' });
    device.device_name = body.device_name;
    const { person: _, ...answer } = device;
    return answer;
  });
  app.delete('/me/mfa-devices/:id/', ({ me, params }) => {
    const device = find(own(me.id), params['id']);
    data.mfaDevices.splice(data.mfaDevices.indexOf(device), 1);
  });
  // Open because the code is needed before the second factor has been given; reading `me` still
  // asks for a login.
  app.post(
    '/send-mfa-email/',
    ({ me }) => {
      data.emails.push({ to: me.email, subject: 'Your code', text: `Your code is ${ONE_TIME_CODE}.` });
    },
    open,
  );
}
