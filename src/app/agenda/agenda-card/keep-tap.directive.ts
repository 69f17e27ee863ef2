import { Directive } from '@angular/core';

/** A tap in here is not one on the card around it, also where it misses a control. */
@Directive({ selector: '[ovKeepTap]', host: { '(click)': '$event.stopPropagation()' } })
export class KeepTapDirective {}
