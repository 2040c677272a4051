/*
 * Lists the signed-in person's pay adjustments, optionally narrowed to one target period taken
 * from the route. The route parameter is the single source of the filter: it shapes the query,
 * decides whether the chip is shown, and is cleared by the chip, which brings the full list back.
 * The loaded entries are split by the sign of their change into two cards, with the counts
 * repeated in the hero. Loading, failure and emptiness are left to the screen state wrapper, fed
 * by the joined query state.
 */
import { router } from 'expo-router';
import { ScrollView, StyleSheet, View } from 'react-native';
import {
  HrmAccessDenied,
  HrmBoardSkeleton,
  HrmCallout,
  HrmGradientHero,
  HrmHeader,
  HrmHeroPill,
  HrmIcon,
  HrmOutdatedRow,
  HrmScreenState,
  HrmSectionCard,
  RoundIconButton,
  Text,
} from '@/components/hrm';
import { Page } from '@/components/layout';
import { joinQueries } from '@/services/query/joinQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import { TONE_CHIP_BG, TONE_TEXT } from '@/theme/hrmTones';
import { HRM_PERMISSIONS } from '@/utils/permissions';
import { useRouteParam } from '@/hooks/useRouteParam';
import { useHrmPermission } from '../useHrmPermission';
import { AdjustmentRow } from './AdjustmentRow';
import { NetPayCard } from './NetPayCard';
import type { AdjustmentEntry } from './payApi';
import { RENEWING } from './payLabels';
import { useMyAdjustmentsQuery } from './usePayQueries';

/**
 * Reads permission, route and query first, and only then picks what to draw. The hooks therefore
 * run in the same order whether or not access is allowed.
 */
export function AdjustmentsListScreen() {
  const { allowed } = useHrmPermission(HRM_PERMISSIONS.PAYSLIP_VIEW);
  const targetPeriodId = useRouteParam('targetPeriodId');
  // Without a period the parameters are undefined and not an object holding an empty id, so no
  // filter is sent. Refetching on each mount is asked for even if cached entries are still fresh.
  const query = useMyAdjustmentsQuery(targetPeriodId ? { targetPeriodId } : undefined, { refetchOnMount: 'always' });
  const state = joinQueries(query);
  // Placed after the hooks on purpose: returning before them would change the number of hooks
  // between renders once the permission changes.
  if (!allowed) return <HrmAccessDenied title="Điều chỉnh lương" />;

  // Empty while nothing has loaded, so the lookup of the chip's label and the emptiness check
  // below work without guarding against undefined.
  const entries = query.data ?? [];
  return (
    <Page style={hrmLayout.screen}>
      <HrmHeader title="Điều chỉnh lương" subtitle={state.isRefreshing ? RENEWING : undefined} />
      {!!targetPeriodId && (
        <FilterChip label={entries.find((entry) => entry.targetPeriodId === targetPeriodId)?.targetPeriodLabel} />
      )}
      <HrmScreenState
        {...state}
        skeleton={<HrmBoardSkeleton withHero tiles={0} sections={3} sectionRows={2} />}
        isEmpty={!entries.length}
        emptyIcon="swap-horizontal-outline"
        emptyTitle="Chưa có điều chỉnh"
        emptyHint={
          targetPeriodId
            ? 'Kỳ này chưa có bút toán điều chỉnh đã duyệt. Bỏ lọc để xem tất cả.'
            : 'Các bút toán điều chỉnh ảnh hưởng tới lương của bạn sẽ hiển thị ở đây.'
        }
      >
        <HrmOutdatedRow list={state} />
        <Entries entries={entries} />
      </HrmScreenState>
    </Page>
  );
}

/**
 * The label is borrowed from a loaded entry of the same period. While loading, or when the period
 * has no entries, there is none to borrow and the general text is shown. Pressing the button sets
 * the route parameter to undefined, which rerenders the screen with an unfiltered query.
 */
const FilterChip = ({ label }: { label?: string | null }) => (
  <View style={styles.filter}>
    <HrmIcon name="calendar-outline" size={14} />
    <Text weight="medium" size={13} style={hrmLayout.shrink}>
      {label || 'Đang lọc theo kỳ'}
    </Text>
    <RoundIconButton
      icon="close-circle"
      label="Bỏ lọc theo kỳ"
      size={28}
      iconSize={18}
      onPress={() => router.setParams({ targetPeriodId: undefined })}
    />
  </View>
);

