/*
 * Fetches what the meeting form needs from the server and shows the time picker. getPreselected
 * turns the ids from the address into a person and a company, treating a failed lookup as no
 * result. openTimePickerDialog first loads the availability for the requested day and opens the
 * dialog only with that in hand. Nothing is stored here; the answers go back to the caller as
 * streams.
 */
import { inject, Injectable } from '@angular/core';
import { catchError, EMPTY, forkJoin, map, Observable, of, switchMap } from 'rxjs';
import { DialogService } from '@core/dialogs/dialog.service';
import { ToastService } from '@core/notifications/toast.service';
import { injectForOpenApp } from '@core/store/app-request';
import { CompaniesApiService } from '@people/companies/companies-api.service';
import { Company } from '@people/companies/companies.models';
import { PeopleApiService } from '@people/people-api.service';
import { Contact, Person } from '@people/people.models';
import { MeetingBookingApiService } from '../meeting-booking-api.service';
import { MeetingTimeRange } from '../meetings.models';
import { BookableDay } from '../time-grid/meeting-time.service';
import { TimePickerDialogComponent } from '../time-grid/time-picker-dialog/time-picker-dialog.component';
import { getDaySpan } from '../time-grid/times-of-day';

/** Whom the address names for a new meeting. */
export interface Preselection {
  personId?: number;
  companyId?: number;
}

export type TimePickerDialogRequest = Pick<BookableDay, 'date' | 'config' | 'bookable' | 'amended'> & {
  people: Contact[];
};

/** What the meeting form asks the server and the user. */
@Injectable({ providedIn: 'root' })
export class MeetingFormService {
  private readonly api = inject(MeetingBookingApiService);
  private readonly companiesApi = inject(CompaniesApiService);
  private readonly peopleApi = inject(PeopleApiService);
  private readonly dialogs = inject(DialogService);
  private readonly toasts = inject(ToastService);
  private readonly forOpenApp = injectForOpenApp();

  /** Who can't be found isn't preselected. */
  getPreselected({ personId, companyId }: Preselection): Observable<{ person?: Person; company?: Company }> {
    // An id of undefined or 0 asks nothing and answers undefined. Each lookup catches its own
    // failure, because forkJoin would otherwise fail as a whole and lose the other result.
    const find = <T>(id: number | undefined, get: (appName: string, id: number) => Observable<T>) =>
      id
        ? this.forOpenApp((appName) => get(appName, id)).pipe(catchError(() => of(undefined)))
        : of(undefined);
    return forkJoin({
      person: find(personId, (appName, id) => this.peopleApi.getPerson(appName, id)),
      company: find(companyId, (appName, id) => this.companiesApi.getCompany(appName, id)),
    });
  }

  openTimePickerDialog(
    request: TimePickerDialogRequest,
    previousRange?: MeetingTimeRange,
  ): Observable<MeetingTimeRange | undefined> {
    // catchError stands before switchMap, so it covers the availability alone. After the message
    // the stream completes without a value: no dialog opens, and the form's handler isn't called.
    return this.getDay(request).pipe(
      catchError((error: unknown) => {
        this.toasts.failure(error, 'MEETING_ERROR_GENERIC');
        return EMPTY;
      }),
      switchMap((day) =>
        this.dialogs.openDialog<MeetingTimeRange>({
          component: TimePickerDialogComponent,
          componentProps: { day, people: request.people, previousRange },
          cssClass: 'meeting-time-picker-dialog',
        }),
      ),
    );
  }

  private getDay({ people, ...day }: TimePickerDialogRequest): Observable<BookableDay> {
    // Needs at least one person, which selectTime checks beforehand. Ids 7 and 9 ask for the
    // group's availability, 7 alone for that of one user. The rest of the request, without the
    // people, is merged with the answer into the day for the dialog.
    const ids = people.map(({ id }) => id);
    const isGroupMeeting = ids.length > 1;
    return this.forOpenApp((appName) =>
      isGroupMeeting
        ? this.api.getGroupAvailability(appName, ids, getDaySpan(day.date))
        : this.api.getUserAvailability(appName, ids[0], getDaySpan(day.date)),
    ).pipe(map((availability) => ({ ...day, availability, isGroupMeeting })));
  }
}
