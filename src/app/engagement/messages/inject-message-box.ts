import { computed, inject } from '@angular/core';
import { MessageBoxesService } from './message-boxes.service';

/** The box that a component shows, and whether what is in it can be sent. `getSubject` may read inputs. */
export function injectMessageBox(getSubject: () => string, maxLength = Infinity) {
  const boxes = inject(MessageBoxesService);
  const box = computed(() => boxes.getBox(getSubject()));
  const isTooLong = computed(() => box().text().length > maxLength);
  return { box, isTooLong, canSend: computed(() => !box().isEmpty() && !isTooLong()) };
}
