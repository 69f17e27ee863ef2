import { SessionDescriptionComponent } from './description/session-description.component';
import { SessionDocumentsListComponent } from './documents/session-documents-list.component';
import { SessionPeopleListComponent } from './people/session-people-list.component';
import { SessionContentSectionComponent } from './section/session-content-section.component';
import { SessionTitleComponent } from './title/session-title.component';

// The compiler looks for the pieces in the file that their list comes from.
export * from './description/session-description.component';
export * from './documents/session-documents-list.component';
export * from './people/session-people-list.component';
export * from './section/session-content-section.component';
export * from './title/session-title.component';

/** What the pages of sessions and posters are made of, for a component's `imports`. */
export const SessionContentModule = [
  SessionContentSectionComponent,
  SessionDescriptionComponent,
  SessionDocumentsListComponent,
  SessionPeopleListComponent,
  SessionTitleComponent,
] as const;
