import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { isEqual } from '@core/store/stream-operators';
import { SessionPanelTab } from '../session-panel-tab';
import { SessionPanel, SessionPanelComponent } from '../session-panel/session-panel.component';
import {
  getTabHeader,
  PanelKeyPrefix,
  SessionPanelTabsComponent,
} from '../session-panel-tabs/session-panel-tabs.component';
import { getPanels, PanelSwitches } from '../session-panels.module';

/** The session or poster that the panels belong to. */
export interface PanelOwner extends PanelSwitches {
  id: number;
  /** The API's name for its kind. */
  contentType: 'session' | 'ovabstracts.abstractsubmission';
  /** Where it lies in the API. */
  baseUrl: string;
  /** Those who speak or present. */
  highlightedPeopleIds: number[];
  chat_images_enabled: boolean;
}

/** What is said in place of a panel that isn't linked or needs a login: the end of the translation key. */
const NOTICES: Partial<Record<SessionPanelTab, string>> = {
  [SessionPanelTab.Chat]: 'CHAT_TAB_NOT_AUTHED',
  [SessionPanelTab.Qanda]: 'QANDA_TAB_EMPTY',
  [SessionPanelTab.Polls]: 'POLL_TAB_EMPTY',
  [SessionPanelTab.Feedback]: 'FEEDBACK_TAB_EMPTY',
  [SessionPanelTab.Notes]: 'NOTES_TAB_NOT_AUTHED',
};

/** What stands beside a session or poster: chat, questions, polls, survey and notes, one at a time. */
@Component({
  selector: 'ov-engagement-tabs',
  imports: [SessionPanelComponent, SessionPanelTabsComponent, TranslatePipe],
  template: `
    @if (tabs().length > (hasContentTab() ? 1 : 0)) {
      <ov-session-panel-tabs
        [keyPrefix]="keyPrefix()"
        [attr.aria-label]="label() | translate"
        [tabs]="tabs()"
        [currentTab]="currentTab()"
        [notifications]="tabNotifications()"
        (changeTab)="changeTab.emit($event)"
      />
    } @else {
      <div class="line"></div>
    }
    @if (header(); as header) {
      <h2 class="ov-visually-hidden">{{ header | translate }}</h2>
    }
    @if (panel(); as panel) {
      <ov-session-panel [panel]="panel" />
    } @else if (notice(); as notice) {
      <p>{{ keyPrefix() + '_' + notice | translate }}</p>
    }
  `,
  styleUrl: './engagement-tabs.component.scss',
})
export class EngagementTabsComponent {
  readonly owner = input.required<PanelOwner>();
  readonly keyPrefix = input.required<PanelKeyPrefix>();
  /** The translation key of the tab bar's name. */
  readonly label = input.required<string>();
  readonly loggedIn = input(false);
  readonly currentTab = input<SessionPanelTab | null>();
  readonly tabNotifications = input<SessionPanelTab[]>([]);
  /** The page's own content is one of the tabs; the page shows it itself. */
  readonly hasContentTab = input(false);
  readonly changeTab = output<SessionPanelTab>();

  protected readonly tabs = computed((): SessionPanelTab[] => [
    ...(this.hasContentTab() ? [SessionPanelTab.Content] : []),
    ...getPanels(this.owner()),
  ]);

  /** The owner's record is replaced with each like or change of its stream, of which the panels need not know. */
  protected readonly panel = computed(() => this.getPanel(), { equal: isEqual });

  protected readonly notice = computed(() => NOTICES[this.currentTab() ?? SessionPanelTab.Content]);

  /** The page's own content has headings of its own. */
  protected readonly header = computed(() => {
    const tab = this.currentTab();
    return tab && tab !== SessionPanelTab.Content ? getTabHeader(this.keyPrefix(), tab) : undefined;
  });

  private getPanel(): SessionPanel | undefined {
    const { id, contentType, baseUrl, highlightedPeopleIds, chat_images_enabled, qanda, livepoll, survey } =
      this.owner();
    const name = this.currentTab();
    switch (name) {
      case SessionPanelTab.Chat: {
        const inputs = { baseUrl, highlightedPeopleIds, allowImages: chat_images_enabled };
        return this.loggedIn() ? { name, inputs } : undefined;
      }
      case SessionPanelTab.Qanda:
        return qanda ? { name, inputs: { qandaId: qanda, highlightedPeopleIds } } : undefined;
      case SessionPanelTab.Polls:
        return livepoll
          ? { name, inputs: { sessionId: id, livePollGroupId: livepoll, contentType } }
          : undefined;
      case SessionPanelTab.Feedback:
        return survey ? { name, inputs: { pollGroupId: survey } } : undefined;
      case SessionPanelTab.Notes:
        return this.loggedIn() ? { name, inputs: { filterBy: id, noteType: contentType } } : undefined;
      default:
        return undefined;
    }
  }
}
