/*
 * Draws info pages as a list of buttons and emits the page that was clicked. It reads no store and
 * decides nothing about the click, so the list page and the details page can both use it.
 */
import { Component, input, output } from '@angular/core';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { ImageDimensionsPipe } from '@ui/pipes/image-dimensions.pipe';
import { InfoPage, InfoPageIconToggle } from '../info-page.models';

/**
 * Rows are tracked by id, so ids have to be unique within the list. An icon_toggle of 'text' shows
 * the badge, 'none' shows nothing, and 'img' shows the image only if icon_img is set.
 */
@Component({
  selector: 'ov-info-page-list',
  imports: [IconComponent, ImageDimensionsPipe],
  template: `
    <ul>
      @for (page of infoPages(); track page.id) {
        <li [attr.data-row]="page.id">
          <h2>
            <button
              type="button"
              [class]="'ov-info-page-list-item-' + page.id"
              (click)="pageAction.emit(page)"
            >
              @if (page.icon_toggle === iconToggle.Text) {
                <span class="badge"><ov-icon [name]="page.icon_text ?? ''" /></span>
              } @else if (page.icon_toggle !== iconToggle.None && page.icon_img) {
                <img alt="" loading="lazy" [src]="page.icon_img | imageDimensions: 56" />
              }
              <bdi>{{ page.title }}</bdi>
            </button>
          </h2>
        </li>
      }
    </ul>
  `,
  styleUrl: './info-page-list.component.scss',
})
export class InfoPageListComponent {
  readonly infoPages = input.required<InfoPage[]>();
  readonly pageAction = output<InfoPage>();

  /**
   * Templates reach only members of the class, so the constant is exposed here.
   */
  protected readonly iconToggle = InfoPageIconToggle;
}
