/*
 * Takes from its parent what the controls show and reports what the user wants as outputs. It
 * keeps no state: `videoHidden` changes only when the parent has acted and passes the new value
 * in.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@ui/frame/icon/icon.component';

@Component({
  selector: 'ov-agenda-session-video-controls',
  imports: [IconComponent, TranslatePipe],
  templateUrl: './agenda-session-video-controls.component.html',
  styleUrl: './agenda-session-video-controls.component.scss',
})
export class AgendaSessionVideoControlsComponent {
  readonly collapseLabels = input(false);
  readonly videoHidden = input(false);
  readonly canUsePip = input(false);

  readonly enterPipClicked = output();
  readonly toggleVideoClicked = output();
  readonly leaveSessionClicked = output();
}
