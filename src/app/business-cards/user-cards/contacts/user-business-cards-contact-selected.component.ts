/*
 * Shows one selected contact card together with the buttons that apply to it. The selected request
 * drives everything: its profile gives the host's accessible name and the chat and video rights,
 * and profile and design together decide about phone and email. The host is hidden only while
 * nothing is selected and nothing is loading.
 */
import { Component, computed, ElementRef, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { focusElement } from '@core/focus/focus-trap';
import { getFullName } from '@people/person/person-name/name-parts';
import { BusinessCardComponent } from '../../business-card/business-card.component';
import { BusinessCardSkeletonComponent } from '../../business-card/business-card-skeleton.component';
import { injectContactRights } from '../../contact-rights';
import { ToolbarButtonComponent } from '../../toolbar-button.component';
import { BusinessCardRequest } from '../user-business-cards.models';

/**
 * buttons() filters this list and so keeps its order. Without "as const" the actions would widen
 * to string, and ContactAction would no longer be a union of these names.
 */
const BUTTONS = [
  { action: 'chat', icon: 'chat', label: 'BUSINESS_CARDS_CHAT' },
  { action: 'phone', icon: 'phone', label: 'BUSINESS_CARDS_CALL' },
  { action: 'email', icon: 'mail', label: 'BUSINESS_CARDS_EMAIL' },
  { action: 'videoCall', icon: 'video_chat', label: 'BUSINESS_CARDS_VIDEO' },
  { action: 'notes', icon: 'sticky_note_2', label: 'BUSINESS_CARDS_NOTES' },
  { action: 'download', icon: 'download', label: 'BUSINESS_CARDS_DOWNLOAD' },
  { action: 'delete', icon: 'delete', label: 'BUSINESS_CARDS_DELETE' },
] as const;

export type ContactAction = (typeof BUTTONS)[number]['action'];

/** The card that was drawn from the pile, and what can be done with it. */
@Component({
  selector: 'ov-user-business-cards-contact-selected',
  imports: [BusinessCardComponent, BusinessCardSkeletonComponent, ToolbarButtonComponent, TranslatePipe],
  templateUrl: './user-business-cards-contact-selected.component.html',
  styleUrl: './user-business-cards-contact-selected.component.scss',
  host: {
    role: 'group',
    '[attr.aria-label]': 'name()',
    '[hidden]': '!selected() && !loading()',
  },
})
export class UserBusinessCardsContactSelectedComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly selected = input<BusinessCardRequest>();
  readonly loading = input(false);
  readonly actionClicked = output<ContactAction>();

  private readonly rights = injectContactRights(computed(() => this.selected()?.card.profile));

  protected readonly name = computed(() => getFullName(this.selected()?.card.profile));
  protected readonly buttons = computed(() => {
    const card = this.selected()?.card;
    // A field needs both a value in the profile and a place among the design's profile_fields. A
    // phone number that the design doesn't list therefore gives no call button.
    const shows = (field: 'phone' | 'email') =>
      !!card?.profile[field] && card.design.profile_fields.includes(field);
    const isOffered: Partial<Record<ContactAction, boolean>> = {
      chat: this.rights().canChat,
      phone: shows('phone'),
      email: shows('email'),
      videoCall: this.rights().canVideoCall,
    };
    // Actions without an entry in isOffered are undefined there and stay. It has to be ?? and not
    // ||, or a false would turn into true as well. If only phone and chat are true, for example,
    // what remains is chat, phone, notes, download and delete.
    return BUTTONS.filter(({ action }) => isOffered[action] ?? true);
  });

  focus(): void {
    // Focusing must not scroll, so that the next line alone decides how far things move; "nearest"
    // leaves a card that is already in full view where it is.
    focusElement(this.host, { preventScroll: true });
    this.host.scrollIntoView({ block: 'nearest' });
  }
}
