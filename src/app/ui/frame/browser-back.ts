import { debounceTime, fromEvent, merge } from 'rxjs';
import { hasSomethingToClose } from './close-on-back';

/** What TypeScript doesn't know yet. */
interface CloseWatcher {
  onclose: () => void;
  destroy(): void;
}
declare const CloseWatcher: new () => CloseWatcher;

/** After each of these something may be open that Back closes, or nothing any longer. */
const CHANGES = [
  'click',
  ...['ionModal', 'ionPopover', 'ionAlert', 'ionActionSheet'].flatMap((name) => [
    `${name}DidPresent`,
    `${name}DidDismiss`,
  ]),
  'ionDidOpen',
  'ionDidClose',
];

/**
 * Has the Back button of Android's browsers close a dialog or menu, as in the app, where it would leave the page
 * beneath it. Elsewhere nobody expects that of Back.
 */
export function closeOnBrowserBack(document: Document): void {
  let watcher: CloseWatcher | undefined;
  // One with a draft can't be closed so. It keeps the page beneath it, unless somebody presses Back once more.
  const isOpen = (): boolean =>
    hasSomethingToClose(document) || !!document.querySelector('ion-modal:not(.overlay-hidden)');
  merge(...CHANGES.map((type) => fromEvent(document, type)))
    .pipe(debounceTime(0))
    .subscribe(() => {
      if (!isOpen()) {
        watcher?.destroy();
        watcher = undefined;
      } else if (!watcher) {
        watcher = new CloseWatcher();
        watcher.onclose = () => {
          watcher = undefined;
          // As the app's phone does; the kit hands it on to whoever is on top. That may have gone with its page.
          if (isOpen()) document.dispatchEvent(new Event('backbutton'));
          else history.back();
        };
      }
    });
}
