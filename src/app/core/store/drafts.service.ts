import { inject, Injectable, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { map, pairwise, startWith, tap } from 'rxjs';
import { WindowToken } from '@core/services/window.token';
import { selectAppAndPerson } from './current-person.service';

export interface Draft {
  /** Whether anything would be lost with it. */
  isUnsent(): boolean;
}

/** An entry of any kind; none while there is nothing to send. */
export class DraftValue<T> implements Draft {
  readonly value = signal<T | undefined>(undefined);

  isUnsent(): boolean {
    return this.value() !== undefined;
  }
}

/** How far somebody has come, which is worth keeping but not worth a question. */
export class DraftPlace<T> extends DraftValue<T> {
  override isUnsent(): boolean {
    return false;
  }
}

type Owner = ReturnType<typeof selectAppAndPerson>;

const getPrefix = ({ appName, personId }: Owner): string => `${appName}/${personId ?? 'visitor'}/`;

/**
 * What people have typed or chosen and the server doesn't have yet, by what it is about. Components go with their
 * tab, or when a tablet is turned; this stays until it is sent or discarded. Everybody finds only their own again,
 * also after another event or login.
 *
 *     private readonly draft = computed(() => this.drafts.get(`venue-${this.id()}`, () => new DraftValue<string>()));
 */
@Injectable({ providedIn: 'root' })
export class DraftsService {
  private readonly drafts = new Map<string, Draft>();
  private readonly owner = toSignal(
    inject(Store)
      .select(selectAppAndPerson)
      .pipe(
        startWith({ appName: undefined, personId: undefined }),
        pairwise(),
        tap(([former, present]) => this.takeAlong(former, present)),
        map(([, present]) => getPrefix(present)),
      ),
    { requireSync: true },
  );

  constructor() {
    inject(WindowToken).addEventListener('beforeunload', (event) => {
      if (this.hasUnsent()) event.preventDefault();
    });
  }

  /** The present person's draft. Reads a signal. */
  get<T extends Draft>(subject: string, create: () => T): T {
    const key = this.owner() + subject;
    const draft = this.drafts.get(key) ?? create();
    this.drafts.set(key, draft);
    return draft as T;
  }

  private hasUnsent(): boolean {
    return [...this.drafts].some(([key, draft]) => key.startsWith(this.owner()) && draft.isUnsent());
  }

  /** Who signs in to send what they have written finds it there. */
  private takeAlong(former: Owner, present: Owner): void {
    if (former.appName !== present.appName || former.personId || !present.personId) return;
    const prefix = getPrefix(former);
    for (const [key, draft] of [...this.drafts]) {
      const newKey = getPrefix(present) + key.slice(prefix.length);
      if (!key.startsWith(prefix) || this.drafts.get(newKey)?.isUnsent()) continue;
      this.drafts.delete(key);
      this.drafts.set(newKey, draft);
    }
  }
}
