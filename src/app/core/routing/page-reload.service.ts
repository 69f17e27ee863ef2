import { inject, Injectable } from '@angular/core';
import { ChildrenOutletContexts, PRIMARY_OUTLET } from '@angular/router';
import { firstValueFrom, isObservable } from 'rxjs';
import { WindowToken } from '@core/services/window.token';
import { DialogService } from '@ui/frame/dialog.service';
import { DeactivatablePage } from './guards/can-deactivate.guard';

/** Stands between what somebody has entered and whatever loads the client anew. */
@Injectable({ providedIn: 'root' })
export class PageReloadService {
  private readonly dialogs = inject(DialogService);
  private readonly outlets = inject(ChildrenOutletContexts);
  private readonly window = inject(WindowToken);

  /** Tells of texts that no field may show. Their service comes after the start. */
  hasUnsentText = (): boolean => false;

  /** One question at most: about typed text, wherever it stands, else what the page asks before it is left. */
  async mayReload(): Promise<boolean> {
    const question = { title: 'USER_PROFILE_UNSAVED_CHANGES_CONFIRM_TITLE', message: 'RELOAD_DISCARDS_TEXT' };
    const answer = this.hasTypedText()
      ? this.dialogs.showConfirm(question)
      : (this.getPage()?.canDeactivate?.() ?? true);
    const mayReload = !!(await (isObservable(answer)
      ? firstValueFrom(answer, { defaultValue: false })
      : answer));
    if (mayReload) this.hasUnsentText = () => false;
    return mayReload;
  }

  /** Searches don't count, nor what a form was filled with. */
  hasTypedText(): boolean {
    if (this.hasUnsentText()) return true;
    const fields = this.window.document.querySelectorAll<HTMLElement>(
      'textarea, [contenteditable=true], input:is([type=text], [type=email], [type=tel], [type=url], :not([type]))',
    );
    return [...fields].some(
      (field) =>
        (field.isContentEditable ? field.textContent : (field as HTMLInputElement).value).trim() &&
        !field.closest('.ng-pristine, [role=search], ov-search-input'),
    );
  }

  private getPage(): DeactivatablePage | undefined {
    let page: DeactivatablePage | undefined;
    for (let context = this.outlets.getContext(PRIMARY_OUTLET); context?.outlet?.isActivated;) {
      page = context.outlet.component as DeactivatablePage;
      context = context.children.getContext(PRIMARY_OUTLET);
    }
    return page;
  }
}
