/*
 * Keeps one text control as the source of every search: early letters are appended to it, later
 * ones come through the field, and each change leads to a new request. The answers land in `page`,
 * which is undefined before the first. The arrow keys move the focus between the field and the
 * list's buttons, and `choose` closes the popover, whose data `TaggingService.openTaggingList`
 * returns. The input is ready only in `ngOnInit` and the field only once the view exists, hence
 * the split between the hook and the timer.
 */
import {
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  OnInit,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { BehaviorSubject, catchError, combineLatest, Observable, of, switchMap } from 'rxjs';
import { injectCloseDialog } from '@core/dialogs/close-dialog';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { filterNil } from '@core/store/stream-operators';
import { PeopleApiService } from '@people/people-api.service';
import { PersonIconComponent } from '@people/person/person-icon/person-icon.component';
import { PersonNameComponent } from '@people/person/person-name/person-name.component';
import { AnimationComponent } from '@ui/frame/animation/animation.component';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { SearchService } from '@ui/search/search.service';
import { TaggedPerson } from '../tagged-person';

const FOCUS_DELAY = 50;

/** Searches the event's people, and closes its popover with the chosen one. */
@Component({
  selector: 'ov-tagging-list',
  imports: [
    AnimationComponent,
    IconComponent,
    LoadFailureComponent,
    PersonIconComponent,
    PersonNameComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './tagging-list.component.html',
  styleUrl: './tagging-list.component.scss',
  // The styles also reach the popover around the list.
  encapsulation: ViewEncapsulation.None,
  host: { '(keydown.arrowdown)': 'moveFocus($event, 1)', '(keydown.arrowup)': 'moveFocus($event, -1)' },
})
export class TaggingListComponent implements OnInit {
  private readonly api = inject(PeopleApiService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** The letters that came before the field could take them. */
  readonly typedAhead = input.required<Observable<string>>();

  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  protected readonly choose = injectCloseDialog<TaggedPerson>();
  protected readonly search = new FormControl('', { nonNullable: true });
  /**
   * Its first value lets `combineLatest` start without a retry, and a further `next` repeats the
   * request with the same search. That works after a failure too, because the error is caught
   * inside `switchMap` and the outer stream lives on.
   */
  protected readonly attempts = new BehaviorSubject<void>(undefined);

  /** Null after a failure. */
  protected readonly page = toSignal(
    combineLatest([
      inject(AppCoreFacadeService).getAppName().pipe(filterNil()),
      inject(SearchService).getSearchObservable(this.search),
      this.attempts,
    ]).pipe(
      switchMap(([appName, search]) =>
        this.api
          .getAutocompletePaginatedPeople(appName, { page: 1, search, limit: 10 })
          .pipe(catchError(() => of(null))),
      ),
    ),
  );

  constructor() {
    // Reads the query when called, since the field does not exist yet while the constructor runs.
    const focus = () => this.field().nativeElement.focus();
    const timer = setTimeout(() => {
      focus();
      // On a slow device the popover may still be hidden, and a hidden field takes no focus.
      this.host.closest('ion-popover')?.addEventListener('didPresent', focus);
    }, FOCUS_DELAY);
    // A popover that closes within the 50 milliseconds would otherwise have its timer run on a
    // destroyed view.
    inject(DestroyRef).onDestroy(() => clearTimeout(timer));
  }

  ngOnInit(): void {
    // Letters caught so far are replayed one by one in order, so "A" and then "n" make the search
    // "An".
    this.typedAhead().subscribe((letter) => this.search.setValue(this.search.value + letter));
  }

  /**
   * From the field, at index 0, a step of 1 leads to the first person. A step of -1 looks up index
   * -1, finds nothing and leaves the focus where it is, as does a step past the last person.
   */
  protected moveFocus(event: Event, step: number): void {
    event.preventDefault();
    // Collected anew at each key, because every search can change the buttons.
    const stops = [...this.host.querySelectorAll<HTMLElement>('input, li > button')];
    stops[stops.indexOf(event.target as HTMLElement) + step]?.focus();
  }
}
