/*
 * Shows challenges as a scrollable list of buttons, or a message where there are none. It holds no
 * store state: the parent passes in the challenges and the message, and a click hands back the
 * challenge's id. Whether the list was empty at the start is remembered once and decides if screen
 * readers hear the message.
 */
import { Component, input, OnInit, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { ContentScrollbarDirective } from '@ui/directives/content-scrollbar.directive';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { ImageDimensionsPipe } from '@ui/pipes/image-dimensions.pipe';
import { Challenge } from '../gamification.models';

@Component({
  selector: 'ov-challenge-list',
  imports: [ContentScrollbarDirective, ImageDimensionsPipe, IonContent, NoDataComponent, TranslatePipe],
  template: `
    <ion-content ovContentScrollbar>
      @if (challenges().length) {
        <ul>
          @for (challenge of challenges(); track challenge.id) {
            <li>
              <button type="button" (click)="challengeClick.emit({ challengeId: challenge.id })">
                @if (challenge.image; as image) {
                  <img alt="" loading="lazy" [src]="image | imageDimensions: 160 : 64" />
                }
                <span class="title"
                  ><bdi>{{ challenge.title }}</bdi></span
                >
                <span class="points">
                  <strong>{{ challenge.points_awarded }}</strong> {{ 'GAMIFICATION_POINTS' | translate }}
                </span>
              </button>
            </li>
          }
        </ul>
      } @else {
        <ov-no-data [attr.aria-live]="startedEmpty ? null : 'off'" [message]="emptyMessage()" />
      }
    </ion-content>
  `,
  styleUrl: './challenge-list.component.scss',
})
export class ChallengeListComponent implements OnInit {
  /**
   * Required, so the parent has to wait for its data before it creates this component; an empty
   * array is valid and brings up the message.
   */
  readonly challenges = input.required<Challenge[]>();
  /** A translation key. */
  readonly emptyMessage = input.required<string>();
  readonly challengeClick = output<{ challengeId: number }>();

  /** A player who has just solved the last one hears of that instead. */
  protected startedEmpty = false;

  /**
   * Required inputs can't be read in the constructor yet, hence this hook. It runs once: a list
   * that shrinks from 1 to 0 later keeps false here, and its message gets aria-live "off".
   */
  ngOnInit(): void {
    this.startedEmpty = !this.challenges().length;
  }
}
