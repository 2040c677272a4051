export type TeamSummary = { hasTeam?: boolean | null; lineViewCount?: number | null };
/** What the device remembers of the last summary; `savedAt` in milliseconds. */
type RememberedTeam = { hasTeam: boolean; savedAt: number };

export type TeamAccess = {
  hasCode: boolean;
  hasTeam?: boolean;
  lineViewCount?: number;
  /** May open the team screens. */
  allowed: boolean;
  /** What `allowed` is based on. */
  source: 'none' | 'legacy' | 'summary' | 'remembered' | 'pending';
  /** The summary is still loading: `allowed` may change. */
  isResolving: boolean;
};

export const REMEMBERED_TEAM_ACCESS_MAX_AGE_MS = 7 * 24 * 3_600_000;

export const summaryShowsTeam = ({ hasTeam, lineViewCount }: TeamSummary): boolean =>
  hasTeam === true || (lineViewCount ?? 0) > 0;

type Known = {
  hasNewCode: boolean;
  /** The legacy code opens the team screens even without a team. */
  hasLegacyTitle: boolean;
  summary?: TeamSummary | null;
  summaryLoading: boolean;
  remembered?: RememberedTeam | null;
  now?: number;
};

export function resolveTeamAccess(known: Known): TeamAccess {
  const { hasNewCode, hasLegacyTitle, summary } = known;
  return {
    hasCode: hasNewCode || hasLegacyTitle,
    hasTeam: summary?.hasTeam ?? undefined,
    lineViewCount: summary?.lineViewCount ?? undefined,
    ...decide(known),
  };
}

function decide(known: Known): Pick<TeamAccess, 'allowed' | 'source' | 'isResolving'> {
  const { hasNewCode, hasLegacyTitle, summary, summaryLoading, remembered, now = Date.now() } = known;
  if (hasLegacyTitle) return { allowed: true, source: 'legacy', isResolving: false };
  if (!hasNewCode) return { allowed: false, source: 'none', isResolving: false };
  if (summary) {
    const allowed = summaryShowsTeam(summary);
    return { allowed, source: allowed ? 'summary' : 'none', isResolving: false };
  }
  // While the summary is loading, the remembered one is used, however old it is.
  if (remembered && (summaryLoading || now - remembered.savedAt <= REMEMBERED_TEAM_ACCESS_MAX_AGE_MS))
    return { allowed: remembered.hasTeam, source: 'remembered', isResolving: summaryLoading };
  return { allowed: false, source: summaryLoading ? 'pending' : 'none', isResolving: summaryLoading };
}
