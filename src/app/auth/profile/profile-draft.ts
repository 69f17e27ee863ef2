import { DraftsService, DraftValue } from '@core/store/drafts.service';
import { ProfileFormValue } from './user-profile-form/profile-form';

/** What was typed into the profile until it is saved, also while its person is on another page or logs in again. */
export const getProfileDraft = (drafts: DraftsService): DraftValue<ProfileFormValue> =>
  drafts.get('profile', () => new DraftValue<ProfileFormValue>());
