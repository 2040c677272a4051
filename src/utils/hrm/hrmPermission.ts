import { HRM_PERMISSIONS } from '../permissions';

/** Groups of codes that grant the same right: a person needs only one of them. */
const sameRight: readonly (readonly string[])[] = [
  [HRM_PERMISSIONS.APPROVAL_INBOX, HRM_PERMISSIONS.APPROVAL_INBOX_LEGACY],
];

export function holdsPermission(held: unknown, code: string): boolean {
  const group = sameRight.find((codes) => codes.includes(code)) ?? [code];
  return Array.isArray(held) && group.some((each) => held.includes(each));
}

/** Whether a person has the rights of all these codes; true if none is required. */
export function holdsPermissions(held: unknown, codes?: string | readonly string[]): boolean {
  const asked = typeof codes === 'string' ? [codes].filter(Boolean) : (codes ?? []);
  return asked.every((code) => holdsPermission(held, code));
}
