/*
 * Loads the code of the requested panel on demand and renders it with its inputs, with a spinner
 * meanwhile and a retry after a failure. The component and its inputs travel as one object, so the
 * template never gives one panel's inputs to another's component.
 */
import { NgComponentOutlet } from '@angular/common';
import { Component, input } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { from, map } from 'rxjs';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { retryable } from '@ui/frame/load-failure/retryable';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { SessionPanelInputs, SessionPanelName, SessionPanelsModule } from '../session-panels.module';

/** One of the panels with its inputs. */
export type SessionPanel = {
  /**
   * Makes a union with one member for each name, so a name is tied to its own inputs: `Q&A` with a
   * `pollGroupId` doesn't compile.
   */
  [Name in SessionPanelName]: { name: Name; inputs: SessionPanelInputs[Name] };
}[SessionPanelName];

/** Fetches a panel and shows it. It lives until another one is asked for. */
@Component({
  selector: 'ov-session-panel',
  imports: [LoadFailureComponent, LoadingSpinnerComponent, NgComponentOutlet],
  template: `
    @if (code.state().value; as loaded) {
      <!-- Each panel stays with what it was made for. -->
      @for (panel of [loaded]; track panel) {
        <ng-container *ngComponentOutlet="panel.component; inputs: panel.inputs" />
      }
    } @else if (code.state().hasFailed) {
      <ov-load-failure (retry)="code.retry()" />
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

    ov-load-failure {
      align-self: center;
    }
  `,
})
export class SessionPanelComponent {
  readonly panel = input.required<SessionPanel>();

  protected readonly code = retryable(toObservable(this.panel), ({ name, inputs }) =>
    from(SessionPanelsModule[name]()).pipe(map((component) => ({ component, inputs }))),
  );
}
