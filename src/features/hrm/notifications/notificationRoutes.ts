import { pathSegment } from '@/utils/pathSegment';
import { PATH } from '@/utils/routePaths';

/** The `source` of notifications that the HRM services raise themselves. */
export const HRM_NOTIFICATION_SOURCE = 'hrm';

/** What an HRM push or notification is about. */
export type HrmPushRef = { refType: string; refId: string };

export type RoutedNotification = {
  source?: string | null;
  category?: string | null;
  refType?: string | null;
  refId?: string | null;
};

export const isHrmNotif = ({ source }: RoutedNotification): boolean => !source || source === HRM_NOTIFICATION_SOURCE;

const detailPaths = new Map([
  ['shift_swap', '/(screens)/hrm/shifts/swap'],
  ['approval_session', '/(screens)/hrm/approvals/session'],
  ['overtime_request', '/(screens)/hrm/overtime'],
]);

/** The detail screen of a reference; null for an unknown kind and for an id that would lead elsewhere. */
export function routeForRef(refType: string, refId: string): string | null {
  const path = detailPaths.get(refType);
  if (!path) return null;
  try {
    return `${path}/${pathSegment(refId)}`;
  } catch {
    return null;
  }
}

export function routeForType(
  category: string | null | undefined,
  canApprovalInbox: boolean,
  hasTeamAccess: boolean,
): string | null {
  switch (category) {
    case 'overtime':
      return hasTeamAccess ? PATH.HRM.OT_REPORT : PATH.HRM.OT_MY_REQUESTS;
    case 'shift':
      return PATH.HRM.APPROVAL_INBOX;
    case 'leave':
      return PATH.HRM.LEAVE_REQUESTS;
    case 'correction':
      return PATH.HRM.CORRECTION_CREATE;
    case 'approval':
      return canApprovalInbox ? PATH.HRM.APPROVAL_INBOX : PATH.HRM.MY_REQUESTS;
    default:
      return null;
  }
}

export function routeForNotif(
  notification: RoutedNotification,
  canApprovalInbox: boolean,
  hasTeamAccess: boolean,
): string | null {
  const { refType, refId, category } = notification;
  const detail = refType && refId ? routeForRef(refType, refId) : null;
  if (detail) return detail;
  return isHrmNotif(notification) ? routeForType(category, canApprovalInbox, hasTeamAccess) : null;
}

/** Where a tapped push leads; null when it has no HRM reference at all. */
export function routeForPushData(data: unknown): string | null {
  if (typeof data !== 'object' || data === null) return null;
  const { refType, refId } = data as Partial<Record<keyof HrmPushRef, unknown>>;
  const detail = typeof refType === 'string' && typeof refId === 'string' ? routeForRef(refType, refId) : null;
  return detail ?? PATH.HRM.NOTIFICATIONS;
}
