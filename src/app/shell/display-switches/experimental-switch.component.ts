/*
 * Shows a button that toggles experimental mode, labelled with the opposite of the current state.
 */
import { Component } from '@angular/core';
import { ExperimentalMode } from '@core/services/experimental-mode';
import { IconComponent } from '@ui/frame/icon/icon.component';

/** Builds for the public don't have it. */
@Component({
  selector: 'ov-experimental-switch',
  imports: [IconComponent],
  template: `
    @if (isShown) {
      <button type="button" class="experimental-switch" (click)="toggleExperimental()">
        <ov-icon name="science" />
        Turn experimental features {{ isOn ? 'off' : 'on' }}
      </button>
    }
  `,
  styleUrl: './display-switch.scss',
})
export class ExperimentalSwitchComponent {
  /**
   * This and isShown are plain values, read once when the component is created, so the label keeps
   * the state it began with for as long as this instance lives.
   */
  protected readonly isOn = ExperimentalMode.isExperimentalModeOn();
  protected readonly isShown = ExperimentalMode.shouldShowExperimentalSwitch();

  protected toggleExperimental(): void {
    ExperimentalMode.toggleExperimental();
  }
}
