/*
 * Decides which chat generation the screens use and whether conversations open in a popup. The
 * second answer depends on the first, as the popup exists for the newer generation alone.
 */
import { inject, Injectable } from '@angular/core';
import { combineLatest, distinctUntilChanged, map, Observable } from 'rxjs';
import { Breakpoints, BreakpointService } from '@core/services/breakpoint.service';
import { EnvironmentService } from '@core/services/environment.service';
import { ExperimentalMode } from '@core/services/experimental-mode';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';

/** Which generation of the chat screens is shown, and where. */
@Injectable({ providedIn: 'root' })
export class ChatPopupService {
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly breakpoints = inject(BreakpointService);
  private readonly environment = inject(EnvironmentService);

  useV2(): boolean {
    return ExperimentalMode.isExperimentalModeOn() || this.environment.USE_V2_CHAT;
  }

  /** Whether conversations open above the page, not as one. */
  usePopup(): Observable<boolean> {
    // All three conditions must hold: an app that allows chat, the newer generation and a wide
    // screen. Until the settings are there the answer is false. Repeated equal answers are
    // dropped, so resizing on one side of the breakpoint emits nothing.
    return combineLatest([
      this.appCore.getAppSettings(),
      this.breakpoints.matches(`(max-width: ${Breakpoints.Medium}px)`),
    ]).pipe(
      map(([app, isNarrow]) => !!app?.can_chat && this.useV2() && !isNarrow),
      distinctUntilChanged(),
    );
  }
}
