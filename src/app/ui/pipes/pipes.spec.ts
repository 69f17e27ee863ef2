/*
 * Checks four helpers of the templates, mostly with tables of inputs and expected results. Those
 * without dependencies are made or called directly, while `SafePipe` needs an injection context.
 */
import { TestBed } from '@angular/core/testing';
import { DomSanitizer } from '@angular/platform-browser';
import { SecurityContext } from '@angular/core';
import { ConcatPipe } from './concat.pipe';
import { formatDate } from './date-format.pipe';
import { MimetypeIconPipe } from './mimetype-icon.pipe';
import { SafePipe } from './safe.pipe';

describe('pipes', () => {
  // The spreadsheet type contains "document", so the first pattern wins over any later one.
  // Matching heeds case, which is why `IMAGE/PNG` falls through to the default icon.
  it.each([
    ['application/vnd.ms-excel', 'grid_on'],
    ['application/vnd.openxmlformats-officedocument.spreadsheetml.sheet', 'description'],
    ['text/csv', 'description'],
    ['image/png', 'image'],
    ['IMAGE/PNG', 'insert_drive_file'],
    ['video/mp4', 'insert_drive_file'],
    [undefined, 'insert_drive_file'],
  ])('mimetypeIcon gives %s the icon "%s"', (mimetype, icon) => {
    expect(new MimetypeIconPipe().transform(mimetype)).toBe(icon);
  });

  it('concat joins lists only', () => {
    const pipe = new ConcatPipe();

    expect([pipe.transform(['a', 'b']), pipe.transform(['a', 'b'], ', ')]).toEqual(['a b', 'a, b']);
    expect([pipe.transform('a'), pipe.transform(undefined)]).toEqual(['a', undefined]);
  });

  // Paris is two hours ahead of UTC in May, so 22:30 on 1 May is shown as 12:30 AM on 2 May.
  it.each([
    ['2024-05-01T22:30:00Z', 'shortDateAndTime', '5/2/24, 12:30 AM'],
    ['2024-05-01T22:30:00Z', 'longDate', 'Thursday, May 2, 2024'],
    ['', 'longDate', ''],
    ['soon', 'longDate', ''],
  ])('dateFormat shows "%s" as %s', (value, format, text) => {
    // Some versions of the locale data put a narrow no-break space before "AM"; `\s` matches it
    // too.
    expect(formatDate(value, format, 'Europe/Paris').replace(/\s/g, ' ')).toBe(text);
  });

  it.each([
    ['https://video.example/a?b=1', 'https://video.example/a?b=1'],
    [' //video.example/a', 'https://video.example/a'],
    ['video.example/a', 'https://video.example/a'],
    ['/demo', null],
    ['javascript:alert(1)', null],
    ['data:text/html,<script>alert(1)</script>', null],
    [null, null],
  ])('safe makes of %s the frame address %s', (url, address) => {
    const safe = TestBed.runInInjectionContext(() => new SafePipe());

    // For this context Angular's sanitizer throws on a plain string and unwraps only a value
    // marked as a resource URL, so an address here proves that the pipe marked it.
    expect(
      TestBed.inject(DomSanitizer).sanitize(SecurityContext.RESOURCE_URL, safe.transform(url, 'resourceUrl')),
    ).toBe(address);
  });

  it('safe trusts no scripts', () => {
    const safe = TestBed.runInInjectionContext(() => new SafePipe());
    expect(safe.transform('<b onclick="x()">a</b><script>x()</script>', 'html')).toBe('<b>a</b>');
    // The cast gets a type past the compiler that the signature rules out.
    expect(() => safe.transform('a', 'pdf' as 'url')).toThrow('Invalid safe type specified: pdf');
  });
});
