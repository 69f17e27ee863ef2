/*
 * Prepares one room for display: its hours and colours are computed from the room input and follow
 * when that changes, and the output passes on a room id.
 */
import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { isDark, parseColour, toHex } from '@core/branding/colour';
import { ImageDimensionsPipe } from '@ui/pipes/image-dimensions.pipe';
import { MinglaRoom } from '../mingla.models';
import { getRoomTimes } from './room-times';

@Component({
  selector: 'ov-mingla-list-item',
  imports: [ImageDimensionsPipe, TranslatePipe],
  templateUrl: './mingla-list-item.component.html',
  styleUrl: './mingla-list-item.component.scss',
})
export class MinglaListItemComponent {
  readonly room = input.required<MinglaRoom>();
  readonly clickedRoom = output<number>();

  protected readonly hours = computed(() => getRoomTimes(this.room()));
  /** A room without a colour has the theme's. */
  protected readonly colours = computed(() => {
    const colour = parseColour(this.room().primary_colour);
    // Sets white text on a dark room colour and black on a light one. Without a parsed colour no
    // styles are given.
    return colour && { '--room-color': toHex(colour), color: isDark(colour) ? '#fff' : '#000' };
  });
}
