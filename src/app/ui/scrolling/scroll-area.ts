/** Provided by a component that scrolls somewhere inside, for the directives on its host. */
export abstract class ScrollArea {
  /** The element that scrolls, once it stands where the reader begins. */
  abstract getScrollElement(): Promise<HTMLElement>;
  /** Whether the area moves with its newest rows, so that nobody else must move it. */
  abstract isFollowingRows(): boolean;
}
