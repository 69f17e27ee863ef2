import { EnumValue } from '@core/api-model/enum';

/** The alert sounds; each name is also its file's name. */
export const SoundName = {
  incomingAlert: 'incoming-alert',
  incomingChat: 'incoming-chat',
  incomingCall: 'incoming-call',
} as const;
export type SoundName = EnumValue<typeof SoundName>;
