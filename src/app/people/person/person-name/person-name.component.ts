/*
 * Shows a person's name as a run of spans, one for each part that getNameParts lets through,
 * followed by whatever the parent puts inside the element. The parts are worked out again when the
 * person, the exclusions or the app's visibility record change.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { PersonSummary } from '@people/people.models';
import { PeopleFacadeService } from '@people/store/people-facade.service';
import { getNameParts } from './name-parts';

@Component({
  selector: 'ov-person-name',
  template: `
    @if (parts().length) {
      <span class="person-name__full-name">
        <!-- Chromium leaves a space between two elements out of a button's name if a comment follows, as after each @if. -->
        @for (part of parts(); track part.kind) {
          <span [class]="'person-name__' + part.kind">{{ $last ? part.text : part.text + ' ' }}</span>
        }
      </span>
    }
    <ng-content />
  `,
  styleUrl: './person-name.component.scss',
})
export class PersonNameComponent {
  private readonly visibility = toSignal(inject(PeopleFacadeService).getVisibility());

  readonly person = input<PersonSummary | null>();
  /** "title" and "pronouns" can be left out. */
  readonly excludes = input<readonly string[]>([]);

  /**
   * A missing person becomes an empty object, which yields no parts and so no span.
   */
  protected readonly parts = computed(() =>
    getNameParts(this.person() ?? {}, this.visibility(), this.excludes()),
  );
}
