/** The addresses of the modal screens that the shift pages open. */
export const ModalName = {
  DatePickerModal: 'date-picker-modal',
  ShiftCheckInOutModal: 'ShiftCheckInOutModal',
  processProductCancelReasonPopup: 'ProcessProductCancelReasonPopup',
} as const;
