import { ChangeDetectorRef, inject, OnDestroy, Pipe, PipeTransform } from '@angular/core';
import { DateTime } from 'luxon';

const REFRESH = 10_000;

/** "5 minutes ago", kept up to date while it shows. */
@Pipe({ name: 'dateRelative', pure: false })
export class DateRelativePipe implements PipeTransform, OnDestroy {
  private readonly view = inject(ChangeDetectorRef);
  private readonly timer = setInterval(() => this.view.markForCheck(), REFRESH);

  transform(value: string | null | undefined): string {
    return value ? (DateTime.fromISO(value).toRelative() ?? '') : '';
  }

  ngOnDestroy(): void {
    clearInterval(this.timer);
  }
}
