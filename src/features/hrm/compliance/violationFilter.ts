/*
 * Defines the codes that violations are filtered by, and translates the single tier a user picks
 * into separate request parameters. Severity and outcome are different fields of a violation, so a
 * tier sets one of them or, for "all", neither.
 */
import { z } from 'zod';

export const severityEnum = z.enum(['hard', 'warning']);
export const outcomeEnum = z.enum(['pending', 'approved', 'rejected', 'auto_blocked']);
export type ViolationSeverity = z.infer<typeof severityEnum>;
/** "marked" is not a filter choice. */
export type ViolationOutcome = z.infer<typeof outcomeEnum> | 'marked';

/**
 * The default replaces only a missing scope; an unknown one fails.
 */
export const scopeEnum = z.enum(['all', 'my_team']).default('all');
export const tierFilterEnum = z.enum(['all', 'hard', 'warning', 'pending']);
export const violationsFilterSchema = z.object({ tier: tierFilterEnum, scope: scopeEnum });

/** The single filter choice of the violations list. */
export type ViolationTier = z.infer<typeof tierFilterEnum>;

export const tierToSeverity = (tier: ViolationTier): ViolationSeverity[] | undefined =>
  tier === 'hard' || tier === 'warning' ? [tier] : undefined;
export const tierToOutcomes = (tier: ViolationTier): ViolationOutcome[] | undefined =>
  tier === 'pending' ? ['pending'] : undefined;
