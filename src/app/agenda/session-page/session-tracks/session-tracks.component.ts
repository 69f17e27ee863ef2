/*
 * Hands a session's tracks on to the chips component and centres them, both the block as a whole
 * and the chips within it.
 */
import { Component, input } from '@angular/core';
import { Track } from '../../agenda.models';
import { TrackChipsComponent } from '../../chips/track-chips.component';

@Component({
  selector: 'ov-session-tracks',
  imports: [TrackChipsComponent],
  template: '<ov-track-chips [tracks]="tracks()" />',
  styles: `
    :host {
      display: grid;
      justify-content: center;
    }

    ov-track-chips {
      justify-content: center;
    }
  `,
})
export class SessionTracksComponent {
  readonly tracks = input.required<Track[]>();
}
