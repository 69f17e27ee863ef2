/*
 * Offers the portal filters and, on small screens, an action sheet to choose from. The choice
 * isn't returned: it is dispatched to the store, from where the page reads it.
 */
import { inject, Injectable } from '@angular/core';
import { ActionSheetController } from '@ionic/angular/action-sheet-controller';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { PortalFilter, PortalFilterKeys } from './portal.models';
import { PortalListPageActions } from './store/portal.actions';
import { PortalFacadeService } from './store/portal-facade.service';

const { all, feature, live, past, upcoming } = PortalFilterKeys;

@Injectable({ providedIn: 'root' })
export class PortalFilterService {
  private readonly actionSheets = inject(ActionSheetController);
  private readonly facade = inject(PortalFacadeService);
  private readonly translate = inject(TranslateService);

  /**
   * Each value is both the filter's name and the key of its translation.
   */
  readonly filterTranslationKeys: PortalFilter[] = [all, feature, live, past, upcoming];

  /** The choice of a filter on small screens. Ends when it is made. */
  async showFilter(current: PortalFilter): Promise<void> {
    // Takes the translations once, so a sheet that is already open keeps its language.
    const texts: Record<string, string> = await firstValueFrom(
      this.translate.get([...this.filterTranslationKeys, 'CANCEL']),
    );
    const sheet = await this.actionSheets.create({
      header: texts[all],
      buttons: [
        ...[upcoming, feature, past, live, all].map((filterName) => ({
          text: texts[filterName],
          ...(filterName === current && {
            cssClass: 'text-accent',
            htmlAttributes: { 'aria-current': 'true' },
          }),
          handler: () => this.facade.dispatch(PortalListPageActions.updateFilter({ filterName })),
        })),
        {
          text: texts['CANCEL'],
          role: 'cancel',
          // Ionic also calls the handler of the cancel button for a tap on the backdrop, so
          // closeFilter is dispatched then too.
          handler: () => this.facade.dispatch(PortalListPageActions.closeFilter()),
        },
      ],
    });
    // Both are started together, so a dismissal during the opening animation is not missed.
    await Promise.all([sheet.present(), sheet.onWillDismiss()]);
  }
}
