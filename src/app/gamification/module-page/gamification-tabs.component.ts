/*
 * Renders the bar of tab buttons, with a button for entering a code among them. It knows neither
 * router nor store: the parent says which route is active and whether a code is being sent, and
 * gets the clicks back.
 */
import { Component, input, output } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { ChallengeModuleData, GamificationPageRoutes, GamificationTabRoute } from '../gamification.models';

/**
 * The order here is the order on screen. The entry without a tabRoute is the code button: the
 * template uses the missing route to tell it from the tabs, so a new tab needs a route to be drawn
 * as one.
 */
const TABS: { tabRoute?: GamificationTabRoute; icon: string; label: string }[] = [
  {
    tabRoute: GamificationPageRoutes.complete,
    icon: 'assignment_turned_in',
    label: 'GAMIFICATION_NAV_ITEM_COMPLETE',
  },
  {
    tabRoute: GamificationPageRoutes.incomplete,
    icon: 'assignment',
    label: 'GAMIFICATION_NAV_ITEM_INCOMPLETE',
  },
  { icon: 'touch_app', label: 'GAMIFICATION_NAV_ITEM_ENTER_CODE' },
  {
    tabRoute: GamificationPageRoutes.leaderboard,
    icon: 'format_list_numbered',
    label: 'GAMIFICATION_NAV_ITEM_LEADERBOARD',
  },
  { tabRoute: GamificationPageRoutes.info, icon: 'info', label: 'GAMIFICATION_NAV_ITEM_INFO' },
];

@Component({
  selector: 'ov-gamification-tabs',
  imports: [IconComponent, IonSpinner, TranslatePipe],
  template: `
    <nav [attr.aria-label]="'GAMIFICATION_CHALLENGES' | translate">
      @for (tab of tabs; track tab) {
        @if (tab.tabRoute; as tabRoute) {
          <button
            type="button"
            [attr.aria-pressed]="tabRoute === activeRoute()"
            (click)="tabClick.emit({ tabRoute })"
          >
            <span class="icon"><ov-icon [name]="tab.icon" /></span>
            <span class="label">{{ tab.label | translate }}</span>
          </button>
        } @else if (challengeModule()?.allow_answer_all) {
          <button
            type="button"
            class="code"
            [attr.aria-disabled]="isSubmitting() || null"
            (click)="enterCodeClick.emit()"
          >
            <span class="icon">
              @if (isSubmitting()) {
                <ion-spinner aria-hidden="true" />
              } @else {
                <ov-icon [name]="tab.icon" />
              }
            </span>
            <span class="label">{{ tab.label | translate }}</span>
          </button>
        }
      }
    </nav>
  `,
  styleUrl: './gamification-tabs.component.scss',
})
export class GamificationTabsComponent {
  /**
   * While this is undefined, or allow_answer_all is false, the code button is left out and the
   * four tabs remain.
   */
  readonly challengeModule = input<ChallengeModuleData>();
  /**
   * Compared strictly with each tabRoute; a value that matches none leaves all tabs unpressed.
   */
  readonly activeRoute = input<string>();
  /** A code is on its way. */
  readonly isSubmitting = input(false);
  readonly tabClick = output<{ tabRoute: GamificationTabRoute }>();
  /**
   * Still emits while isSubmitting is true, as aria-disabled does not stop clicks; the listener
   * has to ignore those.
   */
  readonly enterCodeClick = output();

  protected readonly tabs = TABS;
}
