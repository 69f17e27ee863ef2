/** The dialogs that organisers' style sheets address by an id. */
export const ModalIds = {
  TosDialog: 'tos-dialog',
  PopupAlertModal: 'popup-alerts-modal',
  FiltersDialog: 'filters-dialog',
} as const;
