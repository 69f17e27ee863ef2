/*
 * Holds the rules for choosing tracks in two levels, without keeping any state: callers pass in
 * the flat list of tracks and the current selections, and get new values back. A toggle yields a
 * fresh map, the state of a row is derived from such a map, and at the end the map is reduced to
 * the ids that are chosen.
 */
import { Injectable } from '@angular/core';
import { AgendaFilter, FilterLocation, Track } from '../agenda.models';

export interface FilterDialogData {
  currentFilter: AgendaFilter;
  allFilters: readonly Track[];
  allLocations: readonly FilterLocation[];
}

export interface FilterTreeNode {
  filter: Track;
  children: FilterTreeNode[];
}

export const FilterState = { Checked: 0, Unchecked: 1, Intermediate: 2 } as const;
export type FilterState = (typeof FilterState)[keyof typeof FilterState];

/** Whether each track or location is chosen, by id, in the order of the module's settings. */
export type Selections = ReadonlyMap<number, boolean>;

/** How choices in the two levels of tracks depend on each other. */
@Injectable({ providedIn: 'root' })
export class FilterDialogService {
  getFilterState(track: Track, selections: Selections, tracks: readonly Track[]): FilterState {
    // A chosen parent is settled here, so its children matter only while it is not chosen itself.
    // A child has none below it and is never intermediate.
    if (selections.get(track.id)) return FilterState.Checked;
    return this.getChildFilters(track, tracks).some(({ id }) => selections.get(id))
      ? FilterState.Intermediate
      : FilterState.Unchecked;
  }

  getParentFilters(tracks: readonly Track[]): Track[] {
    return tracks.filter(({ parent_track }) => parent_track === null);
  }

  getChildFilters({ id, parent_track }: Track, tracks: readonly Track[]): Track[] {
    return parent_track === null ? tracks.filter((track) => track.parent_track === id) : [];
  }

  getFilterFromId(id: number | null, tracks: readonly Track[]): Track | undefined {
    return tracks.find((track) => track.id === id);
  }

  buildTreeStructure(tracks: readonly Track[]): FilterTreeNode[] {
    return this.getParentFilters(tracks).map((filter) => ({
      filter,
      children: this.getChildFilters(filter, tracks).map((child) => ({ filter: child, children: [] })),
    }));
  }

  /** A parent takes its children along, and is chosen as soon as all of them are. */
  toggleFilterResult(track: Track, selections: Selections, tracks: readonly Track[]): Selections {
    // An id without an entry counts as not chosen, so its first toggle chooses it.
    const isChosen = !selections.get(track.id);
    const changed = new Map(selections).set(track.id, isChosen);
    for (const { id } of this.getChildFilters(track, tracks)) changed.set(id, isChosen);

    // A top-level track has null here, which matches no id, so the step for the parent is skipped.
    const parent = this.getFilterFromId(track.parent_track, tracks);
    if (parent) {
      // Has to follow the changes above, as it reads the new values. With 2 chosen, toggling 3
      // makes both children true and so parent 1 as well; toggling 3 again makes 1 false and
      // leaves 2.
      changed.set(
        parent.id,
        this.getChildFilters(parent, tracks).every(({ id }) => changed.get(id)),
      );
    }
    return changed;
  }

  createFilterData(tracks: Selections, locations: Selections, filterMode: string): AgendaFilter {
    return { filterMode, filters: getChosen(tracks), locations: getChosen(locations) };
  }
}

/**
 * Ids come out in the order of the map, and setting an existing key keeps its place.
 */
const getChosen = (selections: Selections): number[] =>
  [...selections].filter(([, isChosen]) => isChosen).map(([id]) => id);
