/*
 * Picks the layout by the number of items: a row to choose from for several, a single card for
 * one, and nothing for an empty list. Both layouts report the chosen item back here, where it is
 * turned into a navigation action before the dialog closes. Banner and sidebar state come from the
 * store and are handed down, so the layouts need no access to it.
 */
import { Component, inject, input, ViewEncapsulation } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { injectCloseDialog } from '@core/dialogs/close-dialog';
import { NavigationFacadeService } from '@core/navigation/store/navigation-facade.service';
import { ModuleTypePath, RoutePath, UserPagePath } from '@core/routing/route-paths';
import { AppRoutingFacadeService } from '@core/routing/store/app-routing-facade.service';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { NowNextMultiDialogComponent } from '../now-next-multi-dialog/now-next-multi-dialog.component';
import { NowNextSingleDialogComponent } from '../now-next-single-dialog/now-next-single-dialog.component';
import { NowNextItem } from '../now-next.models';

/** What comes next, over the bottom of the screen. */
@Component({
  selector: 'ov-now-next-dialog',
  imports: [NowNextMultiDialogComponent, NowNextSingleDialogComponent],
  template: `
    @if (nextItems().length > 1) {
      <ov-now-next-multi-dialog
        [nextItems]="nextItems()"
        [appBanner]="app()?.theme?.banner_image"
        [sidebarCollapsed]="!!sidebarCollapsed()"
        (goToItem)="open($event)"
      />
    } @else if (nextItems()[0]; as item) {
      <ov-now-next-single-dialog
        [nextItem]="item"
        [appBanner]="app()?.theme?.banner_image"
        (goToItem)="open(item)"
        (closeClicked)="close()"
      />
    }
  `,
  styleUrl: './now-next-dialog.component.scss',
  // The styles also reach the popover around the dialog.
  encapsulation: ViewEncapsulation.None,
})
export class NowNextDialogComponent {
  protected readonly close = injectCloseDialog();
  private readonly routing = inject(AppRoutingFacadeService);

  readonly nextItems = input<NowNextItem[]>([]);

  /**
   * Undefined until the settings have arrived, hence the optional chaining in the template.
   */
  protected readonly app = toSignal(inject(AppCoreFacadeService).getAppSettings());
  /**
   * May be undefined at first as well; the template turns that into false.
   */
  protected readonly sidebarCollapsed = toSignal(inject(NavigationFacadeService).getLeftSidebarCollapsed());

  /**
   * An item with a session leads to that session, within the agenda it belongs to, which need not
   * be the one on screen. An item without one leads to the person's meetings.
   */
  protected open({ session }: NowNextItem): void {
    this.routing.dispatch(
      session
        ? AppRoutingActions.goToAppModule({
            urlSegments: [session.agenda, ModuleTypePath.agenda, RoutePath.session, session.id],
          })
        : AppRoutingActions.goToAppUserPage({ urlSegments: [UserPagePath.meetings] }),
    );
    // Runs for either destination, also when the single card opened its item by itself.
    this.close();
  }
}
