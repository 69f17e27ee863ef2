/** What the action of a pull to refresh carries: whoever reloads the page calls `complete` when that is done. */
export interface Refresh {
  getRefresher: () => { complete(): unknown };
}
