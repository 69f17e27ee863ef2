/*
 * Keeps a draft of a tag filter while the dialog is open and hands it over on saving. The inputs
 * give the starting point; the mode, the favourites state and the selected ids are writable copies
 * of them, which the user's presses change. The search narrows only what is shown, so a choice
 * survives while its tag is hidden.
 */
import { Component, computed, input, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { TranslatePipe } from '@ngx-translate/core';
import { injectCloseDialog } from '@core/dialogs/close-dialog';
import { ContentScrollbarDirective } from '@ui/directives/content-scrollbar.directive';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { ModalComponent } from '@ui/frame/modal/modal.component';
import { SearchInputComponent } from '@ui/search/search-input/search-input.component';
import { FavouritesOption, FilterMode, Tag, TagFilterResult } from '../tag';

/** Lets the user choose by which tags a list is filtered. It closes with a result only when they save. */
@Component({
  selector: 'ov-tag-filter-dialog',
  imports: [
    ContentScrollbarDirective,
    IconComponent,
    IonButton,
    IonCheckbox,
    IonContent,
    IonFooter,
    IonItem,
    IonLabel,
    IonList,
    IonSegment,
    IonSegmentButton,
    ModalComponent,
    SearchInputComponent,
    TranslatePipe,
  ],
  templateUrl: './tag-filter-dialog.component.html',
  styleUrl: './tag-filter-dialog.component.scss',
})
export class TagFilterDialogComponent {
  protected readonly close = injectCloseDialog<TagFilterResult>();

  readonly tags = input<readonly Tag[]>([]);
  readonly selected = input<readonly Tag[]>();
  readonly filterMode = input<FilterMode>();
  readonly filterFavourites = input<FavouritesOption>();

  protected readonly FilterMode = FilterMode;
  protected readonly search = new FormControl('', { nonNullable: true });
  private readonly searchText = toSignal(this.search.valueChanges, { initialValue: '' });

  /**
   * A linked signal can be written here, yet starts again from its input when that changes. A new
   * input value therefore replaces what the user has changed in the draft.
   */
  protected readonly mode = linkedSignal(this.filterMode);
  protected readonly onlyFavourites = linkedSignal(() => this.filterFavourites()?.state ?? false);
  /**
   * Ids are kept instead of tags, so a selected tag counts as the offered one even if they are
   * different objects.
   */
  protected readonly selectedIds = linkedSignal(() => (this.selected() ?? []).map(({ id }) => id));
  protected readonly visibleTags = computed(() => {
    const wanted = this.searchText().toLowerCase();
    return this.tags().filter(({ text }) => text.toLowerCase().includes(wanted));
  });

  protected toggleTag({ id }: Tag): void {
    // Builds a new array, because a signal that is given the same array again tells nobody.
    // Toggling 1 in [2] gives [2, 1], and toggling it once more gives [2].
    this.selectedIds.update((ids) => (ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id]));
  }

  protected toggleFavourites(): void {
    this.onlyFavourites.update((state) => !state);
  }

  protected setMode(value: unknown): void {
    // The value arrives untyped; anything but the two known modes is ignored and the mode stays as
    // it was.
    if (value === FilterMode.Additive || value === FilterMode.Subtractive) this.mode.set(value);
  }

  /**
   * Empties the draft without closing, so it takes effect only with save. The mode and the search
   * text stay.
   */
  protected clear(): void {
    this.selectedIds.set([]);
    this.onlyFavourites.set(false);
  }

  protected save(): void {
    // Filtering the offered tags gives the result their order, not that of the presses, and drops
    // ids that are no longer offered: with tags 1, 2, 3 and ids [3, 9, 1] it holds 1 and 3.
    // Without a favourites option the key is left out, which differs from false.
    const result: TagFilterResult = {
      selectedTags: this.tags().filter(({ id }) => this.selectedIds().includes(id)),
      filterMode: this.mode(),
      ...(this.filterFavourites() && { filterFavourites: this.onlyFavourites() }),
    };
    this.close(result);
  }
}
