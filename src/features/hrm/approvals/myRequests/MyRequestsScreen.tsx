/*
 * Shows the sessions from `useMySessionsInfiniteQuery` under a row of status chips, with a
 * floating button for starting a new request. One list feeds the rows and the chip counts alike:
 * the chosen chip filters the loaded records in memory and isn't passed to the query. Pressing a
 * card goes to that session's route with `role=staff`. Pressing the button mounts
 * `NewRequestSheet`, which stays mounted until it reports that it has closed.
 */
import { useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import {
  HrmAccessDenied,
  HrmCardListSkeleton,
  HrmChipGroup,
  HrmHeader,
  HrmIcon,
  HrmList,
  Text,
  useHrmList,
} from '@/components/hrm';
import { Page } from '@/components/layout';
import { goHrm } from '@/components/layout/navigation';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { SHADOW_CARD_EMPHASIS } from '@/theme/hrmTones';
import { HRM_PERMISSIONS } from '@/utils/permissions';
import { approvalSessionPath } from '@/utils/routePaths';
import { useHrmPermission } from '../../useHrmPermission';
import type { ApprovalSessionRow } from '../approvalsApi';
import { useMySessionsInfiniteQuery } from '../useApprovalsQueries';
import { NewRequestSheet } from './NewRequestSheet';
import { RequestCard } from './RequestCard';

/**
 * Apart from `all`, a key is compared with the session's `status` as it stands, so it must be
 * spelled exactly like the status. `as const` keeps the keys as literals, from which `FilterKey`
 * is derived: a chip added here widens that type by itself.
 */
const MY_REQUEST_FILTERS = [
  { key: 'all', label: 'Tất cả' },
  { key: 'processing', label: 'Chờ duyệt' },
  { key: 'pending_employee_input', label: 'Chờ bổ sung' },
  { key: 'approved', label: 'Đã duyệt' },
  { key: 'rejected', label: 'Từ chối' },
] as const;
type FilterKey = (typeof MY_REQUEST_FILTERS)[number]['key'];

const matchesFilter = (status: ApprovalSessionRow['status'], key: FilterKey) => key === 'all' || status === key;

/**
 * Sets the button's height, its corner radius (48 / 2 = 24, fully round ends) and the room left
 * under the list, so the three stay in step.
 */
const FAB_HEIGHT = 48;
const TITLE = 'Đơn từ của tôi';

export function MyRequestsScreen() {
  const { allowed } = useHrmPermission(HRM_PERMISSIONS.MY_REQUESTS_VIEW);
  // The hooks stand above the `allowed` check because React needs the same hooks in the same order
  // on every render, including one that ends in `HrmAccessDenied`.
  const list = useHrmList(useMySessionsInfiniteQuery(undefined, undefined, { refetchOnFocus: 'always' }));
  const [filter, setFilter] = useState<FilterKey>('all');
  const [isCreating, setIsCreating] = useState(false);
  // With a bottom inset of 34 the button sits 50 from the edge, and the list gets 50 + 48 + 16 =
  // 114 of space below it, so the last card can be scrolled clear of the button.
  const bottom = useSafeAreaInsets().bottom + 16;
  if (!allowed) return <HrmAccessDenied title={TITLE} />;

  // Serves both the visible rows and the chip counts, so a chip's number agrees with the rows it
  // shows. It counts what `list.records` holds at the moment, not a total from the service.
  const matching = (key: FilterKey) => list.records.filter(({ status }) => matchesFilter(status, key));
  return (
    <Page edges={[]} style={hrmLayout.screen}>
      <HrmHeader title={TITLE} />
      <HrmList
        name="hrm-my-requests"
        list={list}
        view={filter}
        shown={matching(filter)}
        asksWhenEmpty
        noneShown="Không có đơn ở mục này."
        header={<FilterBar value={filter} countOf={(key) => matching(key).length} onChange={setFilter} />}
        renderRow={(request) => (
          <RequestCard request={request} onPress={() => goHrm(`${approvalSessionPath(request.id)}?role=staff`)} />
        )}
        skeleton={<HrmCardListSkeleton header="chips" rows={4} />}
        emptyIcon="document-text-outline"
        emptyTitle="Chưa có đơn nào"
        emptyHint="Các đơn nghỉ phép, tăng ca, đổi ca, chỉnh công của bạn sẽ hiển thị tại đây."
        bottomSpace={bottom + FAB_HEIGHT + 16}
      />
      <CreateRequestFab bottom={bottom} onPress={() => setIsCreating(true)} />
      {isCreating && <NewRequestSheet onClose={() => setIsCreating(false)} />}
    </Page>
  );
}

type FilterBarProps = { value: FilterKey; countOf: (key: FilterKey) => number; onChange: (key: FilterKey) => void };

const FilterBar = ({ value, countOf, onChange }: FilterBarProps) => (
  <HrmChipGroup
    scroll
    testID="MyRequests#filter"
    items={MY_REQUEST_FILTERS.map(({ key, label }) => ({ value: key, label, count: countOf(key) }))}
    value={value}
    onChange={onChange}
  />
);

/**
 * `bottom` arrives as a prop because it depends on the device's safe area, which the static
 * `styles.fab` can't know.
 */
const CreateRequestFab = ({ bottom, onPress }: { bottom: number; onPress: () => void }) => (
  <Pressable
    testID="MyRequests#btnCreate"
    accessibilityRole="button"
    onPress={onPress}
    style={({ pressed }) => [styles.fab, { bottom }, pressed && styles.pressed]}
  >
    <HrmIcon name="add" size={22} color="on-primary" />
    <Text weight="semibold" size={15} color="on-primary">
      Tạo đơn mới
    </Text>
  </Pressable>
);

const styles = StyleSheet.create({
  fab: {
    position: 'absolute',
    right: 16,
    height: FAB_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingLeft: 14,
    paddingRight: 18,
    borderRadius: FAB_HEIGHT / 2,
    backgroundColor: hrmPalette.primary,
    ...SHADOW_CARD_EMPHASIS,
  },
  pressed: { opacity: 0.85 },
});
