/*
 * Presents the streams it is given and reports which one was chosen. It reads nothing and doesn't
 * navigate; what follows a choice is up to the parent, which has to bind both inputs.
 */
import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { DateFormatPipe } from '@ui/pipes/date-format.pipe';
import { ImageDimensionsPipe } from '@ui/pipes/image-dimensions.pipe';
import { LiveStream } from '../../video.models';
import { LiveStreamStatusComponent } from '../live-stream-status.component';

/** Streams under a heading that counts them; nothing where there are none. */
@Component({
  selector: 'ov-live-stream-list',
  imports: [
    DateFormatPipe,
    IconComponent,
    ImageDimensionsPipe,
    IonButton,
    LiveStreamStatusComponent,
    TranslatePipe,
  ],
  templateUrl: './live-stream-list.component.html',
  styleUrl: './live-stream-list.component.scss',
})
export class LiveStreamListComponent {
  readonly streams = input.required<LiveStream[]>();
  readonly heading = input.required<string>();
  /**
   * Carries the whole stream, so a parent needn't look it up by its id.
   */
  readonly viewStream = output<LiveStream>();
}
