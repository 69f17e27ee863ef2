import { computed, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { finalize, Observable, tap } from 'rxjs';

/** The text of a box, which stays there until the server has it. To be made in an injection context. */
export class Draft {
  readonly control = new FormControl('', { nonNullable: true });

  private readonly text = toSignal(this.control.valueChanges, { initialValue: '' });
  private readonly sending = signal(false);

  readonly isSending = this.sending.asReadonly();
  readonly isTooLong = computed(() => this.text().length > this.maxLength);
  readonly canSend = computed(() => !!this.text() && !this.isTooLong() && !this.isSending());

  constructor(private readonly maxLength = Infinity) {}

  /** `request` gives a value when the text was accepted, and ends without one otherwise. */
  send(request: (text: string) => Observable<unknown>): void {
    const sent = this.control.value;
    this.sending.set(true);
    request(sent)
      .pipe(
        tap(() => this.remove(sent)),
        finalize(() => this.sending.set(false)),
      )
      .subscribe();
  }

  /** Who goes on typing while the text is on its way keeps what they added. */
  private remove(sent: string): void {
    const text = this.control.value;
    if (text.startsWith(sent)) this.control.setValue(text.slice(sent.length));
  }
}
