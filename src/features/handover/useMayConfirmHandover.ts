import { useAuthStore } from '@/stores/useAuthStore';
import { hasPermission, PAYMENT_PERMISSIONS } from '@/utils/permissions';

const requiredPermissionList = [PAYMENT_PERMISSIONS.CONFIRM_CASH_HANDOVER];

/** Whether the person may confirm handovers of cash: those of staff, and their own. */
export const useMayConfirmHandover = (): boolean =>
  useAuthStore(({ permissions }) => hasPermission({ requiredPermissionList, permissionList: permissions }));
