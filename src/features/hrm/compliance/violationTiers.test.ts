/*
 * Checks the counts per tier and the sort order of violations, on objects reduced to the fields
 * that matter.
 */
import type { ComplianceViolation } from './complianceApi';
import { countTiers, newestFirst } from './violationTiers';

/**
 * The cast permits incomplete violations, so a function that starts to read another field finds it
 * undefined here.
 */
const violation = (more: Partial<ComplianceViolation>) => more as ComplianceViolation;

test('a pending hard violation counts as hard and as pending', () => {
  const all = [
    violation({ severity: 'hard', outcome: 'pending' }),
    violation({ severity: 'warning', outcome: 'marked' }),
  ];
  expect(countTiers(all)).toEqual({ all: 2, hard: 1, warning: 1, pending: 1 });
});

test('violations are sorted newest first, those without a time last', () => {
  const all = [
    violation({ id: 'none' }),
    violation({ id: 'a', occurredAt: '2025-03-01T08:00:00Z' }),
    violation({ id: 'b', occurredAt: '2025-03-01T08:00:00Z' }),
    violation({ id: 'late', occurredAt: '2025-03-02T08:00:00Z' }),
  ];
  // "a" and "b" share a time and keep their order; "none" is compared as an empty string, which
  // sorts after the others.
  expect(newestFirst(all).map(({ id }) => id)).toEqual(['late', 'a', 'b', 'none']);
});
