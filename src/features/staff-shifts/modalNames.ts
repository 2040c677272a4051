/** Modal screens of the shift pages, by their addresses. */
export const ModalName = {
  DatePickerModal: 'date-picker-modal',
  ShiftCheckInOutModal: 'ShiftCheckInOutModal',
  processProductCancelReasonPopup: 'ProcessProductCancelReasonPopup',
} as const;
