/*
 * Follows the presence of a person's devices and shows it as a dot, with or without a visible
 * label. The ids go from the input through a comparison by content into a stream, which asks the
 * presence service anew for each different list. Where only the dot is shown, it takes the role of
 * an image and the label as its accessible name.
 */
import { booleanAttribute, Component, computed, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, of, startWith, switchMap } from 'rxjs';
import { PresenceService } from '@core/realtime/presence.service';

/** Whether a person is online: a dot with its label. */
@Component({
  selector: 'ov-online-status',
  imports: [TranslatePipe],
  template: `
    @let label = (isOnline() ? 'PEOPLE_ONLINE' : 'PEOPLE_OFFLINE') | translate;
    <span
      [class]="'online-status__indicator online-status__indicator--' + (isOnline() ? 'online' : 'offline')"
      [attr.role]="indicatorOnly() ? 'img' : null"
      [attr.aria-label]="indicatorOnly() ? label : null"
    ></span>
    @if (!indicatorOnly()) {
      {{ label }}
    }
  `,
  styleUrl: './online-status.component.scss',
  host: { '[class.indicator-only]': 'indicatorOnly()' },
})
export class OnlineStatusComponent {
  private readonly presence = inject(PresenceService);

  /** Of the person's devices. */
  readonly deviceIds = input<readonly string[] | null>();
  readonly indicatorOnly = input(false, { transform: booleanAttribute });

  // A list that was loaded again holds new arrays of the same ids.
  private readonly ids = computed(() => this.deviceIds() ?? [], {
    // Compares in order: the same ids in another order count as a change and start a new request.
    equal: (a, b) => a.length === b.length && a.every((id, i) => id === b[i]),
  });

  /**
   * A new list counts as offline until the service answers. The error is caught inside
   * `switchMap`, so a failure ends only the current request; caught outside, it would end the
   * whole stream, and later ids would go unnoticed.
   */
  protected readonly isOnline = toSignal(
    toObservable(this.ids).pipe(
      switchMap((ids) =>
        this.presence.isOnline([...ids]).pipe(
          catchError(() => of(false)),
          startWith(false),
        ),
      ),
    ),
    { initialValue: false },
  );
}
