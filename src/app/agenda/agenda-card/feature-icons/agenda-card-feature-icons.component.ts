/*
 * Turns the flags of a session into a row of icons, with the translated text as both tooltip and
 * label for screen readers. The list is computed from the session, so it follows when another one
 * is passed in.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TooltipDirective } from '@ui/directives/tooltip.directive';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { Session } from '../../agenda.models';

/** What a session offers on its page. */
@Component({
  selector: 'ov-agenda-card-feature-icons',
  imports: [IconComponent, TooltipDirective, TranslatePipe],
  template: `
    @for (feature of features(); track feature.icon) {
      @let text = feature.text | translate;
      <span role="img" tooltipSide="below" [attr.aria-label]="text" [ovTooltip]="text">
        <ov-icon [name]="feature.icon" />
      </span>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: 0.75rem;
    }

    ov-icon {
      font-size: 1.25rem;
      opacity: 0.7;
    }
  `,
})
export class AgendaCardFeatureIconsComponent {
  readonly session = input.required<Session>();

  /**
   * The order here is the order on screen. Video and livestream share one icon, so a session with
   * both shows it once. The template tracks by icon name, which therefore has to stay unique in
   * this list.
   */
  protected readonly features = computed(() => {
    const { video, livestream, chat_enabled, livepoll, qanda } = this.session();
    return [
      { has: video || livestream, icon: 'ondemand_video', text: 'AGENDA_CARDS_FEATURES_MEDIA' },
      { has: chat_enabled, icon: 'chat', text: 'AGENDA_CARDS_FEATURES_CHAT' },
      { has: livepoll, icon: 'poll', text: 'AGENDA_CARDS_FEATURES_POLLING' },
      { has: qanda, icon: 'question_answer', text: 'AGENDA_CARDS_FEATURES_QANDA' },
    ].filter(({ has }) => has);
  });
}
