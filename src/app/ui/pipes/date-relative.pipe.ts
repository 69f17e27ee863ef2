import { ChangeDetectorRef, inject, OnDestroy, Pipe, PipeTransform } from '@angular/core';
import { DateTime, ToRelativeUnit } from 'luxon';

const REFRESH = 10_000;
const DAY = 86_400_000;
const WITHIN_A_DAY: ToRelativeUnit[] = ['hours', 'minutes', 'seconds'];

/** "5 minutes ago", kept up to date while it shows. */
@Pipe({ name: 'dateRelative', pure: false })
export class DateRelativePipe implements PipeTransform, OnDestroy {
  private readonly view = inject(ChangeDetectorRef);
  private readonly timer = setInterval(() => this.refresh(), REFRESH);
  /** What is drawn anew for another reason has many dates, and describing one takes long. */
  private value = '';
  private text = '';

  transform(value: string | null | undefined): string {
    if (this.value !== (value ?? '')) {
      this.value = value ?? '';
      this.text = describe(this.value);
    }
    return this.text;
  }

  ngOnDestroy(): void {
    clearInterval(this.timer);
  }

  private refresh(): void {
    const text = describe(this.value);
    if (text === this.text) return;
    this.text = text;
    this.view.markForCheck();
  }
}

function describe(value: string): string {
  if (!value) return '';
  const date = DateTime.fromISO(value);
  // Trying years, months and days first would take four times as long.
  const unit = Math.abs(Date.now() - +date) < DAY ? WITHIN_A_DAY : undefined;
  return date.toRelative({ unit }) ?? '';
}
