import { Directive } from '@angular/core';

/** Keeps a tap on a part of a card, also one between its controls, from opening the session. */
@Directive({ host: { '(click)': '$event.stopPropagation()' } })
export class KeepTapDirective {}
