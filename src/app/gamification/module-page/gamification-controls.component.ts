/*
 * Joins the store to the stats, login and tab components, which only take inputs and emit outputs.
 * Signals from the facades flow down into them, and their clicks come back here to be dispatched
 * as actions with the module id added. Two inputs choose which parts are shown, so a page can
 * place the figures and the tabs in separate instances.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { pathSegments } from '@core/routing/path-segments';
import { AppRoutingFacadeService } from '@core/routing/store/app-routing-facade.service';
import { RunningWritesService } from '@core/store/running-writes.service';
import { GamificationTabRoute } from '../gamification.models';
import { GamificationFacadeService } from '../store/gamification-facade.service';
import { GamificationPageActions, moduleCodeKey } from '../store/gamification.actions';
import { GamificationLoginComponent } from './gamification-login.component';
import { GamificationStatsComponent } from './gamification-stats.component';
import { GamificationTabsComponent } from './gamification-tabs.component';

/** A bar with the player's standing, the tabs, or both. */
@Component({
  selector: 'ov-gamification-controls',
  imports: [GamificationLoginComponent, GamificationStatsComponent, GamificationTabsComponent],
  template: `
    @if (displayUserInfo()) {
      @if (isAuthenticated()) {
        <ov-gamification-stats [person]="person()" [progress]="page()?.data?.progress" [counts]="counts()" />
      } @else {
        <ov-gamification-login (loginClick)="logIn()" />
      }
    }
    @if (displayTabs()) {
      <ov-gamification-tabs
        [challengeModule]="page()?.data?.challengeModule"
        [activeRoute]="activeRoute()"
        [isSubmitting]="isSubmitting()"
        (tabClick)="openTab($event.tabRoute)"
        (enterCodeClick)="enterCode()"
      />
    }
  `,
  styles: `
    :host {
      z-index: 1;
      display: grid;
      grid-template-columns: minmax(0, 780px);
      justify-content: center;
      background: var(--ov-card-background);
      box-shadow: 0 0 0 1px var(--ov-border-color);
    }

    /* A phone held sideways has no height to spare: figures and tabs share a line. */
    @media (height < 500px) {
      :host:has(> :nth-child(2)) {
        grid-template-columns: minmax(0, 18rem) minmax(0, 32rem);
      }
    }
  `,
})
export class GamificationControlsComponent {
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly facade = inject(GamificationFacadeService);
  private readonly writes = inject(RunningWritesService);

  readonly moduleId = input.required<number>();
  /**
   * Off by default, like displayTabs: an instance given neither renders no content.
   */
  readonly displayUserInfo = input(false);
  readonly displayTabs = input(false);

  /**
   * Undefined until the stream emits, which the template treats like signed out and shows the
   * login.
   */
  protected readonly isAuthenticated = toSignal(this.authentication.isAuthenticated());
  protected readonly person = toSignal(this.authentication.getAuthenticatedPerson());
  protected readonly page = toSignal(this.facade.getGamificationPageState());
  protected readonly counts = toSignal(this.facade.getChallengeCounts());
  /**
   * The key is made from the module id, so a new id makes this look up that module's submission
   * instead.
   */
  protected readonly isSubmitting = computed(() => this.writes.isRunning(moduleCodeKey(this.moduleId())));
  /**
   * The last segment of the address names the open tab: for a path ending in /leaderboard this is
   * 'leaderboard', which the tabs compare with their own routes. An address without segments gives
   * undefined, and no tab is marked.
   */
  protected readonly activeRoute = toSignal(
    inject(AppRoutingFacadeService)
      .getUrl()
      .pipe(map((url) => pathSegments(url).at(-1))),
  );

  protected logIn(): void {
    this.facade.dispatch(GamificationPageActions.goToLogin());
  }

  protected openTab(tabRoute: GamificationTabRoute): void {
    this.facade.dispatch(GamificationPageActions.goToTab({ tabRoute, moduleId: this.moduleId() }));
  }

  /**
   * The check is needed here because the tab button is only marked with aria-disabled while a code
   * is on its way, and such a button still emits clicks.
   */
  protected enterCode(): void {
    if (this.isSubmitting()) return;
    this.facade.dispatch(GamificationPageActions.selectEnterCode({ challengeModuleId: this.moduleId() }));
  }
}
