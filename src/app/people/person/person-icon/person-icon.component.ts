import { Component, computed, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PeopleVisibility, PersonSummary } from '@people/people.models';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { ImageDimensionsPipe } from '@ui/pipes/image-dimensions.pipe';

export type PersonIconSize = 'xsmall' | 'small' | 'medium' | 'large' | 'xlarge' | 'xxlarge';

/**
 * Somebody's picture or initials. It only adorns a name beside it, so neither screen readers nor the keyboard stop
 * at it; where a click on it does something that no other control does, make the whole element a button.
 */
@Component({
  selector: 'ov-person-icon',
  imports: [IconComponent, ImageDimensionsPipe, TranslatePipe],
  templateUrl: './person-icon.component.html',
  styleUrl: './person-icon.component.scss',
  host: { '[class]': "'size-' + size()", '(window:online)': 'brokenPicture.set(undefined)' },
})
export class PersonIconComponent {
  readonly person = input<PersonSummary | null>();
  /** Without it everything shows. */
  readonly peopleVisibility = input<PeopleVisibility | null>();
  /** Edge of the picture that is asked for, in pixels. */
  readonly srcSize = input(200);
  readonly size = input<PersonIconSize>('medium');
  /** A glyph for a small button at the corner. */
  readonly icon = input<string>();
  readonly iconAriaLabel = input<string>();
  /** Gives the picture's address, empty where there is none. */
  readonly profilePictureClicked = output<string>();
  readonly iconButtonClicked = output<void>();

  protected readonly brokenPicture = signal<string | undefined>(undefined);

  protected readonly picture = computed(() => {
    const picture = this.mayShow('picture') ? this.person()?.app_picture : undefined;
    return picture === this.brokenPicture() ? undefined : picture;
  });

  protected readonly initials = computed(() =>
    (['first_name', 'last_name'] as const)
      .map((name) => (this.mayShow(name) && this.person()?.[name]) || '')
      // By code points, so that a letter outside the basic plane isn't cut in half.
      .map((name) => [...name.trim()][0]?.toUpperCase() ?? '')
      .join(''),
  );

  private mayShow(field: 'picture' | 'first_name' | 'last_name'): boolean {
    const visibility = this.peopleVisibility();
    return !visibility || visibility[field];
  }
}
