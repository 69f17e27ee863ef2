/*
 * Checks which items are offered for different mixes of scheduled items and sessions. Numbers in
 * the table are minutes until the start, where 4 counts as imminent and 20 does not, and the
 * expected text lists the offered items in order.
 */
import { NowNextItem, NowNextItemType } from './now-next.models';
import { NowNextService } from './now-next.service';

/**
 * None of these items has a session, so none is left out as already booked.
 */
const item = (id: number, startsIn: number): NowNextItem => ({
  type: NowNextItemType.Meeting,
  title: String(id),
  start: new Date(Date.now() + startsIn * 60_000).toISOString(),
  end: new Date(Date.now() + 90 * 60_000).toISOString(),
});

it.each([
  { title: 'nothing', scheduled: [], sessions: [], offered: '' },
  { title: 'the only scheduled item, however late', scheduled: [40], sessions: [2], offered: '40' },
  { title: 'the only imminent scheduled item', scheduled: [4, 30], sessions: [2], offered: '4' },
  { title: 'everything, own items first', scheduled: [4, 3], sessions: [1, 20], offered: '4,3,1,20' },
  { title: 'the only imminent session', scheduled: [], sessions: [30, 4], offered: '4' },
  { title: 'a session before later own items', scheduled: [20, 30], sessions: [4, 40], offered: '4' },
  { title: 'everything when nothing is imminent', scheduled: [], sessions: [20, 30], offered: '20,30' },
])('offers $title', ({ scheduled, sessions, offered }) => {
  // The minutes serve as title too, which makes the result readable as "4,3,1,20".
  const toItems = (minutes: number[]) => minutes.map((startsIn) => item(startsIn, startsIn));

  const items = new NowNextService().getNextItems({
    scheduled_items: toItems(scheduled),
    sessions: toItems(sessions),
  });

  expect(items.map(({ title }) => title).join()).toBe(offered);
});
