import { computed, signal } from '@angular/core';
import { FormControl } from '@angular/forms';
import { Draft } from '@core/store/drafts.service';
import { TaggedPerson } from '@engagement/mentions/tagged-person';

export interface Message {
  text: string;
  /** Their addresses. */
  images: readonly string[];
}

/** Where messages about one thing are written, and wait until the server has them. */
export class MessageBox implements Draft {
  readonly control = new FormControl('', { nonNullable: true });
  readonly images = signal<readonly string[]>([]);
  private tags: readonly TaggedPerson[] = [];
  private readonly typed = signal('');
  private readonly leaving = signal<readonly Message[]>([]);

  readonly text = this.typed.asReadonly();
  readonly isSending = computed(() => this.leaving().length > 0);
  readonly isEmpty = computed(() => !this.text() && !this.images().length);

  constructor() {
    this.control.valueChanges.subscribe((text) => {
      this.typed.set(text);
      // A page and the popup may show the same box.
      this.control.setValue(text, { emitEvent: false });
    });
  }

  isUnsent(): boolean {
    return !this.isEmpty() || this.isSending();
  }

  /** Everybody who was chosen for a mention. Of two people with one name, the one who was chosen last is meant. */
  getTags(): readonly TaggedPerson[] {
    return this.tags;
  }

  /** A field tells of all that were chosen in it, the new one last. */
  noteTags(tags: TaggedPerson[]): void {
    this.tags = [...tags.slice(-1), ...this.tags];
  }

  addEmoji(emoji: string): void {
    const text = this.text();
    this.control.setValue(!text || text.endsWith(' ') ? text + emoji : `${text} ${emoji}`);
  }

  /** Leaves the box free for the next message. */
  take(): Message {
    const message = { text: this.control.value, images: this.images() };
    this.leaving.update((leaving) => [...leaving, message]);
    this.fill([]);
    return message;
  }

  isLeaving(message: Message): boolean {
    return this.leaving().includes(message);
  }

  /** What has left comes back, before what has been typed since. */
  takeBack(): void {
    const messages = [...this.leaving(), { text: this.control.value, images: this.images() }];
    this.leaving.set([]);
    this.fill(messages);
  }

  /** The server has it. */
  settle(message: Message): void {
    this.leaving.update((leaving) => leaving.filter((other) => other !== message));
  }

  private fill(messages: Message[]): void {
    const texts = messages.map(({ text }) => text).filter(Boolean);
    this.control.setValue(texts.join('\n'));
    this.images.set(messages.flatMap(({ images }) => images));
  }
}
