import { Component, DestroyRef, ElementRef, inject, input, OnInit, output, signal } from '@angular/core';
import { Person } from '@people/people.models';
import { PeopleCardComponent } from '@people/person/people-card/people-card.component';
import { CardSightService } from '@ui/scrolling/card-sight.service';

/** The place of a person's card, which is drawn when it comes near: forty at once would stall a phone. */
@Component({
  selector: 'ov-people-list-item',
  imports: [PeopleCardComponent],
  template: `
    @if (isDrawn()) {
      <ov-people-card
        canClick
        displayStatus
        [mode]="mode()"
        [person]="person()"
        (personClicked)="personClicked.emit()"
      />
    } @else {
      <div [class]="mode()"></div>
    }
  `,
  styleUrl: './people-list-item.component.scss',
  host: { role: 'listitem' },
})
export class PeopleListItemComponent implements OnInit {
  private readonly destroyRef = inject(DestroyRef);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly sight = inject(CardSightService);

  readonly person = input.required<Person>();
  readonly mode = input.required<'auto' | 'grid'>();
  /** For a card that may be in sight as soon as it is made. */
  readonly drawAtOnce = input(false);
  readonly personClicked = output();

  protected readonly isDrawn = signal(false);

  ngOnInit(): void {
    if (this.drawAtOnce()) return this.isDrawn.set(true);
    const stopWatching = this.sight.watch(this.host, 'nearby', ({ isIntersecting }) => {
      if (!isIntersecting) return;
      this.isDrawn.set(true);
      stopWatching();
    });
    this.destroyRef.onDestroy(stopWatching);
  }
}
