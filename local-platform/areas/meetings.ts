import type { Platform } from '../api.ts';

export function meetings({ app, data }: Platform): void {
  app.get('/mbookings/integration/', () => data.meetingBookingConfig);
}
