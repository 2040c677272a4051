/*
 * Lists the pay periods as cards and marks the one whose payslip is on display. The query result
 * is owned by the calling screen and passed in whole, so loading, error and outdated data are
 * derived here without a second request. Pressing a card navigates to that period's path and
 * leaves the choice of period to the route.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import {
  HrmIconChip,
  HrmInlineListSkeleton,
  HrmOutdatedRow,
  HrmScreenState,
  HrmStatusPill,
  PressableView,
  Text,
} from '@/components/hrm';
import { goHrm } from '@/components/layout/navigation';
import { joinQueries, type JoinableQuery } from '@/services/query/joinQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import { payslipPath } from '@/utils/routePaths';
import type { PayslipSummary } from './payApi';
import { PAY_PERIOD_STATUS_LABEL, PAY_PERIOD_STATUS_TONE } from './payLabels';
import { periodName } from './payslipRules';

/**
 * Asks for the query's joinable state plus its data, which stays undefined until loaded. The shown
 * id affects the badge alone; the period it names remains in the list and can be pressed.
 */
type Props = { list: JoinableQuery & { data: PayslipSummary[] | undefined }; shownId: string };

/** All pay periods; each opens its payslip. */
export const PayslipHistory = ({ list, shownId }: Props) => (
  <HrmScreenState
    {...joinQueries(list)}
    skeleton={<HrmInlineListSkeleton rows={3} />}
    isEmpty={!list.data?.length}
    emptyIcon="time-outline"
    emptyTitle="Chưa có lịch sử lương"
    emptyHint="Các kỳ lương đã chốt sẽ hiển thị tại đây."
  >
    <HrmOutdatedRow list={joinQueries(list)} />
    <ScrollView contentContainerStyle={hrmLayout.content}>
      {list.data?.map((period) => (
        <PeriodCard key={period.periodId} period={period} isShown={period.periodId === shownId} />
      ))}
    </ScrollView>
  </HrmScreenState>
);

/**
 * Exported because the hero of the payslip screen shows the same pill. An unknown status appears
 * as its raw code.
 */
export const PeriodStatusPill = ({ status = '' }: { status?: string }) => (
  <HrmStatusPill label={PAY_PERIOD_STATUS_LABEL[status] ?? status} tone={PAY_PERIOD_STATUS_TONE[status]} />
);

/**
 * Two separate facts are shown: how final the figures are, and the period's status. Any snapshot
 * kind other than "finalized", including null or absent, reads as provisional.
 */
const PeriodCard = ({ period, isShown }: { period: PayslipSummary; isShown: boolean }) => (
  <PressableView
    testID={`PayslipHistory#${period.periodId}`}
    onPress={() => goHrm(payslipPath(period.periodId))}
    style={[hrmLayout.card, styles.card]}
    pressedStyle={hrmLayout.pressedRow}
  >
    <HrmIconChip round icon="cash-outline" tone="success" size={40} />
    <View style={styles.texts}>
      <Text weight="semibold" size={15} narrowSize={14}>
        {periodName(period)}
      </Text>
      <Text size={12} color="on-surface-variant">
        {period.snapshotKind === 'finalized' ? 'Đã chốt số' : 'Tạm tính'}
      </Text>
      {isShown && <HrmStatusPill label="Đang xem" tone="info" />}
    </View>
    <View style={styles.figure}>
      <Text weight="medium" size={13} narrowSize={12} color="on-surface-variant">
        Đang cập nhật
      </Text>
      <PeriodStatusPill status={period.status} />
    </View>
  </PressableView>
);

/**
 * The text column takes the free width, which pushes the status column to the right edge.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  texts: { ...hrmLayout.fill, gap: 3 },
  figure: { alignItems: 'flex-end', gap: 4 },
});
