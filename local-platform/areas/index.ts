import type { Platform } from '../api.ts';
import { abstracts } from './abstracts.ts';
import { account } from './account.ts';
import { agenda } from './agenda.ts';
import { authentication } from './authentication.ts';
import { companies } from './companies.ts';
import { badges } from './badges.ts';
import { businessCards } from './business-cards.ts';
import { calls } from './calls.ts';
import { challenges } from './challenges.ts';
import { chats } from './chats.ts';
import { content } from './content.ts';
import { database } from './database.ts';
import { documents } from './documents.ts';
import { feed } from './feed.ts';
import { identityProvider } from './identity-provider.ts';
import { meetingSlots } from './meeting-slots.ts';
import { meetings } from './meetings.ts';
import { messages } from './messages.ts';
import { modules } from './modules.ts';
import { notes } from './notes.ts';
import { pages } from './pages.ts';
import { pictures } from './pictures.ts';
import { people } from './people.ts';
import { polls } from './polls.ts';
import { portals } from './portals.ts';
import { qanda } from './qanda.ts';
import { realtime } from './realtime.ts';
import { scheduledItems } from './scheduled-items.ts';
import { sessionChat } from './session-chat.ts';
import { sessions } from './sessions.ts';
import { settings } from './settings.ts';
import { socialMedia } from './social-media.ts';
import { terms } from './terms.ts';
import { uploads } from './uploads.ts';
import { videoLibraries } from './video-libraries.ts';
import { video } from './video.ts';

/** Everything the platform answers; a new area gets a line here. */
export const areas: ((platform: Platform) => void)[] = [
  settings,
  modules,
  authentication,
  identityProvider,
  account,
  terms,
  businessCards,
  badges,
  people,
  companies,
  agenda,
  scheduledItems,
  sessions,
  polls,
  sessionChat,
  qanda,
  notes,
  messages,
  chats,
  calls,
  meetings,
  meetingSlots,
  feed,
  socialMedia,
  challenges,
  realtime,
  database,
  uploads,
  video,
  videoLibraries,
  documents,
  abstracts,
  pictures,
  pages,
  content,
  portals,
];
