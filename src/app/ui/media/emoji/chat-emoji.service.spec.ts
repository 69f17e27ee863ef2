import { ChatEmojiService } from './chat-emoji.service';

it.each([
  ['>:( :( :-(', '😠 🙁 🙁'],
  [':) :-) ;) ;-)', '🙂 🙂 😉 😉'],
  [":D :-d :p :O :')", '😄 😄 😛 😮 😂'],
  ['<3', '\u2764\uFE0F'],
])('turns %s into %s', (typed, shown) => {
  expect(new ChatEmojiService().replaceTextWithEmojis(typed)).toBe(shown);
});
