/*
 * Checks what the branding service writes to the real document: custom properties on the root
 * element, and the organiser's style element in the head. The document outlives each test while
 * the service is created anew, so leftovers have to be kept in mind.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { AppSettings, Theme } from '@core/store/app-settings.models';
import { BrandingService } from './branding.service';

/**
 * Has no sidebar colours, so the sidebar falls back to the primary ones. Short and upper-case hex
 * forms are mixed in on purpose of the expectations below, which are normalised.
 */
const theme: Theme = {
  primary_color: '#01579b',
  text_on_primary_color: '#FFF',
  accent_color: '#73b0e1',
  text_on_accent_color: '#000000',
  success_color: '#00e096',
  info_color: '#0095ff',
  warn_color: '#f44336',
  text_on_warn_color: '#fff',
  background_color: '#f5f5f5',
  default_text_color: '#000',
  link_color: '#01579b',
  list_item_background_color: '#ffffff',
};

describe('BrandingService', () => {
  let branding: BrandingService;

  const apply = (changes: Partial<Theme> = {}) =>
    branding.initialise({ name: 'Expo', theme: { ...theme, ...changes } } as AppSettings);
  const property = (name: string) => document.documentElement.style.getPropertyValue(name);
  const customCss = () => document.head.querySelector<HTMLStyleElement>('.ov-custom-css');

  beforeEach(() => {
    // A style element left by the former test would be found before the new service's own.
    customCss()?.remove();
    // The tests' browser has no canvas, which reads what isn't written in hex digits.
    vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue(null);
    branding = TestBed.inject(BrandingService);
  });

  it('derives palettes, greys and shades from the theme', async () => {
    apply();

    // The largest and smallest channels of the base add up to 1 + 155 = 156. They give 141 in the
    // shade and 203 in the tint, about 0.9 and 1.3 times as much.
    expect(
      Object.fromEntries(
        ['', '-rgb', '-contrast', '-contrast-rgb', '-shade', '-tint'].map((end) => [
          end,
          [property(`--ov-primary-color${end}`), property(`--ov-sidebar-color${end}`)],
        ]),
      ),
    ).toEqual({
      '': ['#01579b', '#01579b'],
      '-rgb': ['1,87,155', '1,87,155'],
      '-contrast': ['#ffffff', '#ffffff'],
      '-contrast-rgb': ['255,255,255', '255,255,255'],
      '-shade': ['#014e8c', '#014e8c'],
      '-tint': ['#0171ca', '#0171ca'],
    });
    // From white towards black by 0.4, 0.675 and 0.95: 255 × 0.6 = 153, or 99 in hex, then about
    // 83 (53) and 13 (0d).
    expect([50, 500, 950].map((step) => property(`--ion-color-step-${step}`))).toEqual([
      '#999999',
      '#535353',
      '#0d0d0d',
    ]);
    expect(await firstValueFrom(branding.contentOnSidebarShade$)).toBe('light');
    expect(await firstValueFrom(branding.contentOnAccentShade$)).toBe('dark');
  });

  it('keeps the former value of a colour that it cannot read', () => {
    apply();
    // One unreadable colour, one empty and one in short form; only the last may change anything.
    apply({ primary_color: 'no colour', background_color: '', accent_color: '#abc' });

    expect(property('--ov-primary-color-shade')).toBe('#014e8c');
    expect(property('--ov-background-color')).toBe('#f5f5f5');
    expect(property('--ov-accent-color')).toBe('#aabbcc');
  });

  it("puts the organiser's style sheet in as text, without script blocks, and leaves it off once switched off", () => {
    apply({ app_css: '.a{}<SCRIPT src="x">run()</script>.b{}</style><img>' });
    expect(customCss()?.textContent).toBe('.a{}.b{}</style><img>');
    // No child elements means that the closing style tag and the image stayed text.
    expect(customCss()?.childElementCount).toBe(0);

    branding.toggleCustomCss();
    // Fresh text after switching off must not bring the style sheet back.
    apply({ app_css: '.c{}' });
    expect(customCss()?.disabled).toBe(true);
  });
});
