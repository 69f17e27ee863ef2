/*
 * Fills two chat rooms, one for a session and one for a poster, with messages that end shortly
 * before the seed's reference time. Each conversation is a list of author and text pairs, oldest
 * first, and one helper turns both lists into records. Message texts are HTML, hence the escaped
 * ampersand and the embedded elements.
 */
import { randomUUID } from 'node:crypto';
import type { SeedContext } from './context.ts';

export interface RoomMessage {
  /** `session:<id>` or `submission:<id>`. */
  room: string;
  uuid: string;
  author: number;
  time: string;
  message: string;
}

const GREETINGS = ['Good morning from', 'Hello from', 'Listening in from', 'Greetings from'];
const PORTS = ['Rotterdam', 'Halifax', 'Valparaíso', 'Mombasa', 'Busan', 'Gdańsk', 'Fremantle', 'Bergen'];

/** The room of the session that is on air, with more than a page of messages, and that of the first poster. */
export function createRoomMessages({ at, picture }: SeedContext): RoomMessage[] {
  const photo = `<ov-custom-html-element type="lightbox-image"> <img src="${picture('photos/bridge')}"/> </ov-custom-html-element>`;
  // The ports advance by three, which visits all eight before one repeats, so the 24 greetings are
  // eight different texts, three times over, from authors 20 to 43.
  const live: [author: number, message: string][] = [
    ...Array.from({ length: 24 }, (_, i): [number, string] => [
      20 + i,
      `${GREETINGS[i % GREETINGS.length]} ${PORTS[(i * 3) % PORTS.length]}!`,
    ]),
    [12, 'Welcome aboard, everybody. We are just passing the outer breakwater.'],
    [12, 'Put your questions under Q&amp;A, so that others can vote for them.'],
    [5, `The view from the quay right now<div class="images">${photo}</div>`],
    [4, '😍 🚢'],
    [17, 'How much water is under the keel here?'],
    [26, 'A metre and a half at this tide. The tables are at https://example.org/tides'],
    [
      2,
      '<ov-tag data-tagged-ct="people" data-tagged-id="1">@Ann Archer</ov-tag> that is what we talked about at breakfast',
    ],
  ];
  const poster: typeof live = [
    [15, 'Lovely figures. Is the data open?'],
    [8, 'It will be by the end of the month.'],
  ];
  // Spaces messages half a minute apart, counted back from the end: the 31 live ones run from
  // -15.5 to -0.5 minutes. The uuids are random, so they differ on each call.
  const fill = (room: string, messages: typeof live) =>
    messages.map(([author, message], index) => ({
      room,
      uuid: randomUUID(),
      author,
      message,
      time: at({ minutes: (index - messages.length) / 2 }),
    }));
  return [...fill('session:2', live), ...fill('submission:1', poster)];
}
