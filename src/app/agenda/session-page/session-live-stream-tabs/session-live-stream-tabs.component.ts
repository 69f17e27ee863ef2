/*
 * Shows a row of tabs and beneath it the panel of the chosen one. The parent owns the choice: a
 * click only emits changeTab, and the panel follows when currentTab comes back as an input. From
 * the session, the login and that tab a plain description of the panel is built, a name with its
 * inputs, which the panel component receives. Where there is none, a notice may ask for a login
 * instead.
 */
import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SessionPanelBasePaths, SessionPanelTab } from '@engagement/panels/session-panel-tab';
import { getPanels } from '@engagement/panels/session-panels.module';
import {
  SessionPanel,
  SessionPanelComponent,
} from '@engagement/panels/session-panel/session-panel.component';
import { SessionPanelTabsComponent } from '@engagement/panels/session-panel-tabs/session-panel-tabs.component';
import { FullSession } from '../../agenda.models';

/** What stands beside the session: chat, questions, polls, survey and notes, one at a time. */
@Component({
  selector: 'ov-session-live-stream-tabs',
  imports: [SessionPanelComponent, SessionPanelTabsComponent, TranslatePipe],
  template: `
    @if (tabs().length > (hasContentTab() ? 1 : 0)) {
      <ov-session-panel-tabs
        keyPrefix="AGENDA_SESSION"
        [attr.aria-label]="'AGENDA_ARIA_LABEL_PANEL_LIVESTREAM_INTERACTIONS_TABS' | translate"
        [tabs]="tabs()"
        [currentTab]="currentTab()"
        [notifications]="tabNotifications()"
        (changeTab)="changeTab.emit($event)"
      />
    } @else {
      <div class="line"></div>
    }
    @if (panel(); as panel) {
      <ov-session-panel [panel]="panel" />
    } @else if (notice(); as notice) {
      <p>{{ notice | translate }}</p>
    }
  `,
  styleUrl: './session-live-stream-tabs.component.scss',
})
export class SessionLiveStreamTabsComponent {
  readonly session = input.required<FullSession>();
  readonly loggedIn = input(false);
  readonly currentTab = input<SessionPanelTab | null>();
  readonly tabNotifications = input<SessionPanelTab[]>([]);
  /** The page's own content is one of the tabs; the page shows it itself. */
  readonly hasContentTab = input(false);
  readonly changeTab = output<SessionPanelTab>();

  /**
   * The template shows the row only if there is something besides the content. With the content
   * tab, one entry gives just a line and two give the row; without it, one entry is enough.
   */
  protected readonly tabs = computed((): SessionPanelTab[] => [
    ...(this.hasContentTab() ? [SessionPanelTab.Content] : []),
    ...getPanels(this.session()),
  ]);

  /** The session's record is replaced whenever its live stream changes, of which the panels need not know. */
  protected readonly panel = computed(() => this.getPanel(), {
    // Compares what the panel would receive: if only the live stream of the session changed, both
    // texts are equal, the old object stays and the panel's input doesn't change. It works because
    // the descriptions are plain data, built with their keys in the same order each time.
    equal: (a, b) => JSON.stringify(a) === JSON.stringify(b),
  });

  /**
   * Covers the two tabs whose panels need a login. The others depend only on the session, so they
   * get no notice here.
   */
  protected readonly notice = computed(() => {
    if (this.loggedIn()) return undefined;
    if (this.currentTab() === SessionPanelTab.Chat) return 'AGENDA_SESSION_CHAT_TAB_NOT_AUTHED';
    if (this.currentTab() === SessionPanelTab.Notes) return 'AGENDA_SESSION_NOTES_TAB_NOT_AUTHED';
    return undefined;
  });

  /**
   * Gives undefined whenever the chosen tab can't be shown: for want of a login with chat and
   * notes, for want of an id with the rest. The current tab isn't checked against the list of
   * tabs, so these conditions have to hold by themselves.
   */
  private getPanel(): SessionPanel | undefined {
    const { id, agenda, speakers, chat_images_enabled, qanda, livepoll, survey } = this.session();
    const highlightedPeopleIds = speakers.map((speaker) => speaker.id);
    const name = this.currentTab();
    switch (name) {
      case SessionPanelTab.Chat: {
        const baseUrl = SessionPanelBasePaths.agendaSession(agenda, id);
        const inputs = { baseUrl, highlightedPeopleIds, allowImages: chat_images_enabled };
        return this.loggedIn() ? { name, inputs } : undefined;
      }
      // Needs no login, only an id: a session without one gets neither a panel nor a notice. Polls
      // and feedback go by the same rule.
      case SessionPanelTab.Qanda:
        return qanda ? { name, inputs: { qandaId: qanda, highlightedPeopleIds } } : undefined;
      case SessionPanelTab.Polls: {
        return livepoll
          ? { name, inputs: { sessionId: id, livePollGroupId: livepoll, contentType: 'session' } }
          : undefined;
      }
      case SessionPanelTab.Feedback:
        return survey ? { name, inputs: { pollGroupId: survey } } : undefined;
      case SessionPanelTab.Notes:
        return this.loggedIn() ? { name, inputs: { filterBy: id, noteType: 'session' } } : undefined;
      // The content tab ends up here, as does no tab at all.
      default:
        return undefined;
    }
  }
}
