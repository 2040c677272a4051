/*
 * Holds the tables that decide how the history of an order looks: label, icon and tone of each
 * action, names of changed fields, and the form in which a difference is worded. Their keys carry
 * meaning too. Those of `ORDER_AUDIT_ACTIONS` make up the type of known actions, and those of
 * `DIFF_FIELDS` decide which differences `buildDiffGroups` shows and in what order.
 * `dishStatusTone` adds the colour of a dish status, by way of its stage in the kitchen.
 */
import type { HrmTone } from '@/theme/hrmTones';
import { dishStage } from '@/utils/orders/dishStage';
import { type DishStage, PROCESS_PRODUCT_STATUS } from '@/utils/orders/orderConstants';

/**
 * The look of one kind of action. Both flags are optional, so an entry in the table names them
 * only when they are true.
 */
export type OrderAuditAction = {
  label: string;
  /** An outline glyph of Ionicons. */
  icon: string;
  tone: HrmTone;
  destructive?: boolean;
  /** The detail is an amount, shown as a badge beside the label. */
  amountPill?: boolean;
};

/**
 * `satisfies` checks each entry but keeps the exact keys, which an annotation as `Record<string,
 * …>` would widen to any string. The switch in `buildDetail` has no default, so an action added
 * here without a case there gets no detail.
 */
export const ORDER_AUDIT_ACTIONS = {
  CREATE_ORDER: { label: 'Tạo đơn', icon: 'add-circle-outline', tone: 'success' },
  UPDATE_ORDER: { label: 'Cập nhật món', icon: 'create-outline', tone: 'purple' },
  UPDATE_ORDER_STATUS: { label: 'Đổi trạng thái đơn', icon: 'sync-outline', tone: 'brand' },
  UPDATE_ORDER_INFO: { label: 'Sửa thông tin đơn', icon: 'document-text-outline', tone: 'brand' },
  UPDATE_TABLE: { label: 'Đổi bàn', icon: 'swap-horizontal-outline', tone: 'info' },
  CHANGE_ORDER_DETAIL_STATUS: { label: 'Đổi trạng thái món', icon: 'restaurant-outline', tone: 'purple' },
  CHANGE_LIST_ORDER_DETAIL_STATUS: { label: 'Đổi trạng thái nhiều món', icon: 'restaurant-outline', tone: 'purple' },
  DELETE_ORDER_DETAIL: { label: 'Xoá món', icon: 'trash-outline', tone: 'danger', destructive: true },
  CANCEL_ORDER_DETAIL: { label: 'Huỷ món', icon: 'close-circle-outline', tone: 'danger', destructive: true },
  TRANSFER_ORDER_DETAIL_OUT: { label: 'Chuyển món sang bàn khác', icon: 'arrow-redo-outline', tone: 'info' },
  TRANSFER_ORDER_DETAIL_IN: { label: 'Nhận món từ bàn khác', icon: 'arrow-undo-outline', tone: 'info' },
  COMPLETE_ORDER: { label: 'Hoàn thành đơn', icon: 'checkmark-circle-outline', tone: 'success' },
  CONFIRM_ORDER_INFO: { label: 'Xác nhận đơn', icon: 'checkmark-circle-outline', tone: 'success' },
  CONFIRM_ORDER_DEPOSIT: { label: 'Xác nhận đặt cọc', icon: 'wallet-outline', tone: 'warning', amountPill: true },
  CONFIRM_PAYMENT_AND_COMPLETE: {
    label: 'Thanh toán & hoàn tất',
    icon: 'checkmark-done-circle-outline',
    tone: 'success',
  },
  REQUEST_PROCESS: { label: 'Gửi bếp/bar', icon: 'flame-outline', tone: 'purple' },
  UPDATE_RETURNED_PRODUCT: { label: 'Trả món', icon: 'return-down-back-outline', tone: 'purple' },
  UPDATE_CUSTOMER_INFO: { label: 'Cập nhật khách hàng', icon: 'person-outline', tone: 'brand' },
  REMOVE_ORDER_CUSTOMER: { label: 'Gỡ khách hàng', icon: 'person-remove-outline', tone: 'brand' },
  STAFF_COLLECT_MONEY: { label: 'Thu tiền', icon: 'cash-outline', tone: 'warning', amountPill: true },
  APPLY_VOUCHER: { label: 'Áp ưu đãi', icon: 'ticket-outline', tone: 'warning' },
  REMOVE_VOUCHER: { label: 'Gỡ ưu đãi', icon: 'ticket-outline', tone: 'warning' },
  REQUEST_BILL: { label: 'Yêu cầu tính tiền', icon: 'receipt-outline', tone: 'warning' },
} satisfies Record<string, OrderAuditAction>;

