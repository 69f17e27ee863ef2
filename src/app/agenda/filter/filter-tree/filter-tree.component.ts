/*
 * Shows one node of the tree and repeats itself for the children while the node is expanded.
 * Selections and the full list of tracks are passed down unchanged, and a click at any depth is
 * passed up level by level until it reaches the owner of the selections. That owner answers with a
 * new map, from which each row derives its own state again, so a click on a child also updates its
 * parent.
 */
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { Track } from '../../agenda.models';
import { FilterDialogService, FilterTreeNode, Selections } from '../filter-dialog.service';
import { FilterTreeItemComponent } from '../filter-tree-item/filter-tree-item.component';

/** A track, and on request those below it. */
@Component({
  selector: 'ov-filter-tree',
  imports: [FilterTreeItemComponent, IconComponent, IonButton, TranslatePipe],
  template: `
    <div class="row">
      <ov-filter-tree-item
        [text]="node().filter.name"
        [state]="state()"
        (itemClick)="toggleFilter.emit(node().filter)"
      />
      @if (isParent()) {
        <ion-button
          fill="clear"
          shape="round"
          [attr.aria-label]="'AGENDA_FILTER_EXPAND_FILTER_BUTTON_LABEL' | translate"
          [attr.aria-expanded]="expanded()"
          (click)="toggleChildren()"
        >
          <ov-icon slot="icon-only" [name]="expanded() ? 'expand_less' : 'chevron_right'" />
        </ion-button>
      }
    </div>
    @if (isParent() && expanded()) {
      <div class="children">
        @for (child of node().children; track child.filter.id) {
          <ov-filter-tree
            [node]="child"
            [isParent]="child.children.length > 0"
            [filterSelections]="filterSelections()"
            [allFilters]="allFilters()"
            (toggleFilter)="toggleFilter.emit($event)"
          />
        }
      </div>
    }
  `,
  styleUrl: './filter-tree.component.scss',
})
export class FilterTreeComponent {
  private readonly service = inject(FilterDialogService);

  readonly node = input.required<FilterTreeNode>();
  /**
   * Decides whether there is a button to expand the row. The owner has to set it for the top
   * level; further down it follows from the number of children.
   */
  readonly isParent = input(false);
  readonly filterSelections = input.required<Selections>();
  /**
   * The flat list, not just this branch: the state of a parent is found by searching it for
   * children.
   */
  readonly allFilters = input.required<readonly Track[]>();
  /** The track that was clicked, here or further down. */
  readonly toggleFilter = output<Track>();

  /**
   * Belongs to this row alone and starts collapsed. Child rows do not exist until it is expanded,
   * and are destroyed when it is collapsed again.
   */
  protected readonly expanded = signal(false);
  protected readonly state = computed(() =>
    this.service.getFilterState(this.node().filter, this.filterSelections(), this.allFilters()),
  );

  protected toggleChildren(): void {
    this.expanded.update((expanded) => !expanded);
  }
}
