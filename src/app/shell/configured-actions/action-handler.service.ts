/*
 * Turns configured actions into page changes, dialogs, links and documents. handleActions goes
 * through a list and hands each entry to handleAction, which looks for an item page first and then
 * decides by type. Both handleActions and handleDocument remember the person at the start and ask
 * again after waiting, so that nothing opens for somebody else.
 */
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { AgendaModuleService } from '@agenda/agenda-module.service';
import { DocumentsApiService } from '@content/documents/documents-api.service';
import { MinglaService } from '@content/networking/mingla.service';
import { ActionEnum } from '@core/api-model/action.enums';
import { DialogService } from '@core/dialogs/dialog.service';
import { AppAction } from '@core/modules/module.models';
import { ToastService } from '@core/notifications/toast.service';
import { UrlUtilityService } from '@core/rest/url-utility.service';
import { pathSegments } from '@core/routing/path-segments';
import { RoutePath, UserPagePath } from '@core/routing/route-paths';
import { AppRoutingFacadeService } from '@core/routing/store/app-routing-facade.service';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { CurrentPersonService } from '@core/store/current-person.service';
import { currentValue } from '@core/store/current-value';

/** The pages that an action can open, with its value as the item's id. */
const ITEM_PAGES: Partial<Record<ActionEnum, string>> = {
  OPEN_SESSION: RoutePath.session,
  OPEN_PROFILE: RoutePath.person,
  OPEN_COMPANY: RoutePath.company,
  OPEN_MAP: RoutePath.map,
  OPEN_SURVEY: RoutePath.poll,
  OPEN_INFOBOOTH: RoutePath.infoPage,
  OPEN_QANDA: RoutePath.qanda,
  OPEN_LIVE_POLL: RoutePath.livePoll,
};

const OTHER_PAGES: ActionEnum[] = [ActionEnum.OPENMODULE, ActionEnum.OPENAGENDAFILTERS, ActionEnum.OPENBADGE];

/**
 * Tells which actions may run behind an open dialog. Links and documents are not among them and
 * wait until it is closed.
 */
const changesPage = ({ action }: AppAction): boolean => action in ITEM_PAGES || OTHER_PAGES.includes(action);

/** Runs the actions that organisers attach to menu entries, pages, tiles and events. */
@Injectable({ providedIn: 'root' })
export class ActionHandlerService {
  private readonly agendaModules = inject(AgendaModuleService);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly currentPerson = inject(CurrentPersonService);
  private readonly dialogs = inject(DialogService);
  private readonly documentsApi = inject(DocumentsApiService);
  private readonly networking = inject(MinglaService);
  private readonly urls = inject(UrlUtilityService);
  private readonly router = inject(Router);
  private readonly routing = inject(AppRoutingFacadeService);
  private readonly toasts = inject(ToastService);

  /**
   * One after another; one that fails doesn't keep the next from running. What follows a dialog waits until it
   * is closed, except for a change of the page, which takes place behind it.
   */
  async handleActions(actions: AppAction[] | undefined): Promise<void> {
    // Taken before the first await, so that it stands for the person who started the list.
    const isTheirs = this.currentPerson.remember();
    let dialogClosed: Promise<void> | undefined;
    for (const action of actions ?? []) {
      // For OPENDIALOG, OPEN_SESSION, OPENURL the dialog opens, the session opens behind it, and
      // the link waits for the dialog to close.
      if (dialogClosed && !changesPage(action)) await dialogClosed;
      // Asked on every turn and after the wait for a dialog; once it fails, the rest of the list
      // is dropped.
      if (!isTheirs()) return;
      // The catch is attached right away because a dialog's promise may be awaited late or not at
      // all, and a failure would then go unhandled. It also makes dialogClosed resolve after a
      // failure, so the next action isn't blocked.
      const done = this.handleAction(action).catch((error: unknown) => this.toasts.failure(error));
      // One variable is enough for several dialogs: a second one doesn't change the page, so it
      // waits for the first to close.
      if (action.action === ActionEnum.OPENDIALOG) dialogClosed = done;
      else await done;
    }
  }

  async handleAction({ action, value }: AppAction): Promise<void> {
    const itemPage = ITEM_PAGES[action];
    if (itemPage)
      return this.routing.dispatch(AppRoutingActions.goToAppPage({ urlSegments: [itemPage, value] }));

    // The values are text, so numeric ids are parsed: '42' becomes 42. A type without a case
    // resolves without doing anything.
    switch (action) {
      case ActionEnum.OPENDIALOG:
        return this.showDialog(value);
      case ActionEnum.OPENURL:
        return this.urls.open(value);
      case ActionEnum.OPENMODULE:
        return this.openModule(value);
      case ActionEnum.OPENDOCUMENT:
        return this.handleDocument(value);
      case ActionEnum.OPENAGENDAFILTERS:
        return this.agendaModules.openModuleWithFilterOpen(Number.parseInt(value, 10));
      case ActionEnum.OPENMINGLAROOM:
        return this.networking.generateLinkAndOpenRoom(Number.parseInt(value, 10));
      case ActionEnum.OPENBADGE:
        return this.routing.dispatch(
          AppRoutingActions.goToAppUserPage({ urlSegments: [UserPagePath.badge] }),
        );
    }
  }

  /**
   * A failed request rejects, and a caller other than handleActions has to deal with that itself.
   * Text that isn't a number becomes NaN, which equals no id, so no document is found.
   */
  async handleDocument(value: string): Promise<void> {
    const documentId = Number.parseInt(value, 10);
    // Has to come before the request, as the person may change while the documents load.
    const isTheirs = this.currentPerson.remember();
    const documents = await firstValueFrom(this.documentsApi.getDocuments(this.getAppName()));
    if (isTheirs()) this.urls.open(documents.find(({ id }) => id === documentId)?.link);
  }

  private async showDialog(message: string): Promise<void> {
    // The promise stays pending until the notice emits; handleActions relies on this to know when
    // the dialog is closed.
    await firstValueFrom(this.dialogs.showNotice({ message, confirmText: 'CLOSE', staysOpen: true }));
  }

  /**
   * Leaves the router alone if the module is already open in this app. Only the first three
   * segments are compared, so a page deeper inside the module counts as open too. The ids are
   * compared as text, without parsing.
   */
  private openModule(moduleId: string): void {
    const [appName, page, openId] = pathSegments(this.router.url);
    const isOpen = appName === this.getAppName() && page === RoutePath.module && openId === moduleId;
    if (!isOpen) this.routing.dispatch(AppRoutingActions.goToAppModule({ urlSegments: [moduleId] }));
  }

  private getAppName(): string {
    return currentValue(this.appCore.getAppName()) ?? '';
  }
}
