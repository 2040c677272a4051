import { useAuthStore } from '@/stores/useAuthStore';
import { holdsPermissions } from '@/utils/hrm/hrmPermission';

type Codes = string | readonly string[];

export type HrmPermissionCheck = {
  /** Whether the person has all of these permissions. */
  can: (codes?: Codes) => boolean;
  /** The result of `can` for the codes given to the hook. */
  allowed: boolean;
};

export function useHrmPermission(codes?: Codes): HrmPermissionCheck {
  const permissions = useAuthStore((state) => state.permissions);
  const can = (asked?: Codes) => holdsPermissions(permissions, asked);
  return { can, allowed: can(codes) };
}
