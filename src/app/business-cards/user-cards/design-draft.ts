import { WritableSignal } from '@angular/core';
import { DraftsService, DraftValue } from '@core/store/drafts.service';
import { BusinessCardDesign } from '../business-cards.models';

interface DesignDraft {
  design: BusinessCardDesign;
  /** The saved design that it changes. */
  former: BusinessCardDesign;
}

/** What the server doesn't have yet of one's card. Reads a signal. */
export function getDesignDraft(drafts: DraftsService): WritableSignal<DesignDraft | undefined> {
  return drafts.get('business-card', () => new DraftValue<DesignDraft>()).value;
}
