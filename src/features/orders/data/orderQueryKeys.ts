/** The first element of each cache key of orders, kitchen, payments, tables and menu. */
export type OrderCacheRoot =
  | 'orderList'
  | 'orderListInfinite'
  | 'orderDetail'
  | 'orderAudits'
  | 'orderBadge'
  | 'paymentMethods'
  | 'processProductList'
  | 'enginePromotions'
  | 'receiptDetail'
  | 'pendingTransfers'
  | 'handoverInfo'
  | 'myReports'
  | 'transferReasons'
  | 'areaList'
  | 'tableList'
  | 'tableDetail'
  | 'userAddressList'
  | 'customerInvoiceProfiles'
  | 'provinceList'
  | 'placeSearch'
  | 'productFilterList'
  | 'productUnitList';

type Id = number | string | null | undefined;
/**
 * Together with `satisfies` below, this makes each builder start its key with a known root, while
 * callers still see the exact tuple type.
 */
type Key = readonly [OrderCacheRoot, ...unknown[]];

export type OrderListParams = {
  restaurantId?: number | string;
  /** Order type ids joined by commas. */
  type?: string;
  /** Order status ids joined by commas. */
  status?: string;
};

/** The cache compares elements exactly: 12 and "12" are two orders to it. */
const text = (id: Id) => String(id ?? '');

/**
 * The position of the elements matters. React Query matches a key by its leading elements, and
 * `invalidateOrderLists` and `invalidateOrderBadgeByType` read the order types from the third one,
 * so a new element belongs at the end.
 */
export const orderQueryKeys = {
  /** Matches every entry with this first element. */
  all: (root: OrderCacheRoot) => [root] as const,
  // The statuses stand fourth in both list keys, where `invalidateOrderLists` looks for them:
  // restaurant 1, type '3,2', status '7' and page 1 give ['orderList', 1, '3,2', '7', 1].
  orderList: ({ restaurantId, type, status, page }: OrderListParams & { page?: number }) =>
    ['orderList', restaurantId, type, status, page] as const,
  orderListInfinite: ({ restaurantId, type, status }: OrderListParams) =>
    ['orderListInfinite', restaurantId, type, status] as const,
  orderDetail: (orderId: Id) => ['orderDetail', text(orderId)] as const,
  // The type belongs to the key because the cached entries are built with it.
  orderAudits: (orderId: Id, orderType?: number) => ['orderAudits', text(orderId), orderType] as const,
  orderBadge: (restaurantId?: number | string, type?: string) => ['orderBadge', restaurantId, type] as const,
  paymentMethods: () => ['paymentMethods'] as const,
  /** The kitchen keeps one list for each status. */
  processProductList: (status: number | string) => ['processProductList', String(status)] as const,
  enginePromotions: (orderId: Id) => ['enginePromotions', text(orderId)] as const,
  receiptDetail: (receiptId: Id) => ['receiptDetail', receiptId] as const,
  // A missing date becomes null, so a call without a range and one with an empty range share an
  // entry.
  pendingTransfers: (restaurantId: Id, status: string, range: { date_from?: string; date_to?: string } = {}) =>
    ['pendingTransfers', restaurantId, status, range.date_from ?? null, range.date_to ?? null] as const,
  handoverInfo: (sessionCode?: string) => ['handoverInfo', sessionCode] as const,
  myReports: (range: { start_date?: string; end_date?: string } = {}) =>
    ['myReports', range.start_date, range.end_date] as const,
  transferReasons: () => ['transferReasons'] as const,
  areaList: (restaurantId: Id) => ['areaList', restaurantId] as const,
  tableList: (areaId: Id) => ['tableList', areaId] as const,
  tableDetail: (tableId: Id) => ['tableDetail', tableId] as const,
  userAddressList: (customerId: Id) => ['userAddressList', customerId] as const,
  // Here 7 and "7" share an entry, and an id that is missing, zero or not a number becomes null.
  customerInvoiceProfiles: (customerId: Id) => ['customerInvoiceProfiles', Number(customerId) || null] as const,
  provinceList: () => ['provinceList'] as const,
  // The parameter hides the helper `text`, so the typed words enter the key unchanged.
  placeSearch: (text: string) => ['placeSearch', text] as const,
  productFilterList: () => ['productFilterList'] as const,
  productUnitList: () => ['productUnitList'] as const,
} satisfies Record<string, (...args: never[]) => Key>;
