/** Dialogs that stay open when the page below them changes. */
export const ModalIds = {
  TosDialog: 'tos-dialog',
  PopupAlertModal: 'popup-alerts-modal',
  FiltersDialog: 'filters-dialog',
} as const;
