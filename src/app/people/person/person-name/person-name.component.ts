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
        @for (part of parts(); track part.kind) {
          @if (!$first) {
            &ngsp;
          }
          <span [class]="'person-name__' + part.kind">{{ part.text }}</span>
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

  protected readonly parts = computed(() =>
    getNameParts(this.person() ?? {}, this.visibility(), this.excludes()),
  );
}
