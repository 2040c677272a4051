/*
 * Shows a manager the rule violations of their team, narrowed by one tier at a time. Two queries
 * feed it: the whole team list, which supplies the counts, and a filtered list that is enabled
 * only while a tier other than "all" is chosen. The chips and the filter sheet set the same `tier`
 * state, and that state decides which of the two queries the list shows. A user without team
 * access gets a refusal in place of the screen.
 */
import { useState } from 'react';
import { View } from 'react-native';
import {
  HrmCallout,
  HrmCardListSkeleton,
  HrmHeader,
  HrmList,
  HrmSegmentedTabs,
  knownCount,
  useHrmList,
} from '@/components/hrm';
import { Page } from '@/components/layout';
import { goHrm } from '@/components/layout/navigation';
import { joinQueries } from '@/services/query/joinQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import { violationPath } from '@/utils/routePaths';
import { HrmTeamAccessDenied } from '../HrmTeamAccessDenied';
import { useTeamAccess } from '../useTeamAccess';
import { FilterSheet } from './FilterSheet';
import { SummaryChips } from './SummaryChips';
import { TEAM_VIOLATIONS, useViolationsQuery } from './useComplianceQueries';
import { ViolationCard } from './ViolationCard';
import { tierToOutcomes, tierToSeverity, type ViolationTier } from './violationFilter';
import { countTiers, newestFirst } from './violationTiers';

export function ViolationsListScreen() {
  const { allowed } = useTeamAccess();
  const [tier, setTier] = useState<ViolationTier>('all');
  const [isFiltering, setIsFiltering] = useState(false);
  const isFiltered = tier !== 'all';
  // Stays in use whatever the tier, because the tab, the chips and the sheet show counts of the
  // whole team list, not of the filtered part.
  const team = useViolationsQuery(TEAM_VIOLATIONS, { refetchOnMount: 'always' });
  // The tier becomes one request parameter at most: "hard" sends severity ['hard'], "pending"
  // sends outcomes ['pending'].
  const ofTier = useViolationsQuery(
    { ...TEAM_VIOLATIONS, severity: tierToSeverity(tier), outcomes: tierToOutcomes(tier) },
    { refetchOnMount: 'always', enabled: isFiltered },
  );
  const list = useHrmList(isFiltered ? ofTier : team);
  // This return has to stay below the hooks, since React needs the same hooks in the same order on
  // every render.
  if (!allowed) return <HrmTeamAccessDenied title="Vi phạm tuân thủ" />;

  // While the count isn't known, `counts` is undefined too, so the callout about blocking
  // violations stays hidden.
  const count = knownCount({ ...joinQueries(team), records: team.data ?? [] });
  const counts = count === undefined ? undefined : countTiers(team.data ?? []);
  // The chips disappear only if the unfiltered list is empty. When a filter finds nothing they
  // must stay, so that the user can pick another tier there.
  const hasCards = list.records.length > 0;
  return (
    <Page style={hrmLayout.screen}>
      <HrmHeader
        title="Vi phạm tuân thủ"
        subtitle="Đội của bạn"
        rightIcon="options-outline"
        rightLabel="Lọc vi phạm"
        rightTone={isFiltered ? 'danger' : 'neutral'}
        onPressRight={() => setIsFiltering(true)}
      />
      <View style={{ paddingTop: 12, marginBottom: -12 }}>
        <HrmSegmentedTabs tabs={[{ key: 'team', label: 'Của team', count }]} value="team" onChange={() => {}} />
      </View>
      <HrmList
        name="hrm-violations"
        list={list}
        view={tier}
        shown={newestFirst(list.records)}
        introStays={isFiltered}
        intro={
          hasCards || isFiltered ? (
            <>
              <SummaryChips counts={counts} value={tier} onChange={setTier} />
              {!!counts?.hard && (tier === 'all' || tier === 'hard') && (
                <HrmCallout tone="danger" icon="alert-circle">
                  {`${counts.hard} vi phạm Chặn cứng — cần xử lý ngoại lệ với HR ngay`}
                </HrmCallout>
              )}
            </>
          ) : null
        }
        renderRow={(violation) => (
          <ViolationCard violation={violation} onOpen={() => goHrm(violationPath(violation.id))} />
        )}
        skeleton={<HrmCardListSkeleton header="chips" rows={5} />}
        emptyIcon="shield-checkmark-outline"
        emptyTitle="Không có vi phạm"
        emptyHint={
          isFiltered ? 'Không có vi phạm nào theo bộ lọc hiện tại.' : 'Đội của bạn đang tuân thủ tốt các quy định.'
        }
      />
      {isFiltering && (
        <FilterSheet counts={counts} value={tier} onChange={setTier} onClose={() => setIsFiltering(false)} />
      )}
    </Page>
  );
}
