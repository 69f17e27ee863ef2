import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Meeting, MeetingStatus, MeetingVirtualPlatform, Period } from '../meetings.models';

const SOON = 5 * 60_000;

/** Tells how a meeting stands against the clock, and where it is. */
@Injectable({ providedIn: 'root' })
export class MeetingDetailService {
  private readonly translate = inject(TranslateService);

  getMeetingStatus({ start, end }: Period, now: number): MeetingStatus {
    if (Date.parse(end) < now) return MeetingStatus.Ended;
    return Date.parse(start) > now ? MeetingStatus.Upcoming : MeetingStatus.InProgress;
  }

  /** Minutes and seconds to the start or the end, while the meeting runs or starts in less than five minutes. */
  getCountdown(meeting: Period, now: number): { time: string; label: string } | undefined {
    const isUpcoming = this.getMeetingStatus(meeting, now) === MeetingStatus.Upcoming;
    const left = Date.parse(isUpcoming ? meeting.start : meeting.end) - now;
    if (left < 0 || (isUpcoming && left >= SOON)) return undefined;
    const seconds = Math.floor(left / 1000);
    return {
      time: [Math.floor(seconds / 60), seconds % 60].map((part) => String(part).padStart(2, '0')).join(':'),
      label: isUpcoming ? 'MEETING_DETAIL_UNTIL_START' : 'MEETING_DETAIL_REMAINING',
    };
  }

  /** In the present language, so not to be kept. */
  getMeetingLocationDisplay(meeting: Meeting): string {
    return this.getPlaces(meeting).filter(Boolean).join(' | ');
  }

  private getPlaces(meeting: Meeting): unknown[] {
    const { virtual_platform, location_id, suggested_meeting_place } = meeting;
    if (virtual_platform) {
      const isRoom = virtual_platform === MeetingVirtualPlatform.QuorraSessions;
      return [this.translate.instant('MEETINGS_VIRTUAL'), isRoom && meeting.mingla_room?.name];
    }
    if (location_id || suggested_meeting_place) return [location_id, suggested_meeting_place];
    return meeting.use_company_location
      ? [this.translate.instant('MEETINGS_COMPANY'), meeting.company?.location?.[0]?.location_name]
      : [];
  }
}
