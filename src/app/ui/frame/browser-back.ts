/** What TypeScript doesn't know yet. */
declare class CloseWatcher {
  onclose: () => void;
  destroy(): void;
}

/** After each of these something may be open that Back closes, or nothing any longer. Whatever opens takes the focus. */
const CHANGES = ['click', 'focusin', 'didDismiss', 'ionDidClose'];

/**
 * Has the Back button of Android's browsers close a dialog or menu, as in the app, where it would leave the page
 * beneath it. Elsewhere nobody expects that of Back.
 */
export function closeOnBrowserBack(document: Document): void {
  let watcher: CloseWatcher | undefined;
  const update = (): void => {
    watcher?.destroy();
    // One with a draft stays, and keeps the page beneath it, unless somebody presses Back once more.
    let isOpen = !!document.querySelector('ion-modal');
    // Whoever could close something answers this.
    const detail = { register: () => (isOpen = true) };
    document.dispatchEvent(new CustomEvent('ionBackButton', { detail }));
    if (!isOpen) return;
    watcher = new CloseWatcher();
    // As the app's phone does; the kit hands it on to whoever is on top.
    watcher.onclose = () => document.dispatchEvent(new Event('backbutton'));
  };
  // What closes is still there when they come.
  for (const change of CHANGES) document.addEventListener(change, () => setTimeout(update));
}
