import type { ComplianceViolation } from './complianceApi';

export const PROTECTED_RULE_MASK_TEXT = 'Vi phạm rule bảo vệ NV — tham khảo HR';

type Titled = Pick<ComplianceViolation, 'employeeId' | 'isProtectedRule' | 'ruleName'>;

/** A protected rule would tell of a pregnancy or a disability: only the person concerned reads it. */
export const isMasked = (
  { isProtectedRule, employeeId }: Pick<Titled, 'employeeId' | 'isProtectedRule'>,
  viewerId?: string | null,
): boolean => isProtectedRule && (!viewerId || viewerId !== employeeId);

/** As its reader may see it: the figures of a protected rule tell as much as its name. */
export const readableViolation = (violation: ComplianceViolation, viewerId?: string | null): ComplianceViolation =>
  isMasked(violation, viewerId) ? { ...violation, actualValue: null, thresholdLimit: null } : violation;

/** `viewerId` is the reader's employee id; lists of a team leave it out. */
export const violationTitle = (violation: Titled, viewerId?: string | null): string =>
  isMasked(violation, viewerId) ? PROTECTED_RULE_MASK_TEXT : violation.ruleName || 'Chi tiết vi phạm';
