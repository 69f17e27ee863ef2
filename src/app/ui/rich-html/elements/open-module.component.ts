import { Component, computed, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { firstValueFrom } from 'rxjs';
import { isInGroups } from '@core/login/is-in-groups';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { ModuleService } from '@core/modules/module.service';
import { ToastService } from '@core/notifications/toast.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { currentValue } from '@core/store/current-value';
import { parseOptions } from './options';

/** Opens a module of the app. It can be meant for some groups of people only. */
@Component({
  selector: 'ov-open-module',
  template: '@if (visible()) {<ng-content />}',
  styles: `
    :host {
      cursor: pointer;
    }

    :host(.ov-withheld) {
      display: none !important;
    }
  `,
  host: {
    role: 'button',
    tabindex: '0',
    '[class.ov-withheld]': '!visible()',
    '(click)': 'openModule($event)',
    '(keyup.enter)': 'openByKeyboard($event)',
    '(keydown.space)': 'openByKeyboard($event)',
  },
})
export class OpenModuleComponent {
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly moduleService = inject(ModuleService);
  private readonly toasts = inject(ToastService);

  readonly id = input<string>();
  /** JSON with `allowedGroups`: ids with commas between them, and nothing else. */
  readonly options = input<string>();
  readonly moduleClick = output<string>();

  private readonly person = toSignal(inject(AuthenticationFacadeService).getAuthenticatedPerson());

  protected readonly visible = computed(() => {
    const options = parseOptions<{ allowedGroups: string }>(this.options());
    // What can't be read may have been meant for some only.
    if (!options) return false;
    if (!options.allowedGroups) return true;
    return isInGroups(this.person(), String(options.allowedGroups).split(','));
  });

  protected openByKeyboard(event: Event): void {
    // A control in the content is pressed by its own keys, and clicked by them.
    if (event.target === event.currentTarget) void this.openModule(event);
  }

  protected async openModule(event: Event): Promise<void> {
    const id = this.id();
    const appName = currentValue(this.appCore.getAppName());
    // Something in the content may have dealt with the event.
    if (!id || !appName || event.defaultPrevented) return;
    event.preventDefault();
    try {
      const module = await firstValueFrom(this.moduleService.getModule(appName, id));
      this.moduleClick.emit(id);
      await this.moduleService.handleModule(module);
    } catch {
      this.toasts.error();
    }
  }
}
