/*
 * Maps the app's names for service calls to paths. The entries are functions, so a path with a
 * parameter, such as `getTableDetail`, is used like the fixed ones. The main client joins the core
 * and F&B paths to its current base URL, so a change of host needs no change here, while the place
 * search entries bring their own host. The HTTP method isn't recorded here; the function that
 * sends the request chooses it.
 */
import { buildSettings } from '@/platform/buildSettings';

/** Paths of the core and F&B service, relative to the main client's host. */
export const API_LAMBDA_ENDPOINTS = {
  // Sign-in, staff and devices
  checkStaff: () => '/core/v1/auth/getUserName',
  // Called before a session exists, so a 401 from here must not run the callback that ends a
  // session.
  signIn: () => '/core/v1/auth/signIn',
  sendOtp: () => '/core/v1/auth/sendOTP',
  forgotPassword: () => '/core/v1/auth/forgotPassword',
  signOut: () => '/core/v1/auth/signOut',
  // `getUserProfile` in authApi rejects an answer without an id, even if its status is 200.
  getUserProfile: () => '/core/v1/staff/getUserProfile',
  createDevice: () => '/core/v1/staff/device/create',
  deleteDevice: () => '/core/v1/staff/device/delete',

  // Orders
  fetchOrderBadge: () => '/fnb/v1/staff/order/countNewOrder',
  fetchOrderList: () => '/fnb/v1/staff/order/getOrderList',
  // The same path as `fetchOrderList`, so only what the caller sends can tell a detail request
  // from a list request.
  fetchOrderDetail: () => '/fnb/v1/staff/order/getOrderList',
  // Keys are the app's own names and may differ from the service's: the audits come from
  // getOrderHistory.
  getOrderAudits: () => '/fnb/v1/staff/order/getOrderHistory',
  createOrder: () => '/fnb/v1/staff/order/createOrder',
  calculateOrderAmount: () => '/fnb/v1/staff/order/calculateOrderAmount',
  previewOrderAmount: () => '/fnb/v1/staff/order/previewOrderAmount',
  updateOrder: () => '/fnb/v1/staff/order/updateOrder',
  updateOrderInfo: () => '/fnb/v1/staff/order/updateOrderInfo',
  updateOrderStatus: () => '/fnb/v1/staff/order/updateOrderStatus',
  updateOrderCustomer: () => '/fnb/v1/staff/order/updateCustomerInfo',
  updateOrderTables: () => '/fnb/v1/staff/order/updateTable',
  confirmOrderInfo: () => '/fnb/v1/staff/order/confirmOrderInfo',
  completeOrder: () => '/fnb/v1/staff/order/completeOrder',
  confirmPayment: () => '/fnb/v1/staff/order/confirmPayment',
  getPaymentMethods: () => '/fnb/v1/staff/order/getPaymentMethods',
  confirmOrderDeposit: () => '/fnb/v1/staff/order/confirmOrderDeposit',
  updateReturnedProduct: () => '/fnb/v1/staff/order/updateReturnedProduct',

  // Kitchen lines
  requestProcess: () => '/fnb/v1/staff/order/requestProcess',
  fetchProcessProductList: () => '/fnb/v1/staff/order/getRequestProcessProductList',
  updateProcessProductStatus: () => '/fnb/v1/staff/order/changeOrderDetailStatus',
  // Resolves to the same path as the entry without V2. They are separate strings, so a change of
  // the path has to be made in both.
  updateProcessProductStatusV2: () => '/fnb/v1/staff/order/changeOrderDetailStatus',
  // Uses the list path, changeListOrderDetailStatus, not the one that the two entries above share.
  changeListOrderDetailStatusV2: () => '/fnb/v1/staff/order/changeListOrderDetailStatus',
  syncLocalDoneItems: () => '/fnb/v1/staff/order/syncLocalDoneItems',
  cancelOrderDetail: () => '/fnb/v1/staff/order/cancelOrderDetail',
  transferOrderDetail: () => '/fnb/v1/staff/order/transferOrderDetail',
  getTransferReasons: () => '/fnb/v1/staff/order/getTransferReasons',

  // Bills, tables, products and master data
  requestBill: () => '/fnb/v1/staff/bill/requestBill',
  fetchAreaList: () => '/fnb/v1/staff/table/getTableAreaList',
  fetchTableList: () => '/fnb/v1/staff/table/getTableList',
  // The id goes straight into the query and is therefore escaped: 12 gives `table_id=12`, and
  // `A&1` gives `table_id=A%261` instead of starting a second parameter.
  getTableDetail: (tableId: string | number) =>
    `/fnb/v1/staff/table/getTableDetail?table_id=${encodeURIComponent(tableId)}`,
  fetchMenuDownloadLink: () => '/fnb/v1/staff/product/generateMenuLink',
  fetchProductList: () => '/fnb/v1/staff/product/getProductList',
  fetchProductFilterList: () => '/fnb/v1/staff/product/getFilterList',
  fetchProductUnitList: () => '/fnb/v1/staff/product/getProductUnitList',
  getProvince: () => '/fnb/v1/staff/master-data/getProvinceList',

  // Customers, invoice profiles and promotions
  searchCustomer: () => '/fnb/v1/staff/customer/searchCustomerList',
  createCustomer: () => '/fnb/v1/staff/customer/createCustomer',
  getUserAddressList: () => '/fnb/v1/staff/customer/getCustomerAddressList',
  getInvoiceProfileList: () => '/fnb/v1/staff/customer/getInvoiceProfileList',
  createInvoiceProfile: () => '/fnb/v1/staff/customer/createInvoiceProfile',
  updateInvoiceProfile: () => '/fnb/v1/staff/customer/updateInvoiceProfile',
  getEnginePromotions: () => '/fnb/v1/staff/customer/enginePromotions',
  applyEnginePromotion: () => '/fnb/v1/staff/customer/applyEnginePromotion',
  removeEnginePromotion: () => '/fnb/v1/staff/customer/removeEnginePromotion',

  // Payments, transfers and cash handover
  addProof: () => '/fnb/v1/staff/payment/addProof',
  verifyTransfer: () => '/fnb/v1/staff/payment/verifyTransfer',
  updateTransferInfo: () => '/fnb/v1/staff/payment/updateTransferInfo',
  retryExtraction: () => '/fnb/v1/staff/payment/retryExtraction',
  pendingTransfers: () => '/fnb/v1/staff/payment/pendingTransfers',
  collectMoney: () => '/fnb/v1/staff/payment/collectMoney',
  handoverInfo: () => '/fnb/v1/staff/payment/handoverInfo',
  handoverCash: () => '/fnb/v1/staff/payment/handoverCash',
  cancelHandover: () => '/fnb/v1/staff/payment/cancelHandover',
  myReports: () => '/fnb/v1/staff/payment/myReports',

  // F&B staff shifts
  fetchStaffShiftList: () => '/fnb/v1/staff/getUserShiftList',
  // Statistics and history lie under `attendance`, while the shift list lies directly under
  // `staff`.
  fetchStaffShiftStatistics: () => '/fnb/v1/staff/attendance/getUserShiftStatistics',
  fetchStaffShiftHistory: () => '/fnb/v1/staff/attendance/getUserShiftHistory',

  // Printing and administration
  printBill: () => '/fnb/v1/mobile/velmStaff/order/printBill',
  printReceipt: () => '/fnb/v1/mobile/velmStaff/order/printReceipt',
  // From here on the paths use the admin branch, while the two print paths use the mobile one, so
  // this group has no common prefix.
  getReceiptDetail: () => '/fnb/v1/admin/order/getReceiptDetail',
  confirmHandover: () => '/fnb/v1/admin/payment/confirmHandover',
  pushOtaUpdate: () => '/fnb/v1/admin/system/pushOtaUpdate',
} as const;

/** An external place search; its requests carry neither token nor client secret. */
export const EXTERNAL_API_ENDPOINTS = {
  // The host is read from the build settings at each call. Keep the capitals in the path, since
  // URL paths can be case-sensitive.
  placeAutocomplete: () => `${buildSettings.placeSearchHost}/Place/AutoComplete`,
  getPlaceDetails: () => `${buildSettings.placeSearchHost}/Place/Detail`,
} as const;
