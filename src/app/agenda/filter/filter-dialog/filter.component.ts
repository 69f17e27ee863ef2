/*
 * Edits a working copy of an agenda's filter. The incoming data is turned into one map for tracks
 * and one for locations, clicks replace these maps, and saving reduces them to lists of ids that
 * are passed on as the dialog's result. The data itself stays untouched, so closing without saving
 * leaves the current filter as it was. The rules for parents and children are left to the service.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { TranslatePipe } from '@ngx-translate/core';
import { injectCloseDialog } from '@core/dialogs/close-dialog';
import { ContentScrollbarDirective } from '@ui/directives/content-scrollbar.directive';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { FilterMode } from '@ui/tags/tag';
import { AgendaFilter, Track } from '../../agenda.models';
import { FilterDialogData, FilterDialogService, FilterState, Selections } from '../filter-dialog.service';
import { FilterTreeItemComponent } from '../filter-tree-item/filter-tree-item.component';
import { FilterTreeComponent } from '../filter-tree/filter-tree.component';

/** Which tracks and locations an agenda is narrowed to. Only saving gives a result. */
@Component({
  selector: 'ov-filter',
  imports: [
    ContentScrollbarDirective,
    FilterTreeComponent,
    FilterTreeItemComponent,
    IconComponent,
    IonButton,
    IonContent,
    IonLabel,
    IonSegment,
    IonSegmentButton,
    TranslatePipe,
  ],
  templateUrl: './filter.component.html',
  styleUrl: './filter.component.scss',
})
export class FilterComponent {
  protected readonly close = injectCloseDialog<AgendaFilter>();
  private readonly service = inject(FilterDialogService);

  readonly data = input.required<FilterDialogData>();

  protected readonly FilterMode = FilterMode;
  protected readonly FilterState = FilterState;

  /**
   * Any stored mode other than additive counts as subtractive, so one of the two is always
   * selected.
   */
  protected readonly mode = linkedSignal(() =>
    this.data().currentFilter.filterMode === FilterMode.Additive
      ? FilterMode.Additive
      : FilterMode.Subtractive,
  );
  /**
   * A linked signal can be changed by clicks, yet starts afresh from the current filter when new
   * data comes in.
   */
  protected readonly filterSelections = linkedSignal(() => {
    const { allFilters, currentFilter } = this.data();
    return select(allFilters, currentFilter.filters);
  });
  protected readonly locationSelections = linkedSignal(() => {
    const { allLocations, currentFilter } = this.data();
    return select(allLocations, currentFilter.locations);
  });

  /**
   * Sorts a copy, because `sort` works in place and would reorder the caller's list. Parents and
   * children are both filtered out of the sorted list, so each level follows `order`.
   */
  protected readonly tree = computed(() =>
    this.service.buildTreeStructure([...this.data().allFilters].sort((a, b) => a.order - b.order)),
  );
  protected readonly locations = computed(() =>
    this.data().allLocations.map(({ id, name, location_name }) => ({
      id,
      name: name ?? location_name ?? '',
    })),
  );

  /**
   * The value arrives untyped, so anything but the two known modes is ignored and the present mode
   * stays.
   */
  protected setMode(value: unknown): void {
    if (value === FilterMode.Additive || value === FilterMode.Subtractive) this.mode.set(value);
  }

  protected toggleTrack(track: Track): void {
    this.filterSelections.update((selections) =>
      this.service.toggleFilterResult(track, selections, this.data().allFilters),
    );
  }

  protected toggleLocation(id: number): void {
    // Locations have no levels, so one entry changes. It needs a new map: a signal that gets the
    // same object back does not notify its readers.
    this.locationSelections.update((selections) => new Map(selections).set(id, !selections.get(id)));
  }

  protected save(): void {
    this.close(
      this.service.createFilterData(this.filterSelections(), this.locationSelections(), this.mode()),
    );
  }
}

/**
 * Only ids that have a record get an entry. With records 1 and 2 and chosen ids 2 and 9, the map
 * holds 1 as false and 2 as true, and 9 is gone from the filter once it is saved.
 */
const select = (records: readonly { id: number }[], chosen: readonly number[]): Selections =>
  new Map(records.map(({ id }) => [id, chosen.includes(id)]));
