import { Contact } from '@people/people.models';

export interface SessionChatMessage {
  /** Chosen by the client that sends it. */
  uuid: string;
  author: Contact | null;
  time: string;
  /** HTML: the text with its mentions, then the pictures. */
  message: string;
  highlighted: boolean;
}

export interface ChatLogin {
  /** Opens the room's channel. */
  token: string;
  channel: string;
  is_moderator: boolean;
}

/** The names of what is published on a room's channel. */
export const ChatPanelEvent = { NewMessage: 'NewMessage', DeleteMessage: 'DeleteMessage' } as const;
