/*
 * Sends quick presses to a page guarded by `stopSecondPresses` and compares the clicks that still
 * reach the body with the expected ones.
 */
import { stopSecondPresses } from './second-press';

const html = `
  <button id="close">Close</button> <button id="photo">Photo</button> <p id="text">Text</p>
  <button id="next">Next</button> <button id="nextDrawnAnew">Next</button>
  <li data-row="1"><button id="archive1">Archive</button></li>
  <li data-row="2"><button id="archive2">Archive</button></li>
  <li data-row="3"><button id="archive3">Archive</button></li>`;

it.each([
  ['what the first has uncovered stays unpressed', 'close photo', 'close'],
  ['nor does it take the keyboard from a text', 'close text', 'close'],
  [
    'of the same button both count, also when it was drawn anew',
    'next next nextDrawnAnew',
    'next next nextDrawnAnew',
  ],
  [
    'the next row is spared, until somebody goes on',
    'archive1 archive2 archive2 archive3',
    'archive1 archive2 archive3',
  ],
  ['the first may have missed the button', 'text photo', 'text photo'],
])('of quick presses at one place, %s', (_, presses, heard) => {
  // The listeners stay on their document, so each case gets a fresh one with its own count.
  const page = document.implementation.createHTMLDocument();
  page.body.innerHTML = html;
  stopSecondPresses(page);
  const got: string[] = [];
  page.body.addEventListener('click', ({ target }) => got.push((target as Element).id));

  // The rising `detail` makes one series of the presses where the pointer isn't coarse. Among the
  // rows, press 2 is dropped for its other row; press 3 passes, with the same label and a count
  // above 2.
  presses.split(' ').forEach((id, index) => {
    for (const type of ['mousedown', 'click'])
      page.getElementById(id)!.dispatchEvent(new MouseEvent(type, { bubbles: true, detail: index + 1 }));
  });

  expect(got).toEqual(heard.split(' '));
});
