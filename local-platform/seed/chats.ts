/*
 * Turns a handful of scripted conversations into chats and their messages. Both functions number
 * the chats by position in the same list, which is what ties a message to its chat, so they must
 * go on reading it in the same order. Times are given as minutes before the present, which keeps
 * the talk recent.
 */
import type { SeedContext } from './context.ts';

export interface Chat {
  id: number;
  app: string;
  peers: number[];
}

export interface ChatMessage {
  id: number;
  chat: number;
  sender: number;
  text: string;
  created: string;
  read_by: number[];
  inline_chat: false;
}

export interface VideoCall {
  id: number;
  caller: number;
  callee: number;
}

/** Nobody has this id any more. */
const DELETED_PERSON = 9000;

/**
 * Within a conversation the lines run from the oldest to the newest, so `minutesAgo` falls.
 */
type Line = [sender: number, minutesAgo: number, text: string];

const CONVERSATIONS: { peers: number[]; lines: Line[] }[] = [
  {
    peers: [1, 2],
    lines: [
      [2, 1300, 'Hi Ann! Are you at the summit this year?'],
      [1, 1298, 'I am! Arriving tonight, if the train agrees.'],
      [2, 1297, '🎉'],
      [1, 95, 'That keynote was something. Do you know where the slides are?'],
      [2, 93, 'They put them here: www.example.org/slides'],
      [1, 92, 'Perfect, thank you 🙏'],
      [2, 24, 'Shall we meet at the coffee bar?'],
      [1, 22, 'Yes! After the next talk.\nI have the green lanyard.'],
    ],
  },
  {
    peers: [1, 9],
    lines: [
      [1, 190, 'I enjoyed your talk. Could we compare notes on the pilot project?'],
      [9, 170, 'With pleasure. Come by our stand in the afternoon, I will bring the figures.'],
    ],
  },
  {
    peers: [1, 6],
    lines: [
      [6, 1500, 'Welcome, Ann! Your badge is waiting at the desk in the foyer.'],
      [1, 1480, 'Thanks, Stella. Is there a cloakroom?'],
      [6, 1478, 'Right behind the desk, open until eight.'],
    ],
  },
  {
    peers: [1, 16],
    lines: [
      [16, 2900, 'Are you joining the boat tour?'],
      [1, 2890, '👍'],
    ],
  },
  {
    peers: [1, DELETED_PERSON],
    lines: [[DELETED_PERSON, 5800, 'Sorry, I have to cancel this year. Enjoy it!']],
  },
  {
    peers: [2, 14],
    lines: [[14, 240, 'Bob, do you have a minute for our demo today?']],
  },
];

export const createChats = (): Chat[] =>
  CONVERSATIONS.map(({ peers }, index) => ({ id: index + 1, app: 'demo', peers: [...peers] }));

/**
 * Messages are numbered after flattening, so ids are unique across chats but follow the
 * conversations, not the clock: message 8 closes the first chat 22 minutes ago, while message 9
 * opens the second 190 minutes ago. `read_by` holds a copy of both peers, so no message starts out
 * unread and a later change leaves the script as it is.
 */
export const createChatMessages = ({ at }: SeedContext): ChatMessage[] =>
  CONVERSATIONS.flatMap(({ peers, lines }, index) =>
    lines.map(([sender, minutesAgo, text]) => ({
      chat: index + 1,
      sender,
      text,
      created: at({ minutes: -minutesAgo }),
      read_by: [...peers],
    })),
  ).map((message, index) => ({ id: index + 1, ...message, inline_chat: false }));
