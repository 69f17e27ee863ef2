/*
 * Runs one toggle per row against a small two-level set of tracks, then checks both the ids that
 * end up chosen and the state shown for the first parent. The ids go through `createFilterData`,
 * so the order in which they are handed back is checked too.
 */
import { TestBed } from '@angular/core/testing';
import { Track } from '../agenda.models';
import { FilterDialogService, FilterState } from './filter-dialog.service';

/**
 * Ids run from 1 in list order, so `tracks[toggled - 1]` is the track with id `toggled`.
 */
const tracks = [
  { id: 1, parent_track: null },
  { id: 2, parent_track: 1 },
  { id: 3, parent_track: 1 },
  { id: 4, parent_track: null },
] as Track[];

it.each([
  { chosen: [], toggled: 1, result: [1, 2, 3], parent: FilterState.Checked },
  { chosen: [1, 2, 3], toggled: 1, result: [], parent: FilterState.Unchecked },
  { chosen: [], toggled: 2, result: [2], parent: FilterState.Intermediate },
  { chosen: [2], toggled: 1, result: [1, 2, 3], parent: FilterState.Checked },
  { chosen: [2], toggled: 3, result: [1, 2, 3], parent: FilterState.Checked },
  { chosen: [1, 2, 3], toggled: 3, result: [2], parent: FilterState.Intermediate },
  { chosen: [2], toggled: 4, result: [2, 4], parent: FilterState.Intermediate },
])('track $toggled on top of $chosen gives $result', ({ chosen, toggled, result, parent }) => {
  const service = TestBed.inject(FilterDialogService);
  // Every track gets an entry, chosen or not.
  const before = new Map(tracks.map(({ id }) => [id, (chosen as number[]).includes(id)]));

  const after = service.toggleFilterResult(tracks[toggled - 1], before, tracks);

  expect(service.createFilterData(after, new Map(), 'additive').filters).toEqual(result);
  expect(service.getFilterState(tracks[0], after, tracks)).toBe(parent);
});
