import { Contact, Person } from '@people/people.models';

export interface ChatConversation {
  id: number;
  /** The signed-in person and the other one, unless that one has been deleted. */
  peers: Contact[];
  r_last_message: ChatMessage | null;
}

export interface ChatMessage {
  id: number;
  chat: number;
  sender: number;
  text: string;
  created: string;
  read_by: number[];
  /** Written in the chat of a session or a poster. */
  inline_chat?: boolean;
}

export type LoadStatus = 'loading' | 'failed' | 'loaded';

/** A conversation that is on screen. */
export interface ChatDetail {
  /** How many views show it: a page and the popup can at once. */
  views: number;
  status: LoadStatus;
  /** Absent while loading, and where the other person has been deleted. */
  peer?: Person;
}

export interface ChatPopup {
  open: boolean;
  /** Absent while the popup shows the list. */
  chatId?: number;
}

export const completeChat = (chat: ChatConversation): ChatConversation => ({
  ...chat,
  r_last_message: chat.r_last_message?.id ? chat.r_last_message : null,
});

export const getPeer = ({ peers }: ChatConversation, myId: number | undefined): Contact | undefined =>
  peers.find(({ id }) => id !== myId);

export const isUnread = ({ r_last_message }: ChatConversation, myId: number): boolean =>
  !!r_last_message && !r_last_message.read_by.includes(myId);
