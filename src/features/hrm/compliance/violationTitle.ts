import type { ComplianceViolation } from './complianceApi';

export const PROTECTED_RULE_MASK_TEXT = 'Vi phạm rule bảo vệ NV — tham khảo HR';

type Titled = Pick<ComplianceViolation, 'employeeId' | 'isProtectedRule' | 'ruleName'>;

/** A protected rule would reveal a pregnancy or a disability, so only the employee concerned may read it. */
export const isMasked = (
  { isProtectedRule, employeeId }: Pick<Titled, 'employeeId' | 'isProtectedRule'>,
  viewerId?: string | null,
): boolean => isProtectedRule && (!viewerId || viewerId !== employeeId);

/** The violation as the viewer may see it: the figures of a protected rule would reveal as much as its name. */
export const readableViolation = (violation: ComplianceViolation, viewerId?: string | null): ComplianceViolation =>
  isMasked(violation, viewerId) ? { ...violation, actualValue: null, thresholdLimit: null } : violation;

/** `viewerId` is the reader's employee id; lists of a team leave it out. */
export const violationTitle = (violation: Titled, viewerId?: string | null): string =>
  isMasked(violation, viewerId) ? PROTECTED_RULE_MASK_TEXT : violation.ruleName || 'Chi tiết vi phạm';
