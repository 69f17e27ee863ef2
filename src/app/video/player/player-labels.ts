/*
 * Gives the player's controls their labels in the page's language. The library's English labels
 * are looked up in a table of our translation keys, and the resulting texts are registered under
 * that language, which is then selected.
 */
import { En } from 'media-chrome/dist/lang/en.js';
import { addTranslation, setLanguage } from 'media-chrome/dist/utils/i18n.js';

/** Our keys for the player's labels. It has most of them twice, with and without a capital. */
const KEYS: Record<string, string | undefined> = {
  audio: 'VIDEO_PLAYER_AUDIO',
  auto: 'VIDEO_PLAYER_AUTO',
  captions: 'VIDEO_PLAYER_CAPTIONS',
  'closed captions': 'VIDEO_PLAYER_CAPTIONS',
  'disable captions': 'VIDEO_PLAYER_CAPTIONS_OFF',
  'enable captions': 'VIDEO_PLAYER_CAPTIONS_ON',
  'enter fullscreen mode': 'VIDEO_PLAYER_FULLSCREEN',
  'enter picture in picture mode': 'VIDEO_PLAYER_PIP',
  'exit fullscreen mode': 'VIDEO_PLAYER_FULLSCREEN_EXIT',
  'exit picture in picture mode': 'VIDEO_PLAYER_PIP_EXIT',
  live: 'VIDEO_PLAYER_LIVE',
  'media loading': 'VIDEO_PLAYER_LOADING',
  mute: 'VIDEO_PLAYER_MUTE',
  off: 'VIDEO_PLAYER_OFF',
  pause: 'VIDEO_PLAYER_PAUSE',
  play: 'VIDEO_PLAYER_PLAY',
  'playback rate': 'VIDEO_PLAYER_RATE',
  'playback rate {playbackrate}': 'VIDEO_PLAYER_RATE_VALUE',
  'playback time': 'VIDEO_PLAYER_TIME',
  'playing live': 'VIDEO_PLAYER_LIVE',
  quality: 'VIDEO_PLAYER_QUALITY',
  seek: 'VIDEO_PLAYER_SEEK',
  'seek back {seekoffset} seconds': 'VIDEO_PLAYER_BACK_SECONDS',
  'seek backward': 'VIDEO_PLAYER_BACK',
  'seek forward': 'VIDEO_PLAYER_FORWARD',
  'seek forward {seekoffset} seconds': 'VIDEO_PLAYER_FORWARD_SECONDS',
  'seek to live': 'VIDEO_PLAYER_TO_LIVE',
  'start airplay': 'VIDEO_PLAYER_AIRPLAY',
  'stop airplay': 'VIDEO_PLAYER_AIRPLAY_STOP',
  unmute: 'VIDEO_PLAYER_UNMUTE',
  'video player': 'VIDEO_PLAYER_NAME',
  volume: 'VIDEO_PLAYER_VOLUME',
  '{currenttime} of {totaltime}': 'VIDEO_PLAYER_TIME_OF',
};

/** To be called before a player is made. Left alone, its controls know English only. */
export function translatePlayer(language: string, getText: (key: string) => string): void {
  // Starts from the library's own list, so each of its labels gets an entry, with or without a key
  // of ours.
  const labels = Object.keys(En).map((label) => {
    // Lower case lets one key serve both spellings, as "Mute" and "mute" both find
    // VIDEO_PLAYER_MUTE. An entry in the table with a capital would never be found.
    const key = KEYS[label.toLowerCase()];
    // A label without a key keeps its English text.
    return [label, key ? getText(key) : label];
  });
  // The texts are in place before the language is switched to them.
  addTranslation(language, Object.fromEntries(labels));
  setLanguage(language);
}
