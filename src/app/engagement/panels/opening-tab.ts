import { inject } from '@angular/core';
import { distinctUntilChanged, map, Observable } from 'rxjs';
import { PageTabService } from '@core/routing/page-tab.service';
import { Breakpoints, BreakpointService } from '@core/services/breakpoint.service';
import { SessionPanelTab } from './session-panel-tab';
import { getPanels, PanelSwitches } from './session-panels.module';

/**
 * The tab with which a session or poster opens: the one that was left, or the first. That one again whenever the
 * tabs move from above the content to its side, or back.
 */
export function injectOpeningTab(): (switches: PanelSwitches) => Observable<SessionPanelTab | null> {
  const breakpoints = inject(BreakpointService);
  const pageTab = inject(PageTabService);

  return (switches) =>
    breakpoints
      .is(({ width }) => width >= Breakpoints.Large)
      .pipe(
        distinctUntilChanged(),
        map((isLarge, moves) => {
          const tabs = [...(isLarge ? [] : [SessionPanelTab.Content]), ...getPanels(switches)];
          return (moves === 0 && pageTab.read(tabs)) || (tabs.at(0) ?? null);
        }),
      );
}
