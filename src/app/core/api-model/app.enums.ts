/*
 * Fixed texts for an app's settings, its store status, and its people's roles. Each list is a
 * constant object with a type of the same name, so one import serves both for values and for
 * annotations. The `as const` matters: without it the texts would widen to string, and the type
 * would accept anything.
 */
import { EnumValue } from './enum';

/**
 * Another PrivacyEnum with other members stands in session.enums.ts, so the import path decides
 * which one is meant.
 */
export const PrivacyEnum = {
  Public: 'public',
  Private: 'private',
  Secure: 'secure',
} as const;
export type PrivacyEnum = EnumValue<typeof PrivacyEnum>;

export const MfaSecurityEnum = {
  Password: 'password',
  Email: 'email',
  Authenticator: 'authenticator',
  Hide: 'hide',
} as const;
export type MfaSecurityEnum = EnumValue<typeof MfaSecurityEnum>;

export const FontToggleEnum = {
  Google: 'google',
  Custom: 'custom',
  Browser: 'browser',
} as const;
export type FontToggleEnum = EnumValue<typeof FontToggleEnum>;

export const FontTypeEnum = {
  Ttf: 'ttf',
  Otf: 'otf',
  Woff: 'woff',
  Woff2: 'woff2',
  Eot: 'eot',
  Svg: 'svg',
} as const;
export type FontTypeEnum = EnumValue<typeof FontTypeEnum>;

export const TemplateTypeEnum = {
  ResetPassword: 'reset_password',
  ValidateEmail: 'validate_email',
  DownloadNotes: 'download_notes',
  InviteEditProfile: 'invite_edit_profile',
  InviteEditCompany: 'invite_edit_company',
} as const;
export type TemplateTypeEnum = EnumValue<typeof TemplateTypeEnum>;

/**
 * Holds the same texts as AndroidStatusEnum, so the compiler accepts either type for the other.
 */
export const IosStatusEnum = {
  Idle: 'idle',
  Pending: 'pending',
  Submitted: 'submitted',
  InStore: 'in_store',
} as const;
export type IosStatusEnum = EnumValue<typeof IosStatusEnum>;

export const AndroidStatusEnum = {
  Idle: 'idle',
  Pending: 'pending',
  Submitted: 'submitted',
  InStore: 'in_store',
} as const;
export type AndroidStatusEnum = EnumValue<typeof AndroidStatusEnum>;

export const RoleEnum = {
  Owner: 'owner',
  Admin: 'admin',
  User: 'user',
} as const;
export type RoleEnum = EnumValue<typeof RoleEnum>;

export const StatusEnum = {
  Pending: 'pending',
  Started: 'started',
  Failed: 'failed',
  Success: 'success',
} as const;
export type StatusEnum = EnumValue<typeof StatusEnum>;
