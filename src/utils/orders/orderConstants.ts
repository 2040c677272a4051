// The F&B service's own ids, used in requests, answers and push data.

export const ORDER_TYPE = { takeaway: 0, delivery: 1, reservation: 2, now: 3 } as const;
/** 0 (takeaway) is a real type: test for a missing one with `== null`. */
export type OrderTypeId = (typeof ORDER_TYPE)[keyof typeof ORDER_TYPE];

export const ORDER_TYPE_TITLE: Readonly<Record<OrderTypeId, string>> = {
  0: 'Mang về',
  1: 'Giao hàng',
  2: 'Đặt bàn',
  3: 'Phục vụ tại chỗ',
};

export const ORDER_CATEGORY = Object.freeze({ now: 'now', order: 'order', reservation: 'reservation' } as const);
export type OrderCategory = (typeof ORDER_CATEGORY)[keyof typeof ORDER_CATEGORY];

export type OrderStatusEntry = Readonly<{ id: number; title: string }>;

const waitingForConfirm = { id: 1, title: 'Chờ xác nhận' } as const;
const processing = { id: 2, title: 'Đang chế biến' } as const;
const confirmed = { id: 2, title: 'Đã xác nhận thông tin' } as const;
const processed = { id: 3, title: 'Đã chế biến' } as const;
const delivering = { id: 4, title: 'Đang giao hàng' } as const;
const completed = { id: 5, title: 'Hoàn thành' } as const;
const cancel = { id: 6, title: 'Huỷ' } as const;
const customerArrived = { id: 7, title: 'Đang phục vụ' } as const;
const requestingBill = { id: 8, title: 'Yêu cầu tính tiền' } as const;
const billing = { id: 9, title: 'Đang thanh toán' } as const;
const billConfirmed = { id: 10, title: 'Đã thanh toán' } as const;
const waitingForDeposit = { id: 11, title: 'Chờ đặt cọc' } as const;
const waitingForDepositConfirming = { id: 12, title: 'Chờ xác nhận cọc' } as const;
const deposited = { id: 13, title: 'Đã đặt cọc' } as const;

const ofAllTypes = {
  billConfirmed,
  waitingForDeposit,
  waitingForDepositConfirming,
  deposited,
  completed,
  cancel,
} as const;

// What a status id means depends on the order's type: 2 differs between these tables.
export const TAKEAWAY_STATUS = { waitingForConfirm, processing, processed, ...ofAllTypes } as const;

export const DELIVERY_STATUS = { waitingForConfirm, processing, processed, delivering, ...ofAllTypes } as const;

export const RESERVATION_STATUS = {
  waitingForConfirm,
  confirmed,
  customerArrived,
  requestingBill,
  billing,
  ...ofAllTypes,
} as const;

export const NOW_STATUS = { ...RESERVATION_STATUS };

/** The statuses that the table map shows; it has none for deposits. */
export const NOW_STATUSES: readonly OrderStatusEntry[] = [
  waitingForConfirm,
  confirmed,
  customerArrived,
  requestingBill,
  billing,
  billConfirmed,
  completed,
  cancel,
];

/** Where a dish is on its way to the guest. Rules ask for this, with `dishStage`, unless the exact status matters. */
export type DishStage = 'unsent' | 'queued' | 'inKitchen' | 'ready' | 'served' | 'cancelled';

export type ProcessStatusEntry = Readonly<{ id: number; title: string; stage: DishStage }>;

/** The kitchen status of one dish line. `tinged`: cooked, waiting for assembly and a final look. */
export const PROCESS_PRODUCT_STATUS = {
  newOrder: { id: 1, title: 'Đặt trước', stage: 'unsent' },
  waitingForProcessing: { id: 2, title: 'Chờ chế biến', stage: 'queued' },
  processing: { id: 3, title: 'Đang chế biến', stage: 'inKitchen' },
  processed: { id: 4, title: 'Đã xong', stage: 'ready' },
  served: { id: 5, title: 'Đã lên món', stage: 'served' },
  canceled: { id: 6, title: 'Đã Huỷ', stage: 'cancelled' },
  tinged: { id: 7, title: 'Chờ ráp & kiểm', stage: 'inKitchen' },
} as const satisfies Record<string, ProcessStatusEntry>;

const rankOf: Record<DishStage, number> = { ready: 6, unsent: 5, inKitchen: 4, queued: 3, served: 2, cancelled: 1 };

/** Sort rank by kitchen status id; the order detail lists the highest first. */
export const PROCESS_PRODUCT_STATUS_ORDER: Readonly<Record<number, number>> = Object.fromEntries(
  Object.values(PROCESS_PRODUCT_STATUS).map(({ id, stage }) => [id, rankOf[stage]]),
);

/** The tabs of the kitchen queue, in their order. */
export const PROCESS_PRODUCT_CATEGORY = {
  new: { id: 'processProductCategory#1', title: 'Đặt trước', statusList: [1] },
  waiting: { id: 'processProductCategory#2', title: 'Chờ chế biến', statusList: [2] },
  processing: { id: 'processProductCategory#3', title: 'Đang chế biến', statusList: [3] },
} as const;

/** The filter chip that shows only `tinged` dish lines, beside the menu's own categories. */
export const TINGED_FILTER_CATEGORY_ID = -1;

export const PROCESS_PRODUCT_GROUPBY = {
  byOrder: { id: '1', name: 'Đơn' },
  byProduct: { id: '2', name: 'Món' },
} as const;

export const TABLE_STATUS = { available: 1, inactive: 2, beingServed: 3, served: 4 } as const;

export const NOTI_TARGET_TYPE = {
  orderStatusChanged: 3,
  order: 6,
  reservation: 7,
  newRequestProcessProduct: 8,
  orderDetailStatusChanged: 9,
  orderReceiptHasBeenCreated: 10,
} as const;

export const DISCOUNT_TYPE = { fixed: 1, percentage: 2 } as const;

/** The rows of the order information form. */
export const ORDER_INFO_ITEM_TYPES = {
  createTime: 'createTime',
  status: 'status',
  orderType: 'orderType',
  reservationDate: 'reservationDate',
  customer: 'customer',
  restaurant: 'restaurant',
  table: 'table',
  shippingInfo: 'shippingInfo',
  deliveryDate: 'deliveryDate',
  numbOfGuest: 'numbOfGuest',
  note: 'note',
} as const;
export type OrderInfoItemType = keyof typeof ORDER_INFO_ITEM_TYPES;

/** The kinds of change to an order edit session. */
export const ORDER_EDIT_TYPE = {
  info: 'info',
  editOrderProducts: 'editOrderProducts',
  editOrderProduct: 'editOrderProduct',
  deleteOrderProduct: 'deleteOrderProduct',
  addOrderProduct: 'addOrderProduct',
} as const;
