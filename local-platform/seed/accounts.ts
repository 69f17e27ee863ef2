import type { SeedContext } from './context.ts';

export const PASSWORD = 'Passw0rd!';
/** Every one-time code of the platform, whether from an authenticator or by e-mail. */
export const ONE_TIME_CODE = '123456';

export interface Account {
  person: number;
  email: string;
  password: string;
  valid_email: boolean;
  /** May moderate questions, chats and feeds. */
  moderator: boolean;
}

export interface Login {
  app: string;
  person: number;
  token: string;
  refresh_token: string;
  /** Milliseconds since 1970; a login whose `expires` has passed answers 401 until it is refreshed. */
  issued: number;
  expires: number;
  firebase_token: string;
  second_factor: boolean;
  /** The app that it was handed over from. */
  portal?: string;
  /** The id of a device that needs no second factor from now on. */
  trusted_device?: string;
}

export interface MfaDevice {
  id: number;
  person: number;
  device_name: string;
  date_added: string;
}

/** A message that the platform would have sent by e-mail. */
export interface Email {
  to: string;
  subject: string;
  text: string;
  link?: string;
}

/** A one-time token behind a link in an e-mail, or one that an identity provider gave out. */
export interface LinkToken {
  token: string;
  person: number;
  purpose: 'reset' | 'verify' | 'sso';
  app: string;
}

export function createAccounts(): Account[] {
  const account = (person: number, name: string, more: Partial<Account> = {}): Account => ({
    person,
    email: `${name}@example.org`,
    password: PASSWORD,
    valid_email: true,
    moderator: false,
    ...more,
  });
  return [
    account(1, 'ann', { moderator: true }),
    account(2, 'bob'),
    account(3, 'carla'),
    account(4, 'dan', { valid_email: false }),
    account(5, 'eve'),
    account(6, 'staff', { moderator: true }),
  ];
}

export const createMfaDevices = ({ at }: SeedContext): MfaDevice[] => [
  { id: 1, person: 5, device_name: "Eve's phone", date_added: at({ days: -40 }) },
];
