/*
 * Removes a button, alone or with its row, from a small page and checks what `findNeighbour` picks
 * from the range that stood around it. The expected element has the id `next`.
 */
import { findNeighbour } from './keep-focus';

/** What has the keyboard is `#gone`, and goes with the element marked `data-goes`. */
it.each([
  {
    to: 'the same button of the next row',
    html: `<ul><li><button>Delete</button></li><li data-goes><button id="gone">Delete</button></li><li><a href="#">Cem</a><button id="next">Delete</button></li></ul>`,
  },
  {
    to: 'the same button of the row before, when it was the last',
    html: `<ul><li><a href="#">Ann</a><button id="next">Delete</button></li><li data-goes><button id="gone">Delete</button></li></ul>`,
  },
  {
    to: 'the next control, when there is no such button',
    html: `<p><button>Like</button><button id="gone" data-goes>Accept</button><input><button id="next">Chat</button></p>`,
  },
  {
    to: 'what is marked in its place',
    html: `<div><button>Back</button><button id="gone" data-goes>Edit</button><h2 id="next" cdkFocusInitial>Note</h2><button>Save</button></div>`,
  },
  {
    to: 'what stands before it, when nothing follows',
    html: `<div><ul><li><button>Like</button></li><li><button id="next">Share</button></li></ul><button id="gone" data-goes>Try again</button></div>`,
  },
  {
    to: 'what is loading',
    html: `<div><p><button id="gone" data-goes>Try again</button></p><ov-loading-spinner id="next"></ov-loading-spinner></div>`,
  },
])('what goes leaves the keyboard to $to', ({ html }) => {
  // `Menu` and `Filter` are there to be passed over, as the search climbs but stops before `main`:
  // with the spinner it goes from the emptied `p` to the `div` and no further.
  document.body.innerHTML = `<nav><button>Menu</button></nav><main>${html}<button>Filter</button></main>`;
  const element = document.getElementById('gone')!;
  // Must be made before the removal, which shrinks it to the gap: in the first case to offset 1 of
  // the `ul`, so that the third `li` comes after it.
  const place = document.createRange();
  place.selectNode(element);
  document.querySelector('[data-goes]')!.remove();

  expect(findNeighbour({ element, place }, document.querySelector('main')!)?.id).toBe('next');
});
