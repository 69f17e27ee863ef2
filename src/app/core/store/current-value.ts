import { Observable, take } from 'rxjs';

/** What a facade's stream holds at this moment. The stream must give its current value at once. */
export function currentValue<T>(stream: Observable<T>): T {
  let current!: T;
  stream.pipe(take(1)).subscribe((value) => (current = value));
  return current;
}
