/*
 * Draws the cards that describe one swap request: one with both shifts, the status, the note and
 * the deadline, and one with the sender and the time of sending. The viewer's role changes only
 * the captions and whether names are shown; the proposer's shift keeps its place on the left. Both
 * cards take the sender's name from the same function, so they can't disagree. Missing details get
 * a common placeholder, except the deadline, whose row is left out.
 */
import { StyleSheet, View } from 'react-native';
import { HrmAvatarInitials, HrmIcon, HrmIconChip, HrmStatusPill, Text, TitleAndNote } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { formatVnDateTime } from '@/utils/vietnamTime';
import { SHIFT_SWAP_STATUS_LABEL, SHIFT_SWAP_STATUS_TONE } from '../shiftLabels';
import type { ShiftSwap } from '../shiftRequestsApi';
import type { Shift } from '../shiftsApi';
import { DayTile } from './DayTile';
import { shiftDay, shiftName, shiftTimeLabel, type SwapRole } from './swapRules';

/**
 * Stands in for a missing shift, for a note that is absent or only spaces, and for a sending time
 * that gives no text.
 */
const UNKNOWN = 'Đang cập nhật';

/**
 * Tries the name on the proposer's shift, then the one on the swap, then a general word for a
 * colleague. With `||` an empty name is passed over too, which `??` would keep.
 */
const senderOf = ({ proposerShift, employeeName }: ShiftSwap) =>
  proposerShift?.employeeName || employeeName || 'Đồng nghiệp';

/** The captions over the proposer's and the partner's shift, by the viewer's role. */
const CAPTIONS: Record<SwapRole, [string, string]> = {
  proposer: ['Ca của bạn', 'Ca của đồng nghiệp'],
  partner: ['Ca của đồng nghiệp', 'Ca của bạn'],
  other: ['Người đề xuất', 'Đối tác'],
};

/**
 * Names appear only for the role "other": the two people involved already learn from the captions
 * whose shift is whose. A status without a label leaves the pill's text empty.
 */
export function SwapCard({ swap, role }: { swap: ShiftSwap; role: SwapRole }) {
  const { status, proposerShift, partnerShift, note, expiresAt } = swap;
  // The order follows the swap, not the viewer: the first caption belongs to the proposer's shift,
  // the second to the partner's. For a viewer who is the partner, "Ca của bạn" therefore stands on
  // the right.
  const [proposers, partners] = CAPTIONS[role];
  return (
    <View style={[hrmLayout.card, hrmLayout.stack]}>
      <View style={hrmLayout.row}>
        <HrmIconChip icon="swap-horizontal-outline" tone="info" size={40} />
        <View style={hrmLayout.fill}>
          <Text weight="bold" size={15}>
            Yêu cầu đổi ca
          </Text>
          <Text size={13} narrowSize={12} color="on-surface-variant">
            {`Từ ${senderOf(swap)}`}
          </Text>
        </View>
      </View>
      <HrmStatusPill size="md" label={SHIFT_SWAP_STATUS_LABEL[status] ?? ''} tone={SHIFT_SWAP_STATUS_TONE[status]} />
      <View style={styles.sides}>
        <ShiftCard caption={proposers} shift={proposerShift} isStrong showsName={role === 'other'} />
        <HrmIcon name="swap-horizontal" size={18} color="primary" />
        <ShiftCard caption={partners} shift={partnerShift} showsName={role === 'other'} />
      </View>
      <View>
        <Text size={12} color="on-surface-variant">
          Ghi chú
        </Text>
        <Text size={14}>{note?.trim() || UNKNOWN}</Text>
      </View>
      {!!expiresAt && (
        <View style={hrmLayout.row}>
          <HrmIcon name="time-outline" size={16} />
          <Text size={13} narrowSize={12} color="on-surface-variant" style={hrmLayout.shrink}>
            {`Hạn phản hồi: ${formatVnDateTime(expiresAt)}`}
          </Text>
        </View>
      )}
    </View>
  );
}

type ShiftProps = { caption: string; shift?: Shift | null; isStrong?: boolean; showsName: boolean };

/**
 * One side of the swap. The name needs both `showsName` and a name on the shift; without a shift,
 * only the caption and the placeholder remain.
 */
const ShiftCard = ({ caption, shift, isStrong, showsName }: ShiftProps) => (
  <View style={styles.side}>
    <Text size={12} color="on-surface-variant" style={hrmLayout.textCenter}>
      {caption}
    </Text>
    {shift ? (
      <>
        {showsName && !!shift.employeeName && (
          <Text weight="semibold" size={13} style={hrmLayout.textCenter}>
            {shift.employeeName}
          </Text>
        )}
        <DayTile date={shift.date} isStrong={isStrong} />
        <Text weight="semibold" size={13} numberOfLines={2} style={hrmLayout.textCenter}>
          {shiftName(shift)}
        </Text>
        <Text size={12} color="on-surface-variant">
          {shiftDay(shift)}
        </Text>
        <Text size={12} color="on-surface-variant">
          {shiftTimeLabel(shift)}
        </Text>
      </>
    ) : (
      <Text size={13}>{UNKNOWN}</Text>
    )}
  </View>
);

export const SenderCard = ({ swap }: { swap: ShiftSwap }) => (
  <View style={[hrmLayout.card, hrmLayout.row]}>
    <HrmAvatarInitials name={senderOf(swap)} />
    <TitleAndNote size={14} note={`Gửi ${formatVnDateTime(swap.createdAt) || UNKNOWN}`}>
      {senderOf(swap)}
    </TitleAndNote>
  </View>
);

/**
 * `flex: 1` gives both sides the same width around the icon. The row centres its children, so
 * `alignSelf: 'stretch'` is needed to keep the sides equally high when one has more lines.
 */
const styles = StyleSheet.create({
  sides: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  side: {
    flex: 1,
    alignSelf: 'stretch',
    alignItems: 'center',
    gap: 4,
    padding: 8,
    borderRadius: 10,
    backgroundColor: hrmPalette['surface-container-low'],
  },
});
