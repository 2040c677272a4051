/*
 * Draws one overtime request as a card: type, plan, state and reason, with a footer that tells
 * what opening it is for. The footer's icon, colour and text all come from ctaFor, which goes by
 * the request's state. The card holds no state and leaves opening to its caller.
 */
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { HrmIcon, HrmIconChip, HrmStatusPill, RequestCardFrame, Text, useNarrow } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import {
  HRM_NEUTRAL_ICON,
  HRM_OVERTIME_CHIP_BG,
  HRM_OVERTIME_NAVY,
  TONE_ICON_COLOR,
  TONE_TEXT,
} from '@/theme/hrmTones';
import { formatVnDate } from '@/utils/vietnamTime';
import type { OtRequest } from './overtimeApi';
import { ctaFor, OT_TYPE_LABEL } from './overtimeLabels';
import { writtenClock } from './overtimeRules';
import { OtStatePill } from './OtStatePill';

/**
 * The press event is optional, so callers may pass a handler that takes no arguments.
 */
type Props = { item: OtRequest; onOpen: (event?: GestureResponderEvent) => void };

export function OtRequestCard({ item, onOpen }: Props) {
  // Decides where the state pill goes: beside the title when there is room, on its own line below
  // when the screen is narrow.
  const narrow = useNarrow();
  // Prefers worked hours to planned ones; 0 worked hours still count as a value.
  const hours = item.actualHours ?? item.plannedHours;
  // Hours join the line only when they are a number. With 2.5 it ends in ' · 2.5h'; without hours
  // the spread adds no element, so join leaves no stray separator.
  const plan = [
    formatVnDate(item.date),
    `${writtenClock(item.startTime)}–${writtenClock(item.endTime)}`,
    ...(typeof hours === 'number' ? [`${hours}h`] : []),
  ].join(' · ');
  // The footer isn't a button of its own: it has no press handler, and the frame receives onOpen.
  const cta = ctaFor(item.state);
  // Made once and used in exactly one of two places, as the conditions below are opposites. Keep
  // them so, or the pill would appear twice or not at all.
  const pill = <OtStatePill state={item.state} />;
  // The rejection is false in any other state, so a reject reason left on a request that was not
  // rejected isn't passed to the frame.
  return (
    <RequestCardFrame
      testID={`OtMyRequestsScreen#row-${item.id}`}
      onOpen={onOpen}
      rejection={item.state === 'rejected' && item.rejectReason}
      footer={
        <View style={styles.cta}>
          <HrmIcon name={cta.icon} size={16} color={TONE_ICON_COLOR[cta.tone]} />
          <Text weight="medium" size={13} color={TONE_TEXT[cta.tone]} style={hrmLayout.fill}>
            {cta.label}
          </Text>
          <HrmIcon name="chevron-forward" size={16} color={HRM_NEUTRAL_ICON} />
        </View>
      }
    >
      <View style={styles.head}>
        <HrmIconChip round icon="time-outline" color={HRM_OVERTIME_NAVY} background={HRM_OVERTIME_CHIP_BG} size={40} />
        <View style={hrmLayout.fill}>
          <View style={styles.title}>
            <Text weight="semibold" size={15} narrowSize={14} numberOfLines={2} style={hrmLayout.shrink}>
              {OT_TYPE_LABEL[item.type] ?? 'Tăng ca'}
            </Text>
            {item.emergency && <HrmStatusPill label="Khẩn" tone="danger" icon="flash" />}
          </View>
          <Text size={13} narrowSize={12} color="on-surface-variant">
            {plan}
          </Text>
        </View>
        {!narrow && pill}
      </View>
      {narrow && pill}
      {!!item.reason && (
        <Text size={13} narrowSize={12} color="on-surface-variant" numberOfLines={2}>
          {item.reason}
        </Text>
      )}
    </RequestCardFrame>
  );
}

/**
 * The title and its emergency pill share a row, where the text may shrink to make room for the
 * pill.
 */
const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: 10 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  cta: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 14,
    paddingVertical: 10,
    borderTopWidth: 1,
    borderTopColor: hrmPalette['surface-variant'],
  },
});
