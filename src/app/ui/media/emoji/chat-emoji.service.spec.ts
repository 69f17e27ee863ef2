/*
 * Compares typed with shown text. A letter right after an emoticon matters only to those that end
 * in a letter or digit themselves, and addresses stay as typed.
 */
import { ChatEmojiService } from './chat-emoji.service';

it.each([
  ['>:( :( :-(', '😠 🙁 🙁'],
  [':)a :-) ;) ;-)', '🙂a 🙂 😉 😉'],
  [":D :-d :p :O :')", '😄 😄 😛 😮 😂'],
  ['<3', '\u2764\uFE0F'],
  ['In <30 min, Topic:Plan :P', 'In <30 min, Topic:Plan 😛'],
  ['https://x.example/File:P example.org/:D :)', 'https://x.example/File:P example.org/:D 🙂'],
])('turns %s into %s', (typed, shown) => {
  expect(new ChatEmojiService().replaceTextWithEmojis(typed)).toBe(shown);
});