/**
 * Splits the entries into two groups that together hold all of them, so the two chips add up to
 * the hero's figure. A missing value counts as 0 and 0 goes with the increases: values 5, 0, null
 * and -2 give 3 increases, 1 decrease and a hero value of 4.
 */
function Entries({ entries }: { entries: readonly AdjustmentEntry[] }) {
  // The null fallback must match the one in the next filter, otherwise an entry could land in both
  // groups or in neither.
  const increases = entries.filter(({ delta }) => (delta?.value ?? 0) >= 0);
  const decreases = entries.filter(({ delta }) => (delta?.value ?? 0) < 0);
  return (
    <ScrollView contentContainerStyle={hrmLayout.content}>
      <HrmGradientHero
        gradient="pay"
        eyebrow="Điều chỉnh lương"
        eyebrowIcon="swap-horizontal-outline"
        title="Bút toán điều chỉnh (BTĐC)"
        value={entries.length}
        valueUnit="bút toán"
        caption="Các điều chỉnh đã duyệt ảnh hưởng tới lương của bạn"
        trailing={<HrmHeroPill icon="checkmark-done-outline" label="Đã duyệt" />}
        chips={[
          { label: 'Điều chỉnh tăng', value: `${increases.length} bút toán`, icon: 'trending-up-outline' },
          { label: 'Điều chỉnh giảm', value: `${decreases.length} bút toán`, icon: 'trending-down-outline' },
        ]}
      />
      <NetPayCard note="Số thực nhận lấy từ hệ thống lương sau khi kỳ chốt số" />
      <Text accessibilityRole="header" weight="semibold" size={14} style={styles.heading}>
        Các điều chỉnh
      </Text>
      <AdjustmentGroupCard tone="success" title="Điều chỉnh tăng" entries={increases} />
      <AdjustmentGroupCard tone="danger" title="Điều chỉnh giảm" entries={decreases} />
      <HrmCallout tone="info" icon="information-circle-outline">
        Chỉ hiển thị các bút toán đã được duyệt. Giá trị có thể tính theo giờ, ngày công hoặc số tiền tùy loại điều
        chỉnh.
      </HrmCallout>
    </ScrollView>
  );
}

/**
 * The tone picks the icon, the text colour and the background of the total; the title is also
 * reused in lower case for the total's label.
 */
type GroupProps = { tone: 'success' | 'danger'; title: string; entries: readonly AdjustmentEntry[] };

/** The total is the number of entries: their units differ, so amounts can't be added up. */
function AdjustmentGroupCard({ tone, title, entries }: GroupProps) {
  // An empty group disappears entirely, so a list with increases alone shows no card with a total
  // of 0.
  if (!entries.length) return null;
  // Shared by both texts of the total row, to match the tinted background taken from the same
  // tone.
  const color = TONE_TEXT[tone];
  return (
    <HrmSectionCard
      title={title}
      icon={tone === 'success' ? 'trending-up-outline' : 'trending-down-outline'}
      iconTone={tone}
    >
      {entries.map((item, at) => (
        <AdjustmentRow key={item.id} item={item} last={at === entries.length - 1} />
      ))}
      <View style={[styles.total, { backgroundColor: TONE_CHIP_BG[tone] }]}>
        <Text weight="medium" size={13} color={color}>
          {`Tổng ${title.toLocaleLowerCase('vi')}`}
        </Text>
        <Text weight="bold" size={13} color={color}>
          {`${entries.length} bút toán`}
        </Text>
      </View>
    </HrmSectionCard>
  );
}

/**
 * The chip hugs its content at the left edge; its right padding is smaller because the button
 * there brings its own 28-point size.
 */
const styles = StyleSheet.create({
  filter: {
    alignSelf: 'flex-start',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    marginHorizontal: 16,
    marginTop: 10,
    paddingLeft: 12,
    paddingRight: 6,
    paddingVertical: 4,
    borderRadius: 20,
    backgroundColor: TONE_CHIP_BG.brand,
  },
  heading: { marginHorizontal: 16, marginBottom: 8 },
  total: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: 16, paddingVertical: 12 },
});
