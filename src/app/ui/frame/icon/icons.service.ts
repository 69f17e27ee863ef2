import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, EMPTY, Observable, ReplaySubject } from 'rxjs';
import { icons } from './icons';

/** Fetches each drawing once, however many places show it. */
@Injectable({ providedIn: 'root' })
export class IconsService {
  private readonly http = inject(HttpClient);
  private readonly paths = inject(icons);
  private readonly drawings = new Map<string, ReplaySubject<string>>();

  /** The SVG text, once; nothing for an unknown name or a failed fetch, which the next caller tries again. */
  getIcon(name: string): Observable<string> {
    return this.drawings.get(name) ?? this.requestSvg(name);
  }

  private requestSvg(name: string): Observable<string> {
    const path = this.paths[name];
    if (!path) return EMPTY;

    const drawing = new ReplaySubject<string>(1);
    this.drawings.set(name, drawing);
    // The fetch belongs to nobody: it goes on when the icon that asked first has left the page.
    this.http
      .get(path, { responseType: 'text' })
      .pipe(
        catchError(() => {
          this.drawings.delete(name);
          return EMPTY;
        }),
      )
      .subscribe(drawing);
    return drawing;
  }
}
