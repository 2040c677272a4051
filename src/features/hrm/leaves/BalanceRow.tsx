/*
 * Draws one yearly leave fund as a card and, below it on request, the list of its movements. The
 * figures come straight from the balance passed in, while the movements come from a query keyed by
 * the balance id. That query belongs to a child mounted only while the card is open, so a closed
 * card never calls the query hook. The child picks one of four views in a fixed order: error,
 * skeleton, empty note or rows.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  HrmIcon,
  HrmIconChip,
  HrmListSkeleton,
  HrmProgressBar,
  PressableView,
  Text,
  TitleAndNote,
} from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { readHrmServerMessage } from '@/utils/hrm/hrmErrors';
import { formatVnDateTime } from '@/utils/vietnamTime';
import { fmtDelta, usedPercent } from './balanceRules';
import { LEAVE_LEDGER_TYPE_LABEL, LEAVE_TYPE_SLUG_LABEL, leaveIconFor } from './leaveLabels';
import type { LeaveBalance, LeaveLedgerEntry } from './leavesApi';
import { useLeaveBalanceLedgerQuery } from './useLeavesQueries';

/** The balance of one yearly leave type. Its movements are fetched when it is opened. */
export function BalanceRow({ balance }: { balance: LeaveBalance }) {
  // Each row keeps its own flag, so several cards can be open at once. Closing a card unmounts
  // LedgerSection rather than hiding it, and opening it again mounts a new one.
  const [isOpen, setIsOpen] = useState(false);
  const { leaveTypeSlug: slug } = balance;
  // A missing figure counts as 0 from here on, because the bar needs numbers for its maximum and
  // segments. The texts that must tell missing from zero read the raw balance fields instead.
  const used = balance.used || 0;
  const reserved = balance.reserved || 0;
  const granted = balance.totalGranted || 0;
  // Tests the raw field, not the defaulted one: a used of 0 is printed as "Đã dùng 0d" with its
  // percentage, while null or undefined gives "Đã dùng —". The bar draws both cases with a value
  // of 0.
  const usedText = typeof balance.used === 'number' ? `Đã dùng ${used}d (${usedPercent(used, granted)}%)` : 'Đã dùng —';
  // The carried-over line appears only above 0, so a missing figure, defaulted to 0 here, hides it
  // just as a real 0 does. The reserved legend follows the same rule.
  const carried = balance.carriedOverFromPrevYear || 0;
  return (
    <View style={[hrmLayout.card, styles.card]}>
      <View style={styles.head}>
        <HrmIconChip round icon={leaveIconFor(slug)} tone="purple" size={40} />
        <TitleAndNote numberOfLines={2} note={`Năm ${balance.year ?? '—'} · cấp ${granted} ngày`}>
          {balance.leaveTypeName || LEAVE_TYPE_SLUG_LABEL[slug ?? ''] || 'Loại phép'}
        </TitleAndNote>
        <View style={styles.figure}>
          <Text weight="bold" size={22} narrowSize={20}>
            {balance.available ?? '--'}
          </Text>
          <Text size={11} color="on-surface-variant">
            {`/ ${granted} ngày`}
          </Text>
        </View>
      </View>
      <HrmProgressBar
        max={granted}
        segments={[
          { value: used, tone: 'purple' },
          { value: reserved, tone: 'warning' },
        ]}
        legend={[
          { tone: 'purple', label: usedText },
          ...(reserved > 0 ? [{ tone: 'warning' as const, label: `Đang giữ ${reserved}d` }] : []),
        ]}
      />
      {carried > 0 && (
        <Text size={12} color="on-surface-variant">
          Chuyển từ năm trước: <Text weight="semibold">{`${carried} ngày`}</Text>
        </Text>
      )}
      <PressableView
        onPress={() => setIsOpen(!isOpen)}
        aria-expanded={isOpen}
        style={styles.toggle}
        testID={`BalanceRow#ledger-${balance.id}`}
      >
        <Text weight="medium" size={13} color="tertiary">
          {isOpen ? 'Ẩn lịch sử giao dịch' : 'Xem lịch sử giao dịch'}
        </Text>
        <HrmIcon name={isOpen ? 'chevron-up' : 'chevron-down'} size={14} color="tertiary" />
      </PressableView>
      {isOpen && <LedgerSection balanceId={balance.id} />}
    </View>
  );
}

/** The newest movements of a balance. */
export function LedgerSection({ balanceId }: { balanceId: string }) {
  // Asks for at most 20 movements and offers no way to load more, so a longer history is cut at
  // that limit.
  const { data, isError, error, refetch } = useLeaveBalanceLedgerQuery(balanceId, { limit: 20 });
  // The error view needs both a failure and no data. If a later fetch fails while rows are already
  // held, the rows stay on screen and the failure is not shown here. The server's own message is
  // preferred, with a general text when none can be read.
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
  // Neither data nor an error means the first answer is still awaited. This has to come before the
  // length test below, which would throw on undefined.
  if (!data) return <HrmListSkeleton rows={3} />;
  // An answer with no rows is a valid result, so it gets its own note without a retry button.
  if (!data.length)
    return (
      <Text size={13} color="on-surface-variant" style={styles.note}>
        Chưa có giao dịch nào cho quỹ phép này.
      </Text>
    );
  // Rows keep the order in which the query delivers them, since nothing is sorted here.
  return data.map((entry) => <LedgerRow key={entry.id} entry={entry} />);
}

/**
 * Shows one movement: what happened on the left, the change and the balance after it on the right.
 * A type without a label is shown by its raw value, so a new kind of movement still gets a
 * readable row. The double negation on the optional texts turns an empty string into false,
 * because React Native does not accept bare strings directly inside a View.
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

/**
 * The two pressable areas, toggle and retry, keep a minimum height of 48 although their text is
 * small; reducing it would shrink the area that reacts to touch.
 */
const styles = StyleSheet.create({
  card: { gap: 12, paddingBottom: 4 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  figure: { alignItems: 'flex-end' },
  toggle: { minHeight: 48, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 5 },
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