/**
 * Follows the table by itself. A raw action name from a row must be checked against the table's
 * own keys before it is used as this type.
 */
export type OrderAuditActionKey = keyof typeof ORDER_AUDIT_ACTIONS;

/** The order fields whose old and new values a row may carry in `changes`. */
export const FIELD_LABELS: Record<string, string> = {
  note: 'Ghi chú',
  address: 'Địa chỉ',
  booking_time: 'Giờ đặt',
  slot: 'Số khách',
  table: 'Bàn',
  customer: 'Khách hàng',
};

/**
 * The forms that `formatted` can word, each with its own case there. `hidden` is kept out because
 * it never gets that far.
 */
export type DiffForm = 'text' | 'count' | 'money' | 'bookingTime' | 'orderStatus' | 'dishStatus';

/**
 * How one field of a difference is shown. The field name is the key in `DIFF_FIELDS`, so the same
 * name can differ by scope: `note` exists for both the order and a dish.
 */
type DiffField = {
  label: string;
  /** `hidden` says that the field has changed, but doesn't show its values. */
  form: DiffForm | 'hidden';
  /** Long text, shown under its label. */
  stacked?: true;
};

/** The differences that are shown, in the order of their rows. */
export const DIFF_FIELDS: Record<'order' | 'item', Record<string, DiffField>> = {
  order: {
    status_id: { label: 'Trạng thái đơn', form: 'orderStatus' },
    total_price: { label: 'Tổng tiền', form: 'money' },
    price_original: { label: 'Tạm tính', form: 'money' },
    discount_coupon: { label: 'Giảm ưu đãi', form: 'money' },
    discount_membership: { label: 'Giảm thành viên', form: 'money' },
    price_ship: { label: 'Phí giao hàng', form: 'money' },
    tables: { label: 'Bàn', form: 'text' },
    slot: { label: 'Số khách', form: 'count' },
    booking_time: { label: 'Giờ đặt', form: 'bookingTime' },
    customer_name: { label: 'Khách hàng', form: 'text' },
    note: { label: 'Ghi chú', form: 'text', stacked: true },
    address: { label: 'Địa chỉ', form: 'hidden', stacked: true },
  },
  item: {
    status: { label: 'Trạng thái', form: 'dishStatus' },
    quantity: { label: 'Số lượng', form: 'count' },
    returned_quantity: { label: 'Đã trả', form: 'count' },
    price: { label: 'Đơn giá', form: 'money' },
    price_discount: { label: 'Giá sau giảm', form: 'money' },
    note: { label: 'Ghi chú', form: 'text', stacked: true },
    reason_cancel: { label: 'Lý do huỷ', form: 'text', stacked: true },
  },
};

/**
 * Keyed by every `DishStage`, so a new stage doesn't compile until it has a tone. Ready and served
 * dishes share one.
 */
const DISH_STAGE_TONES: Readonly<Record<DishStage, HrmTone>> = {
  unsent: 'neutral',
  queued: 'warning',
  inKitchen: 'info',
  ready: 'success',
  served: 'success',
  cancelled: 'danger',
};

/**
 * Takes the raw id of a difference. The cast to number checks nothing, but `buildDiffGroups` asks
 * for a tone only after `dishStatus` has found a title, so from there the id is one of
 * `PROCESS_PRODUCT_STATUS`.
 */
export function dishStatusTone(id: unknown): HrmTone {
  // A tinged dish is neither being cooked nor finished.
  const stage = id === PROCESS_PRODUCT_STATUS.tinged.id ? undefined : dishStage(id as number);
  // No stage means no colour of its own, so the status is drawn as neutral.
  return stage ? DISH_STAGE_TONES[stage] : 'neutral';
}
