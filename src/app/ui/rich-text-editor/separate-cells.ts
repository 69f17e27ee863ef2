/** Runs of words to an editor that knows no such element. */
const LINES = 'caption, center, legend, option, summary, tr';
const TABLE = 'table, tbody, td, tfoot, th, thead';

/** Makes each row of a pasted table a line, with blanks between its cells. */
export function separateCells(html: string): string {
  // Pictures would load in the page's own document.
  const pasted = new DOMParser().parseFromString(html, 'text/html');
  // An editor that meets these first takes all for a table.
  pasted.querySelectorAll('colgroup').forEach((columns) => columns.remove());
  for (const cell of pasted.querySelectorAll('td, th')) {
    // Some spreadsheets write a line break into what is empty.
    if (!cell.textContent.trim()) cell.replaceChildren();
    const [only, ...others] = cell.children;
    if (only?.matches('div, p') && !others.length) only.replaceWith(...only.childNodes);
    cell.append(' ');
  }
  for (const line of pasted.querySelectorAll(LINES)) {
    const block = pasted.createElement('div');
    block.append(...line.childNodes);
    line.replaceWith(block);
  }
  for (const element of pasted.querySelectorAll(TABLE)) element.replaceWith(...element.childNodes);
  return pasted.body.innerHTML;
}
