import type { HrmTone } from '@/theme/hrmTones';
import type { ComplianceViolation } from './complianceApi';
import { tierFilterEnum, type ViolationTier } from './violationFilter';

type TierLook = { chip: string; row: string; tone: HrmTone };

export const TIERS = tierFilterEnum.options;

export const TIER_LOOK: Readonly<Record<ViolationTier, TierLook>> = {
  all: { chip: 'Tất cả', row: 'Tất cả vi phạm', tone: 'brand' },
  hard: { chip: 'Chặn cứng', row: 'Chặn cứng', tone: 'danger' },
  warning: { chip: 'Cảnh báo', row: 'Cảnh báo', tone: 'warning' },
  pending: { chip: 'Chưa xử lý', row: 'Chưa xử lý', tone: 'info' },
};

export type TierCounts = Readonly<Record<ViolationTier, number>>;

/** A blocking violation that nobody has handled counts in two tiers. */
export const countTiers = (all: readonly ComplianceViolation[]): TierCounts => ({
  all: all.length,
  hard: all.filter(({ severity }) => severity === 'hard').length,
  warning: all.filter(({ severity }) => severity === 'warning').length,
  pending: all.filter(({ outcome }) => outcome === 'pending').length,
});

/** Newest first. Violations of the same time keep their order; those without a time come last. */
export const newestFirst = (violations: readonly ComplianceViolation[]): ComplianceViolation[] => {
  const timeOf = ({ occurredAt }: ComplianceViolation) => occurredAt ?? '';
  return [...violations].sort((a, b) => (timeOf(a) < timeOf(b) ? 1 : timeOf(a) > timeOf(b) ? -1 : 0));
};
