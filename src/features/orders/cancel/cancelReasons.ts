/** Why a dish or an order is cancelled. The service stores the label. */
export const CANCEL_REASONS = [
  { id: 1, label: 'Nhân viên order nhầm' },
  { id: 2, label: 'Khách chọn món khác' },
  { id: 3, label: 'Khách đổi ý' },
  { id: 4, label: 'Hết nguyên liệu' },
  { id: 5, label: 'Sản phẩm hư' },
  { id: 6, label: 'Nguyên nhân khác' },
] as const;

/** For this reason, the text that the person types is sent instead of the label. */
export const CUSTOM_REASON_ID = 6;

/** The event with which the kitchen's `ProcessProductCancelReasonPopup` reports the reason. Nothing listens to it. */
export const CANCEL_EVENTS = { PROCESS_PRODUCT_CANCEL: 'processProduct:cancelReason' } as const;
