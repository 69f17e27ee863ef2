/*
 * Turns whatever it wraps into a button that opens an agenda with its filters showing. Click and
 * keyboard lead to the same method, which looks the module up first and opens it only if it really
 * is an agenda. An event that was already handled is left alone, so links or buttons inside the
 * content keep working.
 */
import { Component, DestroyRef, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ModuleApiService } from '@core/modules/module-api.service';
import { ToastService } from '@core/notifications/toast.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { currentValue } from '@core/store/current-value';
import { AgendaModuleService } from './agenda-module.service';

/** Opens an agenda together with its filters. */
@Component({
  selector: 'ov-open-agenda-filter',
  template: '<ng-content />',
  styles: ':host { cursor: pointer }',
  host: {
    role: 'button',
    tabindex: '0',
    '(click)': 'openAgenda($event)',
    '(keyup.enter)': 'openByKeyboard($event)',
    '(keydown.space)': 'openByKeyboard($event)',
  },
})
export class OpenAgendaFilterComponent {
  private readonly agendaModules = inject(AgendaModuleService);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly moduleApi = inject(ModuleApiService);
  private readonly toasts = inject(ToastService);

  /** The agenda module. */
  readonly id = input<string>();

  /**
   * For a press of the space bar, the cancelled default also keeps the page from scrolling.
   */
  protected openByKeyboard(event: Event): void {
    // A control in the content is pressed by its own keys, and clicked by them.
    if (event.target === event.currentTarget) this.openAgenda(event);
  }

  protected openAgenda(event: Event): void {
    const id = this.id();
    const appName = currentValue(this.appCore.getAppName());
    // Something in the content may have dealt with the event.
    if (!id || !appName || event.defaultPrevented) return;
    // Has to happen before the request: once the event has been dispatched, its default can no
    // longer be cancelled.
    event.preventDefault();
    // The subscription ends with the component, so a late answer opens nothing after it is gone.
    this.moduleApi
      .getModule(appName, id)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (module) => {
          // A module of another type is passed over without a message; only a failed request shows
          // one.
          if (module.type === 'agenda') this.agendaModules.openModuleWithFilterOpen(module.id);
        },
        error: () => this.toasts.error('AGENDA_UNAVAILABLE'),
      });
  }
}
