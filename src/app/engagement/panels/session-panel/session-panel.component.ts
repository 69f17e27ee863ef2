import { NgComponentOutlet } from '@angular/common';
import { Component, computed, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { from, map, startWith, switchMap } from 'rxjs';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { SessionPanelInputs, SessionPanelName, SessionPanelsModule } from '../session-panels.module';

/** One of the panels with its inputs. */
export type SessionPanel = {
  [Name in SessionPanelName]: { name: Name; inputs: SessionPanelInputs[Name] };
}[SessionPanelName];

/** Fetches a panel and shows it. It lives until another one is asked for. */
@Component({
  selector: 'ov-session-panel',
  imports: [LoadingSpinnerComponent, NgComponentOutlet, TranslatePipe],
  template: `
    @if (component(); as component) {
      <ng-container *ngComponentOutlet="component; inputs: panel().inputs" />
    } @else if (hasFailed()) {
      <p>{{ 'ERROR_SOMETHING_WENT_WRONG' | translate }}</p>
    } @else {
      <ov-loading-spinner />
    }
  `,
  styles: `
    :host {
      position: relative;
      display: grid;
      grid-template: minmax(0, 1fr) / minmax(0, 1fr);
    }

    p {
      place-self: center;
      margin: 1rem;
    }
  `,
})
export class SessionPanelComponent {
  readonly panel = input.required<SessionPanel>();

  private readonly name = computed(() => this.panel().name);
  private readonly fetched = toSignal(
    toObservable(this.name).pipe(
      switchMap((name) =>
        from(fetchPanel(name)).pipe(
          map((component) => ({ name, component })),
          startWith(undefined),
        ),
      ),
    ),
  );

  // Until the new panel is there, the old one must not get its inputs.
  private readonly current = computed(() =>
    this.fetched()?.name === this.name() ? this.fetched() : undefined,
  );
  protected readonly component = computed(() => this.current()?.component);
  protected readonly hasFailed = computed(() => !!this.current() && !this.component());
}

async function fetchPanel(name: SessionPanelName) {
  try {
    return await SessionPanelsModule[name]?.();
  } catch (error) {
    console.error(error);
    return undefined;
  }
}
