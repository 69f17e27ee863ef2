/*
 * Keeps a form control of numbers in step with a search field and a drawer of options. Typed text
 * arrives debounced in `searchText` and narrows `offeredOptions`. Choosing or removing writes a
 * new array to the control, whose changes flow back through `chosen` and so alter the offer. The
 * keyboard moves `activeIndex` and opens or closes the drawer.
 */
import { Component, computed, ElementRef, input, linkedSignal, signal, viewChild } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { map, startWith, switchMap, tap } from 'rxjs';
import { debounceDistinct } from '@core/store/stream-operators';
import { FormInputChiplistDrawerComponent } from '../form-input-chiplist-drawer/form-input-chiplist-drawer.component';
import { FormInputChiplistOptionComponent } from '../form-input-chiplist-option/form-input-chiplist-option.component';
import { ChiplistOption } from './chiplist-option';

const SEARCH_DEBOUNCE = 300;
/**
 * Shared by the instances, so that each gets its own DOM id.
 */
let count = 0;

/** Chooses several of many options, which are searched by their labels. */
@Component({
  selector: 'ov-form-input-chiplist',
  imports: [
    FormInputChiplistDrawerComponent,
    FormInputChiplistOptionComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './form-input-chiplist.component.html',
  styleUrls: [
    '../../../ui/forms/text-field/text-field.component.scss',
    './form-input-chiplist.component.scss',
  ],
  host: { '(focusout)': 'dismissWithoutFocus($event)' },
})
export class FormInputChiplistComponent {
  /** A translation key. */
  readonly label = input('FORMS_INPUTS_CHIPLIST_DEFAULT_LABEL');
  /** Holds the values of the chosen options, in the order of the choice. */
  readonly control = input.required<FormControl<number[]>>();
  /** Without them, as long as they are unknown, nothing opens. */
  readonly options = input<ChiplistOption[]>();
  /** Values that are never offered. */
  readonly hideItems = input<number[]>([]);

  private readonly searchInput = viewChild.required<ElementRef<HTMLInputElement>>('searchInput');

  protected readonly id = `chiplist-${++count}`;
  protected readonly search = new FormControl('', { nonNullable: true });
  protected readonly isOpen = signal(false);

  /**
   * `toSignal` subscribes at once, so the `tap` opens the drawer even while nothing reads the
   * signal.
   */
  private readonly searchText = toSignal(
    this.search.valueChanges.pipe(
      debounceDistinct(SEARCH_DEBOUNCE),
      tap(() => this.openOptions()),
    ),
    { initialValue: '' },
  );
  /**
   * A control's value is no signal, so it is made one. `startWith` brings in the value that is
   * there already, and `switchMap` leaves the former control when another is bound.
   */
  private readonly chosen = toSignal(
    toObservable(this.control).pipe(
      switchMap((control) =>
        control.valueChanges.pipe(
          startWith(null),
          map(() => control.value),
        ),
      ),
    ),
    { initialValue: [] },
  );

  /**
   * A value without a matching option is skipped here but stays in the control.
   */
  protected readonly selectedOptions = computed(() =>
    this.chosen().flatMap((value) => this.options()?.find((option) => option.value === value) ?? []),
  );
  protected readonly offeredOptions = computed(() => {
    const unavailable = [...this.hideItems(), ...this.chosen()];
    const text = this.searchText().toLowerCase();
    return (this.options() ?? []).filter(
      ({ label, value }) => !unavailable.includes(value) && label.toLowerCase().includes(text),
    );
  });
  /** The option that Enter chooses; the arrow keys move it. */
  protected readonly activeIndex = linkedSignal<ChiplistOption[], number>({
    source: this.offeredOptions,
    // Keeps the index within a shrinking offer: 4 becomes 2 when three options are left, and -1
    // when none is. From -1 it stays there, so a new offer activates nothing by itself.
    computation: ({ length }, previous) => Math.min(previous?.value ?? -1, length - 1),
  });

  protected openOptions(): void {
    this.isOpen.set(!!this.options());
  }

  protected dismiss(): void {
    this.isOpen.set(false);
    this.activeIndex.set(-1);
  }

  protected dismissWithoutFocus({ currentTarget, relatedTarget }: FocusEvent): void {
    // `relatedTarget` gets the focus next. It is `null` when nothing does, which counts as
    // outside.
    if (!(currentTarget as Element).contains(relatedTarget as Element | null)) this.dismiss();
  }

  protected addItem({ value }: ChiplistOption): void {
    // Taking the value out first keeps it unique.
    this.choose([...this.control().value.filter((other) => other !== value), value]);
  }

  protected removeItem({ value }: ChiplistOption): void {
    this.choose(this.control().value.filter((other) => other !== value));
    // The chip that had it is gone.
    this.searchInput().nativeElement.focus();
  }

  protected handleKey(event: KeyboardEvent): void {
    const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
    if (step) {
      this.openOptions();
      const { length } = this.offeredOptions();
      // Stops at both ends instead of wrapping. From -1 either arrow leads to 0. Without options
      // it also gives 0, which is why Enter checks that there is an option.
      this.activeIndex.update((index) => Math.max(0, Math.min(index + step, length - 1)));
    } else if (event.key === 'Escape' && this.isOpen()) {
      this.dismiss();
    } else if (event.key === 'Enter') {
      const option = this.offeredOptions()[this.activeIndex()];
      if (this.isOpen() && option) this.addItem(option);
    } else return;
    // Enter would send the form.
    event.preventDefault();
  }

  private choose(values: number[]): void {
    // `setValue` alone doesn't make a control dirty. Marking it first lets listeners to the value
    // find it dirty already.
    this.control().markAsDirty();
    this.control().setValue(values);
  }
}
