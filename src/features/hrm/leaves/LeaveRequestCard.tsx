/*
 * Draws one leave request as a card: type, dates, status pills and a footer of the actions open to
 * the employee. `leaveActionOf` decides from the request and today's date which action is offered,
 * and the card only turns that answer into buttons. It keeps no state and changes no request
 * itself: presses go to the callbacks from the parent. `CardAction` is the button shared by the
 * whole footer.
 */
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import {
  HrmIcon,
  HrmIconChip,
  type HrmIconName,
  PressableView,
  RequestCardFrame,
  Text,
  useNarrow,
} from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { TONE_ICON_COLOR, TONE_TEXT, type HrmTone } from '@/theme/hrmTones';
import { formatVnDate, ictTodayIso } from '@/utils/vietnamTime';
import { isPastLeave, leaveActionOf, leaveDetail } from './leaveRules';
import type { LeaveRequest } from './leavesApi';
import { LeaveStatusPill, UrgentPill } from './LeaveStatusPill';

/**
 * The event is optional, so the same callback can serve as a press handler and be called with no
 * argument.
 */
type Press = (event?: GestureResponderEvent) => void;

type Props = {
  item: LeaveRequest;
  onOpen: Press;
  /** Withdraws a request that waits for its decision. */
  onCancelPending: Press;
  /** Asks for the cancellation of an approved leave. */
  onRequestCancel: Press;
};

/**
 * States in which a leave that is already past still offers the detail button. In a state outside
 * this list, such as 'rejected', a past leave gets that button only if its action is 'withdraw'.
 */
const SHOWS_DETAIL_WHEN_PAST = ['submitted', 'pending', 'cancel_requested'];

/**
 * The detail button reuses the `onOpen` that the frame gets, so both lead to the same place. The
 * rejection reason is passed on only in state 'rejected'; a reason stored on a request in another
 * state stays hidden.
 */
export function LeaveRequestCard({ item, onOpen, onCancelPending, onRequestCancel }: Props) {
  // Whether the leave is in the past depends on the clock, so check it on every render.
  'use no memo';
  const narrow = useNarrow();
  // Read once and used for both checks below, so the action and the detail button can't be judged
  // by different days around midnight.
  const today = ictTodayIso();
  const action = leaveActionOf(item, today);
  // With 'askToCancel' on a leave that isn't past, this is false and the cancel button fills the
  // row alone. If there is no action either, the footer gets a falsy value instead of an empty
  // bordered row.
  const offersDetail =
    action === 'withdraw' || (isPastLeave(item.fromDate, today) && SHOWS_DETAIL_WHEN_PAST.includes(item.state));
  // Built once but placed in one of two spots: beside the title on wide screens, or on the line
  // below with the urgent pill on narrow ones.
  const pill = <LeaveStatusPill state={item.state} />;
  return (
    <RequestCardFrame
      testID={`MyLeavesScreen#row-${item.id}`}
      onOpen={onOpen}
      rejection={item.state === 'rejected' && item.rejectionReason}
      footer={
        (offersDetail || action) && (
          <View style={styles.actions}>
            {offersDetail && (
              <CardAction
                icon="document-text-outline"
                tone="neutral"
                label="Xem chi tiết"
                borderRight={!!action}
                onPress={onOpen}
              />
            )}
            {action === 'withdraw' && (
              <CardAction icon="close-circle-outline" tone="danger" label="Rút đơn" onPress={onCancelPending} />
            )}
            {action === 'askToCancel' && (
              <CardAction
                icon="alert-circle-outline"
                tone="warning"
                label="Yêu cầu huỷ"
                hint="(cần QL duyệt)"
                onPress={onRequestCancel}
              />
            )}
          </View>
        )
      }
    >
      <View style={styles.head}>
        <HrmIconChip round icon="sunny-outline" tone="purple" size={40} />
        <View style={hrmLayout.fill}>
          <Text weight="semibold" size={15} narrowSize={14} numberOfLines={2}>
            {item.leaveTypeName || 'Nghỉ phép'}
          </Text>
          <Text size={13} narrowSize={12} color="on-surface-variant">
            {leaveDetail(item)}
          </Text>
        </View>
        {!narrow && pill}
      </View>
      {(narrow || item.isUrgent) && (
        <View style={hrmLayout.wrap}>
          {narrow && pill}
          {item.isUrgent && <UrgentPill />}
        </View>
      )}
      <View style={hrmLayout.spread}>
        <View style={styles.day}>
          <HrmIcon name="calendar-outline" size={13} />
          <Text size={12} color="on-surface-variant">
            {formatVnDate(item.fromDate)}
          </Text>
        </View>
        {!!item.submittedAt && (
          <Text size={12} color="on-surface-variant">
            {`Gửi ${formatVnDate(item.submittedAt)}`}
          </Text>
        )}
      </View>
    </RequestCardFrame>
  );
}

type ActionProps = {
  icon: HrmIconName;
  tone: HrmTone;
  label: string;
  hint?: string;
  borderRight?: boolean;
  onPress: Press;
};

/**
 * Buttons share the row equally through `flex: 1`. The optional hint may wrap under the label, and
 * the caller sets `borderRight` only when another button follows.
 */
const CardAction = ({ icon, tone, label, hint, borderRight, onPress }: ActionProps) => (
  <PressableView
    onPress={onPress}
    style={[styles.action, borderRight && styles.divided]}
    pressedStyle={hrmLayout.pressedRow}
  >
    <HrmIcon name={icon} size={16} color={TONE_ICON_COLOR[tone]} />
    <Text weight="medium" size={13} color={TONE_TEXT[tone]}>
      {label}
    </Text>
    {!!hint && (
      <Text size={11} color="on-surface-variant">
        {hint}
      </Text>
    )}
  </PressableView>
);

/**
 * Spread into both the footer's top border and the divider between buttons, so the two lines keep
 * one colour.
 */
const line = { borderColor: hrmPalette['surface-variant'] } as const;

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: 10 },
  day: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  actions: { flexDirection: 'row', borderTopWidth: 1, ...line },
  action: {
    flex: 1,
    minHeight: 48,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    justifyContent: 'center',
    gap: 5,
    paddingHorizontal: 6,
  },
  divided: { borderRightWidth: 1, ...line },
});
