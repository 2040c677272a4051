type Permissions = readonly string[] | null;

/** The orders tab is for people with any order permission. "staff.orders.view" doesn't count as one. */
export const hasOrderAccess = (permissions: Permissions): boolean =>
  !!permissions?.some((code) => code === 'staff.order' || code.startsWith('staff.order.'));

export const hasHrmAccess = (permissions: Permissions): boolean =>
  !!permissions?.some((code) => code.startsWith('staff.hrm.') || code.startsWith('manager.hrm.'));
