/*
 * Adds a style sheet to the host's shadow root, once, when the directive is created.
 */
import { Directive, ElementRef, inject } from '@angular/core';

const thumb = (alpha: number) => `background-color: rgba(var(--ov-scrollbar-thumb-color), ${alpha});`;

/**
 * The last two thumb rules weigh the same, so their order decides: the thumb under the pointer
 * gets 0.8 because its rule follows the one for the area, with 0.5. Browsers that don't know
 * `overlay` keep the `auto` before it.
 */
const STYLE = `
.inner-scroll { overflow: auto; overflow: overlay; }
.inner-scroll::-webkit-scrollbar { inline-size: 10px; block-size: 10px; }
.inner-scroll::-webkit-scrollbar-button { display: none; }
.inner-scroll::-webkit-scrollbar-thumb {
  border: 2px solid transparent; border-radius: 10px; background-clip: padding-box; ${thumb(0)}
}
@media (max-width: 768px) { .inner-scroll::-webkit-scrollbar-thumb { ${thumb(0.8)} } }
/* Chromium looks at the next rule only when something of the area itself has changed. */
.inner-scroll:hover { column-rule-color: transparent; }
.inner-scroll:hover::-webkit-scrollbar-thumb { ${thumb(0.5)} }
.inner-scroll::-webkit-scrollbar-thumb:hover { cursor: pointer; ${thumb(0.8)} }
@supports not selector(::-webkit-scrollbar) { .inner-scroll { scrollbar-width: thin; } }
`;

/**
 * Gives an `ion-content` a thin scrollbar that shows while the pointer is over it, and keeps it from making
 * itself a second main landmark inside the layout's.
 */
@Directive({ selector: '[ovContentScrollbar]', host: { role: 'none' } })
export class ContentScrollbarDirective {
  constructor() {
    // The root has to be open and attached by now, since there is no second try.
    const { shadowRoot } = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    if (!shadowRoot) {
      console.warn('ovContentScrollbar was applied to a component without a shadow root.');
      return;
    }
    // Rules in the page's own sheets don't match elements inside a shadow tree, so the sheet has
    // to live in there.
    const style = document.createElement('style');
    style.textContent = STYLE;
    shadowRoot.append(style);
  }
}
