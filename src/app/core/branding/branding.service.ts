/*
 * Turns the organiser's theme into custom properties on the root element, a style element and icon
 * links. initialise() can be called again with another theme: elements are created once and
 * reused, and colours that can't be read leave the former properties in place. Colours are parsed,
 * expanded into palettes and greys, and written in one place, setProperties(). The streams tell
 * others whether content on the main colours should be light or dark, and whether the custom style
 * sheet is on.
 */
import { DOCUMENT, inject, Injectable } from '@angular/core';
import { BehaviorSubject, ReplaySubject } from 'rxjs';
import { AppSettings, Theme } from '@core/store/app-settings.models';
import { isDark, mix, parseColour, scaleLightness, toHex, toRgb } from './colour';

export interface ColourPalette {
  base: string;
  baseRgb: string;
  contrast: string;
  contrastRgb: string;
  shade: string;
  tint: string;
}

/** How logos and icons have to be drawn to show on a colour. */
export type ContentShade = 'light' | 'dark';

/**
 * Gives the steps 50 to 950, in fifties.
 */
const NEUTRAL_STEPS = 19;

/** Paints the page in the organiser's colours, style sheet and icon. */
@Injectable({ providedIn: 'root' })
export class BrandingService {
  private readonly document = inject(DOCUMENT);

  /**
   * A late subscriber gets the latest shade at once; before the first readable colour there is
   * none.
   */
  private readonly contentOnPrimaryShade = new ReplaySubject<ContentShade>(1);
  private readonly contentOnAccentShade = new ReplaySubject<ContentShade>(1);
  private readonly contentOnSidebarShade = new ReplaySubject<ContentShade>(1);
  private readonly customCssEnabled = new BehaviorSubject(true);

  readonly contentOnPrimaryShade$ = this.contentOnPrimaryShade.asObservable();
  readonly contentOnAccentShade$ = this.contentOnAccentShade.asObservable();
  readonly contentOnSidebarShade$ = this.contentOnSidebarShade.asObservable();
  readonly customCssEnabled$ = this.customCssEnabled.asObservable();

  private readonly icon = this.document.head.querySelector<HTMLLinkElement>('link[rel="icon"]');
  /**
   * Read before any theme is applied, so that a theme without an icon brings the app's own one
   * back.
   */
  private readonly ownIcon = this.icon?.getAttribute('href') ?? '';
  private style?: HTMLStyleElement;
  private touchIcons?: HTMLLinkElement[];

  initialise({ theme }: AppSettings): void {
    this.applyColours(theme);
    this.applyCustomCss(theme.app_css ?? '');
    this.applyIcon(theme.icon_image || this.ownIcon);
  }

  /** What comes of a colour that can't be read is left out, so that it keeps the value it had. */
  generatePalette(base?: string, contrast?: string): Partial<ColourPalette> {
    // Base and contrast are judged separately, so one unreadable colour doesn't cost the other its
    // values.
    const baseColour = parseColour(base);
    const contrastColour = parseColour(contrast);
    return {
      ...(baseColour && {
        base: toHex(baseColour),
        baseRgb: toRgb(baseColour),
        shade: toHex(scaleLightness(baseColour, 0.9)),
        tint: toHex(scaleLightness(baseColour, 1.3)),
      }),
      ...(contrastColour && { contrast: toHex(contrastColour), contrastRgb: toRgb(contrastColour) }),
    };
  }

  generatePaletteCssProperties(prefix: string, palette: Partial<ColourPalette>): Record<string, string> {
    const properties = {
      [prefix]: palette.base,
      [`${prefix}-rgb`]: palette.baseRgb,
      [`${prefix}-contrast`]: palette.contrast,
      [`${prefix}-contrast-rgb`]: palette.contrastRgb,
      [`${prefix}-shade`]: palette.shade,
      [`${prefix}-tint`]: palette.tint,
    };
    // An undefined value would otherwise be written into the property as the text 'undefined'.
    return Object.fromEntries(
      Object.entries(properties).filter((entry): entry is [string, string] => entry[1] !== undefined),
    );
  }

  /** Lets staff see the app without the organiser's style sheet. */
  toggleCustomCss(): void {
    const enabled = !this.customCssEnabled.value;
    // Before the first initialise() there is no element yet; applyCustomCss() then reads the
    // stored state.
    if (this.style) this.style.disabled = !enabled;
    this.customCssEnabled.next(enabled);
  }

