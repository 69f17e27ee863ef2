import { inject, Injectable } from '@angular/core';
import { from, switchMap } from 'rxjs';
import { DialogService } from '@core/dialogs/dialog.service';
import { FavouritesOption, FilterMode, Tag, TagFilterResult } from './tag';

export interface TagFilterOptions<T extends Tag> {
  tags: readonly T[];
  /** The tags that are applied now. */
  selected?: readonly T[];
  /** Without it the user isn't asked how the tags combine. */
  filterMode?: FilterMode;
  filterFavourites?: FavouritesOption;
  /** Called when the user saves a choice, and not when the dialog is closed in any other way. */
  apply: (result: TagFilterResult<T>) => void;
}

@Injectable({ providedIn: 'root' })
export class TagFilterService {
  private readonly dialogs = inject(DialogService);

  openFilterDialog<T extends Tag>({ apply, ...componentProps }: TagFilterOptions<T>): void {
    from(import('./tag-filter-dialog/tag-filter-dialog.component'))
      .pipe(
        switchMap(({ TagFilterDialogComponent: component }) =>
          this.dialogs.openDialog<TagFilterResult<T>>({ component, componentProps, showBackdrop: true }),
        ),
      )
      .subscribe((result) => {
        if (result) apply(result);
      });
  }
}
