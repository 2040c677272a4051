import { useAuthStore } from '@/stores/useAuthStore';
import { holdsPermissions } from '@/utils/hrm/hrmPermission';

type Codes = string | readonly string[];

export type HrmPermissionCheck = {
  /** Every one of the codes is held. */
  can: (codes?: Codes) => boolean;
  /** `can` of the codes given to the hook. */
  allowed: boolean;
};

export function useHrmPermission(codes?: Codes): HrmPermissionCheck {
  const permissions = useAuthStore((state) => state.permissions);
  const can = (asked?: Codes) => holdsPermissions(permissions, asked);
  return { can, allowed: can(codes) };
}
