import { Injectable } from '@angular/core';

/** Remembers which session was opened from which day, so that people find the list as they left it. */
@Injectable({ providedIn: 'root' })
export class OpenedSessionService {
  private opened?: { id: number; date: number | undefined };

  remember(id: number, date: number | undefined): void {
    this.opened = { id, date };
  }

  /** Only when somebody comes back to that very day. */
  recall(date: number | undefined): number | undefined {
    const { opened } = this;
    this.opened = undefined;
    return date && opened?.date === date ? opened.id : undefined;
  }
}
