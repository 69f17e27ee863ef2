import { ChangeDetectorRef, inject, OnDestroy, Pipe, PipeTransform } from '@angular/core';
import { DateTime } from 'luxon';

const REFRESH = 10_000;

/** "5 minutes ago", kept up to date while it shows. */
@Pipe({ name: 'dateRelative', pure: false })
export class DateRelativePipe implements PipeTransform, OnDestroy {
  private readonly view = inject(ChangeDetectorRef);
  private readonly timer = setInterval(() => {
    this.shown = undefined;
    this.view.markForCheck();
  }, REFRESH);
  /** Working it out takes long, and what is drawn anew for another reason has many. */
  private shown?: { value: string; text: string };

  transform(value: string | null | undefined): string {
    if (!value) return '';
    if (this.shown?.value !== value) {
      this.shown = { value, text: DateTime.fromISO(value).toRelative() ?? '' };
    }
    return this.shown.text;
  }

  ngOnDestroy(): void {
    clearInterval(this.timer);
  }
}
