import { Component, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { DomSanitizer } from '@angular/platform-browser';
import { map, of, startWith, switchMap } from 'rxjs';
import { IconsService } from './icons.service';

/** A drawing of the icon map, in the text colour around it. */
@Component({
  selector: 'ov-svg-icon',
  template: '',
  styleUrl: './svg-icon.component.scss',
  host: { 'aria-hidden': 'true', '[innerHTML]': 'drawing()' },
})
export class SvgIconComponent {
  private readonly iconsService = inject(IconsService);
  private readonly sanitizer = inject(DomSanitizer);

  readonly name = input<string>();

  protected readonly drawing = toSignal(
    toObservable(this.name).pipe(
      switchMap((name) => (name ? this.iconsService.getIcon(name).pipe(startWith('')) : of(''))),
      // The cleaner of HTML texts would drop every drawing; these are files of this client's own.
      map((svg) => this.sanitizer.bypassSecurityTrustHtml(svg)),
    ),
  );
}
