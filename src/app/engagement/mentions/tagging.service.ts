import { DOCUMENT, inject, Injectable } from '@angular/core';
import { filter, fromEvent, map, Observable, ReplaySubject, takeWhile, tap } from 'rxjs';
import { OverlayService } from '@core/dialogs/overlay.service';
import { getWrittenNames, TaggedPerson } from './tagged-person';

/** A mention that is written already, or any other tag. */
const MARKUP = '<ov-tag[ >].*?</ov-tag>|<[^>]*>';
const MENTION = /<ov-tag[^>\n]* ([^ >\n]*)>(.*?)<\/ov-tag>/g;

/** Lets people mention others, and turns the names they wrote into elements that lead to them. */
@Injectable({ providedIn: 'root' })
export class TaggingService {
  private readonly document = inject(DOCUMENT);
  private readonly overlays = inject(OverlayService);

  /** Opens the search for people beside the event's target. Gives nothing without a choice. */
  async openTaggingList(event: Pick<Event, 'target'>): Promise<TaggedPerson | undefined> {
    const typedAhead = new ReplaySubject<string>();
    const typing = catchLetters(this.document).subscribe(typedAhead);
    try {
      const { TaggingListComponent: component } = await import('./tagging-list/tagging-list.component');
      const popover = await this.overlays.openPopover({
        component,
        componentProps: { typedAhead },
        event: event as Event,
        animated: false,
        showBackdrop: false,
        // The search field takes the focus, and a phone's keyboard stays open for it.
        keyboardClose: false,
        size: 'auto',
        cssClass: 'mention-popup-popover',
      });
      return (await popover.onDidDismiss<TaggedPerson>()).data;
    } finally {
      typing.unsubscribe();
    }
  }

  /** What was typed into a plain field, as HTML with its mentions. */
  transformTextToHtml(text: string, people?: readonly TaggedPerson[]): string {
    return this.transformDataToHtml(escapeTags(text.replaceAll('&', '&amp;')), people);
  }

  /** Writes the mentions into a text that is HTML already. Of two people with one name the first is meant. */
  transformDataToHtml(html: string, people: readonly TaggedPerson[] = [], contentType = 'people'): string {
    const elements = new Map<string, string>();
    for (const person of people) {
      const names = getWrittenNames(person).map(escapeName);
      const written = `@${names.join(' ')}`;
      const content = `@${names.map((name) => this.parseSpaces(name)).join(' ')}`;
      const attributes = `data-tagged-ct="${contentType}" data-tagged-id="${person.id}"`;
      if (!elements.has(written)) elements.set(written, `<ov-tag ${attributes}>${content}</ov-tag>`);
    }
    if (!html || !elements.size) return html;

    const names = [...elements.keys()].sort((a, b) => b.length - a.length).map(escapePattern);
    const pattern = new RegExp([MARKUP, ...names].join('|'), 'g');
    return html.replace(pattern, (found) => elements.get(found) ?? found);
  }

  /** Who is mentioned in a stored text, in its order. The names keep their entities. */
  transformHtmlToData(html: string): TaggedPerson[] {
    return [...html.matchAll(MENTION)].flatMap(([, lastAttribute, content]) => {
      const id = /\d+/.exec(lastAttribute)?.[0];
      const [first, last_name = ''] = content.split(' ');
      return id ? [{ id: Number(id), first_name: first.slice(1), last_name }] : [];
    });
  }

  /** In a mention, a plain blank stands only between the first and the last name. */
  private parseSpaces(name: string): string {
    return name.replaceAll(' ', '&nbsp;');
  }
}

/** Nobody waits after the "@": what is typed before the search field has the focus is meant for it. */
function catchLetters(document: Document): Observable<string> {
  return fromEvent<KeyboardEvent>(document, 'keydown', { capture: true }).pipe(
    takeWhile(({ target }) => !(target as Element).closest('ov-tagging-list')),
    filter(({ key, ctrlKey, metaKey }) => key.length === 1 && !ctrlKey && !metaKey),
    tap((event) => event.preventDefault()),
    map(({ key }) => key),
  );
}

function escapeTags(text: string): string {
  return text.replaceAll('<', '&lt;').replaceAll('>', '&gt;');
}

/** Names that were read back from a stored text have their entities already. */
function escapeName(name: string): string {
  return escapeTags(name.replaceAll(/&(?!#?\w+;)/g, '&amp;'));
}

function escapePattern(text: string): string {
  return text.replaceAll(/[$()*+.?[\\\]^{|}]/g, '\\$&');
}
