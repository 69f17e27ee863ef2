/*
 * Renders the given tags in their order. They are tracked by position, so the same tag may appear
 * twice without clashing.
 */
import { Component, input } from '@angular/core';
import { AppTagComponent } from '../app-tag/app-tag.component';
import { Tag } from '../tag';

@Component({
  selector: 'ov-tag-list',
  imports: [AppTagComponent],
  template: `
    @for (tag of tags(); track $index) {
      <ov-app-tag [tag]="tag" />
    }
  `,
  styleUrl: './tag-list.component.scss',
})
export class TagListComponent {
  readonly tags = input<readonly Tag[]>([]);
}
