/*
 * Lists the team's correction and regularization requests, filtered by status and days, for users
 * with team access. The filter state feeds the query and the frame around the list, so a change in
 * the frame leads to a new list. The screen also holds which card is open.
 */
import { useState } from 'react';
import { HrmCardListSkeleton, HrmList } from '@/components/hrm';
import { HrmTeamAccessDenied } from '../../HrmTeamAccessDenied';
import { useTeamAccess } from '../../useTeamAccess';
import { RequestHistoryFrame, useHistoryFilter } from '../RequestHistoryFrame';
import { CORRECTION_STATUS_LABEL } from '../shiftLabels';
import type { CorrectionStatus } from '../shiftRequestsApi';
import { TeamEntryCard } from './CorrectionEntryCard';
import { useCorrectionEntries } from './useCorrectionEntries';

const TITLE = 'Lịch sử chỉnh công & điều chỉnh công';

/**
 * `as const` keeps the values as literal statuses, so they can index the label map; 'all' has its
 * own label because it is no status.
 */
const STATUSES = [
  { value: 'all' as const, label: 'Tất cả' },
  ...(['pending', 'approved', 'rejected', 'cancelled', 'expired'] as const).map((value) => ({
    value,
    label: CORRECTION_STATUS_LABEL[value],
  })),
];

export function CorrectionHistoryScreen() {
  const { allowed } = useTeamAccess();
  const filter = useHistoryFilter<CorrectionStatus>();
  const { status, dayParams } = filter;
  // Hooks must run on every render, so this one comes before the access check, and `enabled`
  // carries the result of that check to the query.
  const list = useCorrectionEntries({ filter: status, isTeam: true, dayParams, enabled: allowed });
  // One key instead of a flag per card, so at most one is open: with A open, a tap on B closes A,
  // and a second tap on B leaves none.
  const [openKey, setOpenKey] = useState<string | null>(null);
  if (!allowed) return <HrmTeamAccessDenied title={TITLE} />;
  return (
    <RequestHistoryFrame title={TITLE} list={list} statuses={STATUSES} filter={filter}>
      <HrmList
        name="hrm-correction-history"
        list={list}
        view={JSON.stringify([status, dayParams])}
        keyOf={({ key }) => key}
        renderRow={(entry) => (
          <TeamEntryCard
            entry={entry}
            expanded={entry.key === openKey}
            onToggle={() => setOpenKey(entry.key === openKey ? null : entry.key)}
          />
        )}
        skeleton={<HrmCardListSkeleton rows={4} />}
        emptyIcon="document-text-outline"
        emptyTitle="Chưa có đơn chỉnh công / điều chỉnh công"
        emptyHint="Không có đơn nào theo bộ lọc hiện tại."
      />
    </RequestHistoryFrame>
  );
}
