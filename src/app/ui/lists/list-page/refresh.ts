/** A pull to refresh, for whoever ends it. */
export interface Refresh {
  getRefresher: () => { complete(): unknown };
}
