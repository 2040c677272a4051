import { HRM_PERMISSIONS } from '../permissions';

/** Codes of which any one stands for the whole group. */
const sameRight: readonly (readonly string[])[] = [
  [HRM_PERMISSIONS.APPROVAL_INBOX, HRM_PERMISSIONS.APPROVAL_INBOX_LEGACY],
];

export function holdsPermission(held: unknown, code: string): boolean {
  const group = sameRight.find((codes) => codes.includes(code)) ?? [code];
  return Array.isArray(held) && group.some((each) => held.includes(each));
}

/** Holds every one of the codes; none asked is always allowed. */
export function holdsPermissions(held: unknown, codes?: string | readonly string[]): boolean {
  const asked = typeof codes === 'string' ? [codes].filter(Boolean) : (codes ?? []);
  return asked.every((code) => holdsPermission(held, code));
}
