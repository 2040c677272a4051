/**
 * Holds the permission codes by area and the checks against a person's list. Codes are compared as
 * whole texts, so a group such as `staff.order.advanced` doesn't imply the codes that begin with
 * it, and one changed character makes a check fail without an error. `hasPermission` demands each
 * required code; the order helpers go through `holdsAny`, for which one code is enough.
 * `sanitizePermissions` turns raw server data into the list or null that `hasPermission` takes.
 */
export const ORDER_PERMISSIONS = {
  RECORD_TRANSFER: 'staff.order.common.record_transfer',
  TRANSFER_ORDER_DETAIL: 'staff.order.advanced.transfer_order_detail',
  COLLECT_MONEY_STAFF: 'staff.order.common.collect_money',
  VIEW_TEMPORARY_BILL: 'staff.order.common.view_temporary_bill',
  RETURN_PRODUCTS_WHILE_BILLING: 'staff.order.advanced.return_products_while_billing',
  /** The service itself spells it "comfirmed". */
  EDIT_AFTER_CONFIRMED: 'staff.order.advanced.order_edit_after_comfirmed',
  EDIT_DETAIL_AFTER_REQUEST_PROCESS: 'staff.order.advanced.edit_order_detail_after_request_process',
  EDIT_BOOKING_TIME_AFTER_CONFIRMED: 'staff.order.edit_booking_time_after_confirmed',
  CANCEL_ORDER: 'staff.order.advanced.cancel_order',
  REMOVE_ORDER_CUSTOMER: 'staff.order.advanced.remove_order_customer',
  ADVANCED_ORDER: 'staff.order.advanced',
  CREATE_ORDER: 'staff.order.create',
} as const;

export const PAYMENT_PERMISSIONS = {
  VERIFY_TRANSFER: 'staff.financial.management.verify_transfer',
  CASH_HANDOVER: 'staff.financial.staff.cash_handover',
  CONFIRM_CASH_HANDOVER: 'staff.financial.management.confirm_cash_handover',
} as const;

export const KPI_PERMISSIONS = { VIEW_KPI: 'staff.report.kpi' } as const;

export const ADMIN_PERMISSIONS = { SYSTEM: 'admin.system' } as const;

export const HRM_PERMISSIONS = {
  PROFILE_VIEW: 'staff.hrm.profile.view',
  APPROVAL_INBOX: 'staff.hrm.approval.inbox',
  APPROVAL_INBOX_LEGACY: 'manager.hrm.approval.inbox',
  MY_REQUESTS_VIEW: 'staff.hrm.approval.my_requests.view',
  SHIFT_VIEW: 'staff.hrm.shift.view',
  ATTENDANCE_CHECKIN: 'staff.hrm.attendance.checkin',
  SHIFT_SWAP: 'staff.hrm.shift.swap',
  ATTENDANCE_CORRECTION: 'staff.hrm.attendance.correction',
  TEAM: 'staff.hrm.team',
  MANAGER_TEAM_ATTENDANCE: 'manager.hrm.team_attendance.view',
  LEAVE_REQUEST: 'staff.hrm.leave.request',
  LEAVE_BALANCE_VIEW: 'staff.hrm.leave.balance.view',
  OVERTIME_REQUEST: 'staff.hrm.overtime.request',
  PAYSLIP_VIEW: 'staff.hrm.payslip.view',
  RECRUITMENT_INTERVIEW: 'staff.hrm.recruitment.interview',
} as const;

/**
 * Null fits what `sanitizePermissions` returns for data that isn't a list; `hasPermission` then
 * grants only what requires nothing.
 */
type Codes = readonly string[] | null;

/** Whether a person has all required codes; true if none is required. */
export function hasPermission({
  requiredPermissionList,
  permissionList,
}: {
  requiredPermissionList?: Codes;
  permissionList?: Codes;
}): boolean {
  // `every` is true for an empty list, so a missing requirement allows everyone. With a missing
  // `permissionList` the optional call gives undefined, which `?? false` turns into a refusal:
  // ['a'] against null gives false.
  return (requiredPermissionList ?? []).every((code) => permissionList?.includes(code) ?? false);
}

/**
 * The `Array.isArray` test must stay: a plain text has `includes` as well and would match by
 * substring, so "staff.order.advanced.cancel_order" would count as holding `staff.order.advanced`.
 */
const holdsAny = (permissions: unknown, codes: readonly string[]) =>
  Array.isArray(permissions) && codes.some((code) => permissions.includes(code));

/** May take orders. */
export const canActOnOrder = (permissions: unknown): boolean =>
  holdsAny(permissions, [ORDER_PERMISSIONS.CREATE_ORDER, ORDER_PERMISSIONS.ADVANCED_ORDER]);

/** May see an order's change history. */
export const canViewOrderAudit = (permissions: unknown): boolean =>
  holdsAny(permissions, [ORDER_PERMISSIONS.ADVANCED_ORDER]);

/** The permission codes of a profile as the server sent it; null if they aren't a list. */
export const sanitizePermissions = (permissions: unknown): string[] | null =>
  Array.isArray(permissions)
    ? permissions.filter((code): code is string => typeof code === 'string' && code !== '')
    : null;
