/*
 * Draws a row of tab buttons, each with a glyph, a translated name and a marker if something is
 * unread. The component keeps no selection of its own: a click only emits `changeTab`, and the row
 * changes once the parent passes a new `currentTab`. Glyphs and key parts come from one record
 * over all tabs, so a tab without an entry doesn't compile.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TabListDirective } from '@ui/directives/tab-list.directive';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { SessionPanelTab } from '../session-panel-tab';

/** The glyph of each tab, and its part of the translation keys. */
const LOOKS: Record<SessionPanelTab, { icon: string; key: string }> = {
  [SessionPanelTab.Content]: { icon: 'info', key: 'CONTENT' },
  [SessionPanelTab.Chat]: { icon: 'chat', key: 'CHAT' },
  [SessionPanelTab.Qanda]: { icon: 'question_answer', key: 'QANDA' },
  [SessionPanelTab.Polls]: { icon: 'poll', key: 'POLL' },
  [SessionPanelTab.Feedback]: { icon: 'feedback', key: 'FEEDBACK' },
  [SessionPanelTab.Notes]: { icon: 'book', key: 'NOTES' },
};

/** What the tabs' translation keys begin with. */
export type PanelKeyPrefix = 'AGENDA_SESSION' | 'ABSTRACTS_ENGAGEMENT';

/** The translation key of a tab's name. */
export const getTabHeader = (keyPrefix: PanelKeyPrefix, tab: SessionPanelTab): string =>
  `${keyPrefix}_${LOOKS[tab].key}_TAB_HEADER`;

/** The tabs above the panels of a session or poster. */
@Component({
  selector: 'ov-session-panel-tabs',
  imports: [IconComponent, TranslatePipe],
  template: `
    @for (tab of tabs(); track tab) {
      <button
        type="button"
        role="tab"
        [attr.aria-selected]="tab === currentTab()"
        [tabindex]="tab === currentTab() ? 0 : -1"
        (click)="changeTab.emit(tab)"
      >
        <ov-icon outlined [name]="looks[tab].icon" />
        <span>
          {{ getTabHeader(keyPrefix(), tab) | translate }}
          @if (notifications().includes(tab)) {
            <span class="marker" animate.enter="ov-fade-in" animate.leave="ov-fade-out"></span>
          }
        </span>
      </button>
    }
  `,
  styleUrl: './session-panel-tabs.component.scss',
  hostDirectives: [TabListDirective],
})
export class SessionPanelTabsComponent {
  /**
   * Shown in the order given. The template tracks by the value itself, so a tab may appear only
   * once.
   */
  readonly tabs = input.required<SessionPanelTab[]>();
  /**
   * Null or undefined matches no tab, so none is marked as selected.
   */
  readonly currentTab = input<SessionPanelTab | null>();
  /** Tabs with something unread. */
  readonly notifications = input<SessionPanelTab[]>([]);
  /**
   * With `AGENDA_SESSION`, the polls tab gets the key `AGENDA_SESSION_POLL_TAB_HEADER`; the middle
   * part comes from `LOOKS`, not from the tab's value.
   */
  readonly keyPrefix = input.required<PanelKeyPrefix>();
  readonly changeTab = output<SessionPanelTab>();

  /**
   * Templates reach only members of the class, hence this and the next field for what the module
   * declares.
   */
  protected readonly looks = LOOKS;
  protected readonly getTabHeader = getTabHeader;
}
