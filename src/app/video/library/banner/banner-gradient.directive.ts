import { computed, Directive, DOCUMENT, inject, input } from '@angular/core';

const fade = (towards: string, end: number) =>
  `linear-gradient(to ${towards}, var(--ov-primary-color) 5%, transparent ${end}%)`;

/** Paints the picture behind its element, fading into the primary colour along the edges where texts stand. */
@Directive({
  selector: '[ovBannerGradient]',
  host: {
    '[style.background-image]': 'layers()',
    style: 'background-position: center; background-repeat: no-repeat; background-size: cover',
  },
})
export class BannerGradientDirective {
  private readonly document = inject(DOCUMENT);

  readonly imageUrl = input<string | null>(null, { alias: 'ovBannerGradient' });

  protected readonly layers = computed(() => {
    const url = this.imageUrl();
    const end = this.document.dir === 'rtl' ? 'left' : 'right';
    return url ? `${fade('top', 80)}, ${fade(end, 50)}, url("${CSS.escape(url)}")` : null;
  });
}
