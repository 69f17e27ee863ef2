import { Pipe, PipeTransform } from '@angular/core';
import { formatDate } from '@ui/pipes/date-format.pipe';
import { PortalApp } from './portal.models';

const DAY: Intl.DateTimeFormatOptions = { year: 'numeric', month: 'long', day: 'numeric' };

/** When an event takes place, as HTML; nothing where its dates can't be read. */
@Pipe({ name: 'portalDate' })
export class PortalDatePipe implements PipeTransform {
  transform({ start, end }: Pick<PortalApp, 'start' | 'end'>): string {
    const [firstDay, lastDay] = [formatDate(start, DAY), formatDate(end, DAY)];
    if (!firstDay || !lastDay) return '';
    return firstDay === lastDay
      ? formatDate(start, 'longDate')
      : `${firstDay} <span class="portal-end-date"> - ${lastDay} </span>`;
  }
}
