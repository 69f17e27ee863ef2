/*
 * Shows the signed-in person and a list of entries, and turns a picked entry into a navigation, a
 * callback or both before it closes the right sidebar. Entries and person come from observables
 * but are read as signals, so both are undefined until their sources first emit.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { NavigationHistoryService } from '@core/routing/navigation-history/navigation-history.service';
import { AppRoutingFacadeService } from '@core/routing/store/app-routing-facade.service';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { PersonNameComponent } from '@people/person/person-name/person-name.component';
import { CustomCssSwitchComponent } from '@shell/display-switches/custom-css-switch.component';
import { SidebarService, SidebarSide } from '@shell/layout/sidebar.service';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { RightSidebarItem, SidebarRightItemsService } from './sidebar-right-items.service';

/** The user menu. */
@Component({
  selector: 'ov-sidebar-right',
  imports: [CustomCssSwitchComponent, IconComponent, PersonNameComponent, TranslatePipe],
  templateUrl: './sidebar-right.component.html',
  styleUrl: './sidebar-right.component.scss',
})
export class SidebarRightComponent {
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly history = inject(NavigationHistoryService);
  private readonly routing = inject(AppRoutingFacadeService);
  private readonly sidebars = inject(SidebarService);

  protected readonly items = toSignal(inject(SidebarRightItemsService).getRightSidebarItems());
  protected readonly person = toSignal(this.authentication.getAuthenticatedPerson());
  /**
   * The fallback to an empty object keeps the destructuring from throwing while there is no
   * person; all three params are then undefined. Note the renaming: `last_name` goes out as
   * `secondName` and `pronouns` as `suffix`.
   */
  protected readonly nameParams = computed(() => {
    const { first_name, last_name, pronouns } = this.person() ?? {};
    return { firstName: first_name, secondName: last_name, suffix: pronouns };
  });

  /**
   * An item may have a page, a callback, both or neither, and the sidebar closes in each case. A
   * page "x" is dispatched as the url segments ["x"].
   */
  protected choose({ page, onClick }: RightSidebarItem): void {
    if (page) {
      // Comes before the dispatch, so that it can't wipe what the new navigation records.
      this.history.forget();
      this.routing.dispatch(AppRoutingActions.goToAppUserPage({ urlSegments: [page] }));
    }
    onClick?.();
    this.close();
  }

  protected close(): void {
    void this.sidebars.close(SidebarSide.Right);
  }
}
