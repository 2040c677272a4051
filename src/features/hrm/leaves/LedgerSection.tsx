/*
 * Lists the movements of one leave balance, asking the server for at most 20. The section goes
 * through four outcomes in a fixed order: failed with nothing to show, still loading, empty, and
 * the rows themselves. Each movement is drawn by `LedgerRow`, which has no state.
 */
import { StyleSheet, View } from 'react-native';
import { HrmListSkeleton, PressableView, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { readHrmServerMessage } from '@/utils/hrm/hrmErrors';
import { formatVnDateTime } from '@/utils/vietnamTime';
import { fmtDelta } from './balanceRules';
import { LEAVE_LEDGER_TYPE_LABEL } from './leaveLabels';
import type { LeaveLedgerEntry } from './leavesApi';
import { useLeaveBalanceLedgerQuery } from './useLeavesQueries';

/** The newest movements of a balance. */
export function LedgerSection({ balanceId }: { balanceId: string }) {
  const { data, isError, error, refetch } = useLeaveBalanceLedgerQuery(balanceId, { limit: 20 });
  // The error is shown only when there is no data at all. If a later refetch fails, the rows
  // already loaded stay on screen. A message readable from the server's error wins over the
  // general text.
  if (!data && isError)
    return (
      <View style={styles.note}>
        <Text size={13} color="error-strong">
          {readHrmServerMessage(error) ?? 'Không tải được lịch sử giao dịch.'}
        </Text>
        <PressableView onPress={() => void refetch()} style={styles.retry}>
          <Text weight="semibold" size={13} color="primary">
            Thử lại
          </Text>
        </PressableView>
      </View>
    );
  // No data and no error means the first load is still running. This has to come before the length
  // check, which needs an array.
  if (!data) return <HrmListSkeleton rows={3} />;
  if (!data.length)
    return (
      <Text size={13} color="on-surface-variant" style={styles.note}>
        Chưa có giao dịch nào cho quỹ phép này.
      </Text>
    );
  return data.map((entry) => <LedgerRow key={entry.id} entry={entry} />);
}

/**
 * A movement type without a label is shown by its raw name. Only a delta above zero gets the
 * success colour. `??` keeps a real zero balance visible: 0 prints 'Còn 0d', while null or
 * undefined prints 'Còn —d'.
 */
const LedgerRow = ({ entry }: { entry: LeaveLedgerEntry }) => (
  <View style={styles.row}>
    <View style={hrmLayout.fill}>
      <Text weight="medium" size={13}>
        {LEAVE_LEDGER_TYPE_LABEL[entry.type] ?? entry.type}
      </Text>
      <Text size={11} color="on-surface-variant">
        {formatVnDateTime(entry.timestamp)}
      </Text>
      {!!entry.relatedLeaveRequestId && (
        <Text size={11} color="on-surface-variant" numberOfLines={1}>
          Gắn với đơn nghỉ liên quan
        </Text>
      )}
      {!!entry.reason && (
        <Text size={11} color="on-surface-variant" numberOfLines={2}>
          {entry.reason}
        </Text>
      )}
    </View>
    <View style={styles.figures}>
      <Text weight="semibold" size={14} color={entry.delta > 0 ? 'success-strong' : 'error-strong'}>
        {fmtDelta(entry.delta)}
      </Text>
      <Text size={11} color="on-surface-variant">
        {`Còn ${entry.balanceAfter ?? '—'}d`}
      </Text>
    </View>
  </View>
);

const styles = StyleSheet.create({
  note: { paddingVertical: 10 },
  retry: { minHeight: 48, alignSelf: 'flex-start', justifyContent: 'center' },
  row: {
    flexDirection: 'row',
    gap: 12,
    paddingVertical: 10,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: hrmPalette['outline-variant'],
  },
  figures: { alignItems: 'flex-end' },
});
