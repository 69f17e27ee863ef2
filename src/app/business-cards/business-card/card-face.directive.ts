/*
 * Works out a design's face and binds it to the styles of the host element. The event's picture is
 * the one part that must be fetched, so the address is subscribed to only while the design really
 * shows it; until it comes, the face is computed without it.
 */
import { computed, Directive, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { of, switchMap } from 'rxjs';
import { BusinessCardDesign, EVENT_BACKGROUND } from '../business-cards.models';
import { getCardFace, getCardPicture } from './card-face';
import { EventBackgroundService } from './event-background.service';

/** Gives its element the background and the text colour of a design. */
@Directive({
  selector: '[ovCardFace]',
  host: {
    '[style.background-color]': 'face().fill',
    '[style.background-image]': 'face().image',
    '[style.color]': 'face().ink',
    style: 'background-position: center; background-size: cover; background-repeat: no-repeat',
  },
})
export class CardFaceDirective {
  private readonly eventBackgrounds = inject(EventBackgroundService);

  readonly design = input.required<BusinessCardDesign>({ alias: 'ovCardFace' });

  /**
   * False as well when a card colour covers the picture. Being a boolean, it doesn't restart the
   * subscription below when a new design gives the same answer.
   */
  private readonly wearsEventBackground = computed(() => getCardPicture(this.design()) === EVENT_BACKGROUND);
  private readonly eventBackground = toSignal(
    toObservable(this.wearsEventBackground).pipe(
      switchMap((wearsIt) => (wearsIt ? this.eventBackgrounds.address$ : of(undefined))),
    ),
  );

  protected readonly face = computed(() => getCardFace(this.design(), this.eventBackground()));
}
