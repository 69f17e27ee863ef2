/*
 * Draws a search box bound to a form control that its owner passes in, so the text lives in that
 * control and whoever needs it listens there.
 */
import { Component, input } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@ui/frame/icon/icon.component';

@Component({
  selector: 'ov-search-input',
  imports: [IconComponent, ReactiveFormsModule, TranslatePipe],
  template: `
    @let label = 'SHARED_SEARCH' | translate;
    <ov-icon name="search" />
    <input
      type="search"
      name="search"
      autocomplete="off"
      enterkeyhint="search"
      [formControl]="searchControl()"
      [placeholder]="label"
      [attr.aria-label]="label"
    />
  `,
  styleUrl: './search-input.component.scss',
})
export class SearchInputComponent {
  /**
   * Required, as the template binds it without a fallback.
   */
  readonly searchControl = input.required<FormControl<string>>();
}
