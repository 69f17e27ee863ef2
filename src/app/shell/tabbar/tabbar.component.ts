/*
 * Offers the tab entries as links and opens a sheet with the full menu on demand. Store values are
 * read as signals, partly for the template and partly to fill the sheet. When the sheet closes,
 * its result decides whether the terms are opened, the portal is returned to, or nothing more
 * happens.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { DialogService } from '@core/dialogs/dialog.service';
import { NavigationFacadeService } from '@core/navigation/store/navigation-facade.service';
import { NavigationActions } from '@core/navigation/store/navigation.actions';
import { NavigationHistoryService } from '@core/routing/navigation-history/navigation-history.service';
import { AppRoutingFacadeService } from '@core/routing/store/app-routing-facade.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { ModuleIconComponent } from '@shell/left-sidebar/module-icon/module-icon.component';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { TabbarMoreComponent, TabbarMoreResult } from './tabbar-more.component';

/** The modules that the organiser picked for small screens, in place of the left menu. */
@Component({
  selector: 'ov-tabbar',
  imports: [IconComponent, ModuleIconComponent, RouterLink, TranslatePipe],
  templateUrl: './tabbar.component.html',
  styleUrl: './tabbar.component.scss',
})
export class TabbarComponent {
  private readonly dialogs = inject(DialogService);
  private readonly history = inject(NavigationHistoryService);
  private readonly navigation = inject(NavigationFacadeService);
  private readonly translate = inject(TranslateService);

  /**
   * The empty array lets the template loop over the tabs before the store has emitted.
   */
  protected readonly tabs = toSignal(this.navigation.getTabbarEntries(), { initialValue: [] });
  protected readonly selectedModule = toSignal(inject(AppRoutingFacadeService).getCurrentModuleId());
  /**
   * Labels are shown when the app has no menu settings at all. Once settings exist the flag
   * decides, and a missing flag counts as off: no `menu_settings` gives true, `{}` gives false.
   * Until the first emission the signal is undefined.
   */
  protected readonly showLabels = toSignal(
    inject(AppCoreFacadeService)
      .getAppSettings()
      .pipe(map((app) => !app?.menu_settings || !!app.menu_settings.show_tab_bar_labels)),
  );
  private readonly modules = toSignal(this.navigation.getMenuEntries());
  private readonly portalConfig = toSignal(this.navigation.getPortalConfig());

  protected leavePage(): void {
    this.history.forget();
  }

  protected openMore(): void {
    // The signals are read once, at opening, so later changes in the store don't reach this
    // object.
    const componentProps = {
      modules: this.modules(),
      selectedModuleId: this.selectedModule(),
      portalConfig: this.portalConfig(),
    };
    const htmlAttributes = { 'aria-label': this.translate.instant('TABBAR_MENU') };
    this.dialogs
      .openDialog<TabbarMoreResult>({ component: TabbarMoreComponent, componentProps, htmlAttributes })
      .subscribe((result) => {
        // The result is undefined when the sheet was left through a module link, hence the
        // optional access; neither action is dispatched then.
        if (result?.terms) this.navigation.dispatch(NavigationActions.openTermsAndConditions());
        else if (result?.portal) this.navigation.dispatch(NavigationActions.portalReturnClick());
      });
  }
}
