/*
 * Checks what the tag filter dialog closes with after a user's steps. Each row of the table gives
 * starting inputs and presses; choose plays them on a rendered dialog and returns what reached the
 * modal, which is compared with the expected result.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { FavouritesOption, FilterMode, Tag } from '../tag';
import { TagFilterDialogComponent } from './tag-filter-dialog.component';

const tags = ['Summary', 'Law', 'Marketing'].map((text, index): Tag => ({
  id: index + 1,
  text,
  background_colour: '#000',
  text_colour: '#fff',
}));
const [summary, law, marketing] = tags;
/**
 * Has an id that is not among the offered tags, as when a tag was deleted after it had been
 * selected.
 */
const gone: Tag = { ...law, id: 9, text: 'Gone' };

interface Choice {
  selected?: Tag[];
  filterMode?: FilterMode;
  filterFavourites?: FavouritesOption;
  search?: string;
  press?: string[];
}

/** Opens the dialog, searches, presses what has these texts, and gives what is closed with. */
async function choose({ search, press = [], ...inputs }: Choice) {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(TagFilterDialogComponent);
  // The result is read from the call to dismiss on the enclosing ion-modal, so the dialog is put
  // into one whose dismiss is a mock.
  const modal = Object.assign(document.createElement('ion-modal'), { dismiss: vi.fn() });
  const dialog: HTMLElement = fixture.nativeElement;
  modal.append(dialog);
  for (const [name, value] of Object.entries({ tags, ...inputs })) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();

  if (search) {
    const input = dialog.querySelector('input')!;
    input.value = search;
    input.dispatchEvent(new Event('input'));
    await fixture.whenStable();
  }
  // Save is pressed last in every case, since nothing is handed over before it. No translations
  // are provided, so the buttons show their keys and can be found by them.
  for (const text of [...press, 'TAG_FILTER_DIALOG_SAVE_BUTTON']) {
    const control = [...dialog.querySelectorAll('ion-checkbox, ion-button')].find(({ textContent }) =>
      textContent.trim().startsWith(text),
    )!;
    // Ionic's checkbox reports a change with its own event, so a click would not stand for it
    // here.
    control.dispatchEvent(new Event(control.matches('ion-checkbox') ? 'ionChange' : 'click'));
    await fixture.whenStable();
  }
  return modal.dismiss.mock.lastCall?.[0];
}

const FAVOURITES = 'TAG_FILTER_DIALOG_FAVOURITES_OPTION';
const CLEAR = 'TAG_FILTER_DIALOG_CLEAR_BUTTON';

// In the second row "MA" finds Summary and Marketing but hides Law, which was selected before and
// must still be saved. In the third, pressing Law deselects it and leaves only the id 9, which
// matches no offered tag.
it.each<[string, Choice, object]>([
  [
    'tags in the order in which they are offered',
    { filterMode: 'additive', press: ['Marketing', 'Summary'] },
    { selectedTags: [summary, marketing], filterMode: 'additive' },
  ],
  [
    'a selected tag that the search hides',
    { selected: [law], search: 'MA', press: ['Summary'] },
    { selectedTags: [summary, law] },
  ],
  ['no tag that is no longer offered', { selected: [gone, law], press: ['Law'] }, { selectedTags: [] }],
  [
    'the favourites option',
    { filterFavourites: { enabled: true, state: false }, press: [FAVOURITES] },
    { selectedTags: [], filterFavourites: true },
  ],
  [
    'nothing once cleared',
    { selected: [law], filterFavourites: { enabled: true, state: true }, press: [CLEAR] },
    { selectedTags: [], filterFavourites: false },
  ],
])('saves %s', async (_, choice, expected) => {
  expect(await choose(choice)).toEqual(expected);
});
