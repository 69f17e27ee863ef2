import { Injectable } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { isPresetBackground } from '../../business-card/card-face';
import { BusinessCardDesign, EVENT_BACKGROUND } from '../../business-cards.models';

/** Turns one's design into the form in which it is edited, and back. */
@Injectable({ providedIn: 'root' })
export class UserBusinessCardsFormService {
  generateEditForm(design: BusinessCardDesign) {
    const list = (values: string[]) =>
      new FormControl(values, { nonNullable: true, validators: Validators.required });
    // The server may answer the event's picture with its address.
    const background =
      !design.background || isPresetBackground(design.background) ? design.background : EVENT_BACKGROUND;
    return new FormGroup({
      profile_fields: list(design.profile_fields),
      social_fields: list(design.social_fields),
      background: new FormControl<string | null>(background || null),
      company_logo: new FormControl(design.company_logo),
      custom_background: new FormControl(design.custom_background),
      custom_card_color: new FormControl(design.custom_card_color),
      custom_text_color: new FormControl(design.custom_text_color),
    });
  }

  /** What a colour or an upload covers is not saved. */
  readDesign(form: ReturnType<UserBusinessCardsFormService['generateEditForm']>): BusinessCardDesign {
    const design = form.getRawValue();
    if (design.custom_card_color) return { ...design, background: null, custom_background: null };
    return design.custom_background ? { ...design, background: null } : design;
  }
}
