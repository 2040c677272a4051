/*
 * Binds the permission check to the session in the auth store: `can` tests codes on demand, while
 * `allowed` tests those given to the hook and is true if none are given.
 */
import { useAuthStore } from '@/stores/useAuthStore';
import { holdsVaskCodes, type VaskCodes } from './vaskPermissions';

/** Whether the signed-in person holds these store-task rights. */
export function useVaskPermission(codes?: VaskCodes) {
  const permissions = useAuthStore((state) => state.permissions);
  const isAuthorized = useAuthStore((state) => state.isAuthorized);
  const can = (asked?: VaskCodes) => holdsVaskCodes(permissions, isAuthorized, asked);
  return { can, allowed: can(codes) };
}
