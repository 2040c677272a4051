/*
 * Draws one escalation as a card and leaves all actions to its parent through callbacks. The
 * helpers from the escalations utils turn the item into tones, a clock and a tier label; the card
 * then picks colours and leaves out each row whose data is missing. It holds no state: whether the
 * acknowledgement is running or done comes in through the props.
 */
import { StyleSheet, View } from 'react-native';
import { HrmIcon, HrmIconChip, type HrmIconName, Text } from '@/components/hrm';
import { TONE_COLOR, URGENCY_CFG, VaskCardFrame } from '@/components/vask';
import { hrmLayout } from '@/theme/hrmLayout';
import { NC } from '@/theme/NC';
import {
  escalationClock,
  escalationReasonTone,
  formatEscalationTierLabel,
  isEscalationUrgent,
} from '@/utils/vask/escalations';
import type { VaskEscalation } from '@/utils/vask/operationRecords';

/**
 * Translates the tone names of escalationReasonTone into colour pairs. A new name there needs an
 * entry here, or reading `reasonTone.fg` throws.
 */
const REASON_TONE = { danger: TONE_COLOR.error, warning: TONE_COLOR.warning, neutral: TONE_COLOR.neutral };

type Props = {
  item: VaskEscalation;
  onOpenTask: () => void;
  onAcknowledge: () => void;
  /** The acknowledgement is being sent. */
  acknowledging: boolean;
  /**
   * Also the stem for the button ids: with "x" the buttons are "x-open" and "x-ack". Without it
   * they get none.
   */
  testID?: string;
};

/** A task that was escalated to this person: why, to which level, and how long until the next one. */
export function EscalationCard({ item, onOpenTask, onAcknowledge, acknowledging, testID }: Props) {
  // A missing list counts as empty, which hides the reason row below.
  const reasons = item.reason ?? [];
  const reasonTone = REASON_TONE[escalationReasonTone(reasons)];
  // Colours both the bell chip and the clock pill, so the two can't disagree about urgency.
  const isUrgent = isEscalationUrgent(item);
  // Can be empty; the pill is then left out, and the whole state row too unless the item is
  // acknowledged.
  const clock = escalationClock(item);
  const clockTone = TONE_COLOR[isUrgent ? 'warning' : 'neutral'];
  // Opening is offered in every state, and a tap on the card does the same. Once the item is
  // acknowledged, the second button goes and a line with the same words, “Đã nhận”, appears in the
  // state row. While the acknowledgement is being sent the button stays but is disabled, so a
  // second tap sends nothing.
  const actions = [
    { label: 'Mở việc', onPress: onOpenTask, testID: testID && `${testID}-open` },
    ...(item.acknowledged
      ? []
      : [{ label: 'Đã nhận', onPress: onAcknowledge, disabled: acknowledging, testID: testID && `${testID}-ack` }]),
  ];
  // The tier is compared with null because a level of 0 would otherwise count as missing, and
  // React Native would get a bare 0 outside a Text. The `!!` before the location name guards
  // against an empty string in the same way.
  return (
    <VaskCardFrame testID={testID} onPress={onOpenTask} actions={actions}>
      <HrmIconChip
        round
        icon="notifications"
        color={isUrgent ? URGENCY_CFG.soon.color : NC.grey.g500}
        background={isUrgent ? URGENCY_CFG.soon.bg : NC.grey.g200}
      />
      <View style={styles.texts}>
        <View style={styles.head}>
          <Text weight="bold" size={14} color={NC.text.primary} numberOfLines={2} style={hrmLayout.fill}>
            {item.taskName}
          </Text>
          {item.tierLevel != null && (
            <Text weight="bold" size={12} color={NC.info.main}>
              {formatEscalationTierLabel(item.tierLevel)}
            </Text>
          )}
        </View>
        {!!item.location?.name && <Line icon="storefront-outline" text={item.location.name} />}
        {reasons.length > 0 && (
          <View style={styles.line}>
            <HrmIconChip
              round
              icon="warning"
              size={18}
              iconSize={10}
              color={reasonTone.fg}
              background={reasonTone.bg}
            />
            <Text weight="semibold" size={12} color={reasonTone.fg} numberOfLines={2} style={hrmLayout.shrink}>
              {reasons.join(' · ')}
            </Text>
          </View>
        )}
        {item.isRemediationHandoff && (
          <Text size={12} color={NC.status.pending} numberOfLines={2}>
            Bước chuyển — đang theo dõi công việc khắc phục
          </Text>
        )}
        {(clock || item.acknowledged) && (
          <View style={styles.state}>
            {clock && (
              <View style={[styles.pill, { backgroundColor: clockTone.bg }]}>
                <HrmIcon name={clock.kind === 'topped' ? 'flag' : 'time-outline'} size={13} color={clockTone.fg} />
                <Text weight="semibold" size={12} narrowSize={11} color={clockTone.fg} style={hrmLayout.shrink}>
                  {clock.text}
                </Text>
              </View>
            )}
            {item.acknowledged && <Line icon="checkmark-circle" text="Đã nhận" color={NC.success.main} />}
          </View>
        )}
        {item.recipientUnresolved && (
          <Text size={12} color={NC.grey.g500} numberOfLines={3}>
            Chưa xác định được người nhận — Hệ nhân sự lỗi hoặc chưa có quản lý trực tiếp
          </Text>
        )}
      </View>
    </VaskCardFrame>
  );
}

type LineProps = { icon: HrmIconName; text: string; color?: string };

/**
 * An icon with up to two lines of text in one colour, grey unless the caller gives another. Used
 * for the location and for the acknowledged state.
 */
const Line = ({ icon, text, color = NC.grey.g600 }: LineProps) => (
  <View style={styles.line}>
    <HrmIcon name={icon} size={14} color={color} />
    <Text size={12} color={color} numberOfLines={2} style={hrmLayout.shrink}>
      {text}
    </Text>
  </View>
);

/**
 * React Native doesn't shrink flex items by default. `line` and `pill` therefore set flexShrink,
 * so that long text wraps or is cut inside the card instead of running past its edge. `state`
 * wraps, which moves the acknowledged line below the clock when both don't fit side by side.
 */
const styles = StyleSheet.create({
  texts: { flex: 1, gap: 6, marginLeft: 12 },
  head: { flexDirection: 'row', gap: 8 },
  line: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 6 },
  state: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  pill: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderRadius: 999,
  },
});
