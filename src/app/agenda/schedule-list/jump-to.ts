const MOST_JUMPS = 10;

/**
 * Shows an element at the top of what scrolls around it. Cards out of sight only have an estimated height: where
 * they turn out to be taller, the first jump falls short.
 */
export function jumpTo(element: Element): void {
  let jumps = 0;
  const jump = () => {
    const { top } = element.getBoundingClientRect();
    element.scrollIntoView({ behavior: 'instant', block: 'start' });
    const moved = Math.abs(element.getBoundingClientRect().top - top) > 1;
    if (moved && ++jumps < MOST_JUMPS) requestAnimationFrame(jump);
  };
  jump();
}