  private applyColours(theme: Theme): void {
    // An empty text counts as not set here, hence || and not ??.
    const textOnSidebar = theme.sidebar_text_color || theme.text_on_primary_color;
    const onCards = theme.list_item_background_color;
    this.setPalette('--ov-primary-color', theme.primary_color, theme.text_on_primary_color);
    this.setPalette('--ov-accent-color', theme.accent_color, theme.text_on_accent_color);
    this.setPalette(
      '--ov-sidebar-color',
      theme.sidebar_background_color || theme.primary_color,
      textOnSidebar,
    );
    // Success and info have no text colour in the theme, so the card's background serves as their
    // contrast.
    this.setPalette('--ov-success-color', theme.success_color, onCards);
    this.setPalette('--ov-info-color', theme.info_color, onCards);
    this.setPalette('--ov-warn-color', theme.warn_color, theme.text_on_warn_color);

    this.setColour('--ov-text-on-primary-color', theme.text_on_primary_color);
    this.setColour('--ov-text-on-accent-color', theme.text_on_accent_color);
    this.setColour('--ov-text-on-sidebar-color', textOnSidebar);
    this.setColour('--ov-text-on-warn-color', theme.text_on_warn_color);
    this.setColour('--ov-background-color', theme.background_color);
    this.setColour('--ov-default-text-color', theme.default_text_color);
    this.setColour('--ov-link-color', theme.link_color);
    this.setColour('--ov-card-background', onCards);
    this.setNeutrals(onCards, theme.default_text_color);

    publishShade(this.contentOnPrimaryShade, theme.text_on_primary_color);
    publishShade(this.contentOnAccentShade, theme.text_on_accent_color);
    publishShade(this.contentOnSidebarShade, textOnSidebar);
  }

  private setPalette(prefix: string, base?: string, contrast?: string): void {
    this.setProperties(this.generatePaletteCssProperties(prefix, this.generatePalette(base, contrast)));
  }

  /**
   * Writes the colour as the theme spells it, '#FFF' for example, whereas palettes hold the hex
   * form '#ffffff'. The parsing only decides whether it is written.
   */
  private setColour(property: string, colour?: string): void {
    if (colour && parseColour(colour)) this.setProperties({ [property]: colour });
  }

  /** The UI kit's own greys, for borders and muted texts: from the card's colour towards the text's. */
  private setNeutrals(background?: string, text?: string): void {
    const [backgroundColour, textColour] = [parseColour(background), parseColour(text)];
    if (textColour) this.setProperties({ '--ov-default-text-color-rgb': toRgb(textColour) });
    // The greys need both ends. If one can't be read, all steps keep their former values, though
    // the text's RGB value may already be new.
    if (!backgroundColour || !textColour) return;
    for (let i = 0; i < NEUTRAL_STEPS; i++) {
      // Runs evenly from 0.4 at step 50 (i = 0) to 0.95 at step 950 (i = 18), so even the faintest
      // grey stands out from the card.
      const weight = 0.4 + (i * 0.55) / (NEUTRAL_STEPS - 1);
      this.setProperties({
        [`--ion-color-step-${50 * (i + 1)}`]: toHex(mix(backgroundColour, textColour, weight)),
      });
    }
  }

  private setProperties(properties: Record<string, string>): void {
    // Inline properties on the root win over normal rules for it in a style sheet, the organiser's
    // included.
    const { style } = this.document.documentElement;
    for (const [name, value] of Object.entries(properties)) style.setProperty(name, value);
  }

  private applyCustomCss(css: string): void {
    // Unchanged text keeps the sheet as it is. On the first call there is no element, so even an
    // empty text goes on to create one.
    if (this.style?.textContent === css) return;
    if (!this.style) {
      this.style = this.document.createElement('style');
      this.style.className = 'ov-custom-css';
      // Appended last, so at equal specificity its rules win over the sheets already in the head.
      this.document.head.append(this.style);
    }
    // Organisers paste whole snippets; a script block would swallow the rule behind it.
    this.style.textContent = css.includes('script')
      ? css.replace(/<script\b[^>]*>.*?<\/script\s*>/gis, '')
      : css;
    // New text makes a new style sheet, and that is on.
    this.style.disabled = !this.customCssEnabled.value;
  }

  private applyIcon(url: string): void {
    // Created on the first call and kept, so further themes change the links' addresses instead of
    // adding more links.
    this.touchIcons ??= ['apple-touch-icon', 'apple-touch-icon-precomposed'].map((rel) => {
      const link = this.document.createElement('link');
      link.rel = rel;
      this.document.head.append(link);
      return link;
    });
    // The page may have no icon link of its own, which the check skips.
    for (const link of [...this.touchIcons, this.icon]) if (link) link.href = url;
  }
}

/**
 * Goes by the text colour chosen for a background, not by the background itself: dark text asks
 * for dark logos. An unreadable colour publishes nothing, so subscribers stay with the former
 * shade.
 */
function publishShade(shade: ReplaySubject<ContentShade>, textColour?: string): void {
  const colour = parseColour(textColour);
  if (colour) shade.next(isDark(colour) ? 'dark' : 'light');
}
