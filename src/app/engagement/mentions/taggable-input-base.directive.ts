import { Directive, output } from '@angular/core';
import { TaggedPerson } from './tagged-person';

/** What every field in which people can be mentioned has in common. */
@Directive()
export abstract class TaggableInputBaseDirective {
  /** Everybody who was chosen so far, whether or not their name is still in the text. */
  readonly tagChanges = output<TaggedPerson[]>();

  protected tags: TaggedPerson[] = [];

  protected addTag(person: TaggedPerson): void {
    this.tags.push(person);
    this.tagChanges.emit(this.tags);
  }
}
