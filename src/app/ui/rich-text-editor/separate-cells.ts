/**
 * Makes each row of a pasted table a line, with blanks between its cells. The editor knows no tables, and would run
 * all their words together.
 */
export function separateCells(html: string): string {
  // A document of its own, so that pasted pictures don't load.
  const pasted = new DOMParser().parseFromString(html, 'text/html');
  for (const cell of pasted.querySelectorAll('td, th')) {
    // Some spreadsheets write a line break into what is empty.
    if (!cell.textContent.trim()) cell.replaceChildren();
    const [only, ...others] = cell.children;
    if (only?.matches('div, p') && !others.length) only.replaceWith(...only.childNodes);
    cell.append(' ');
  }
  for (const line of pasted.querySelectorAll('caption, tr')) {
    const block = pasted.createElement('div');
    block.append(...line.childNodes);
    line.replaceWith(block);
  }
  pasted.querySelectorAll('colgroup').forEach((columns) => columns.remove());
  const rest = pasted.querySelectorAll('table, tbody, td, tfoot, th, thead');
  for (const element of rest) element.replaceWith(...element.childNodes);
  return pasted.body.innerHTML;
}
