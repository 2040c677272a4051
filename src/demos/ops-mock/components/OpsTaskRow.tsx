/*
 * Draws a task as a card with one press area for the task and, if given, a second one below it for
 * a quick action. Before rendering, it derives the look from the task: urgency decides the
 * coloured left edge and the pill, and the status fills the pill when there is no urgency look.
 * The row keeps no state and reads no clock, so "ago" texts and urgency change only when a new
 * `nowIso` is passed.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Avatar, Icon, PShadow } from '@/components/design';
import { Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import {
  isClosedStatus,
  OPS_MARK_LABEL,
  OPS_ORIGIN_TEXT,
  OPS_STATUS_LABEL,
  OPS_STATUS_TONE,
  opsAgo,
  opsUrgency,
  opsWhen,
  type OpsTask,
} from '..';
import { OC, OPS_TEXT, ORIGIN_CFG, TONE_LOOK, URGENCY_CFG } from './opsLooks';

type Props = {
  task: OpsTask;
  /** The demo's current time. */
  nowIso: string;
  /** The day of the shift. Times on this day are shown without their date. */
  shiftDayIso: string;
  /**
   * A press on the task's part of the card. The action's button lies outside that part, so
   * pressing it doesn't call this as well.
   */
  onPress: () => void;
  /** One more short fact. */
  meta?: string;
  /**
   * Screen readers hear the label together with the task's name, which tells apart the equal
   * buttons of several rows.
   */
  action?: { label: string; icon: string; onPress: () => void };
  /** The task hasn't started yet. */
  upcoming?: boolean;
  /**
   * Rendered inside the pressable part, below the texts.
   */
  footer?: ReactNode;
  /**
   * Also the base of the ids for the important flag and the action. Without it those have none
   * either.
   */
  testID?: string;
};

/**
 * Shared by the card's secondary texts, so that they keep one size.
 */
const small = { size: 12, narrowSize: 11 } as const;

/** The row of a task, the same in every list. */
export function OpsTaskRow({
  task,
  nowIso,
  shiftDayIso,
  onPress,
  meta,
  action,
  upcoming = false,
  footer,
  testID,
}: Props) {
  // `startIso` is used only for an upcoming task; without it that row shows just the deadline.
  const { status, ownerName, roleTitle, startIso } = task;
  const urgency = opsUrgency(task, nowIso);
  // Undefined for an upcoming task, and for a level that has no entry in `URGENCY_CFG`. The left
  // edge, the pill and the detail text all depend on it.
  const urgent = upcoming ? undefined : URGENCY_CFG[urgency.level];
  const origin = ORIGIN_CFG[task.origin];
  // Binds the shift's day, so the start and the deadline leave out their date by the same rule.
  const when = (at: string) => opsWhen(at, shiftDayIso);
  const deadline = when(task.deadlineIso);

  const statusLabel = OPS_STATUS_LABEL[status];
  // Three cases, in this order. With an urgency look, the pill takes its colours and the urgency's
  // label. An upcoming task has no pill. Any other task shows its status in the colours of the
  // status tone.
  const pill = urgent
    ? { ...urgent, label: urgency.label }
    : upcoming
      ? undefined
      : { ...TONE_LOOK[OPS_STATUS_TONE[status]], label: statusLabel };
  // Such a task already says "Chưa ai nhận" in place of the owner's name, so the status isn't
  // repeated beside the pill.
  const isUnclaimed = !ownerName && status === 'chua-ai-nhan';
  // When urgency takes the pill, the status moves to the text next to it. With the detail "D" and
  // the status "S" the line reads "· D · S". For an unclaimed task this is empty, which also drops
  // the space after the detail, leaving "· D".
  const sideStatus = urgent && !isUnclaimed ? `· ${statusLabel}` : '';

  // The left edge marks urgency, and a closed status fades the whole card, action included. The
  // two are independent.
  return (
    <View
      style={[
        styles.card,
        urgent && { borderLeftWidth: 3, borderLeftColor: urgent.color },
        isClosedStatus(status) && styles.closed,
      ]}
    >
      <Pressable
        testID={testID}
        accessibilityRole="button"
        onPress={onPress}
        style={({ pressed }) => [styles.body, pressed && hrmLayout.pressed]}
      >
        {ownerName ? (
          <Avatar name={ownerName} />
        ) : (
          <View style={styles.nobody}>
            <Icon name="solar:users-group-rounded-bold-duotone" size={20} color={OC.grey.g600} />
          </View>
        )}
        <View style={styles.lines}>
          <View style={styles.top}>
            <Text weight="bold" {...OPS_TEXT.title} color={OC.text.primary} numberOfLines={2} style={hrmLayout.fill}>
              {task.name}
            </Text>
            {task.important && (
              <View
                testID={testID && `${testID}-important`}
                accessible
                accessibilityRole="image"
                accessibilityLabel={OPS_MARK_LABEL.important}
              >
                <Icon name="solar:flag-bold-duotone" size={15} color={OC.error.dark} />
              </View>
            )}
            <Text {...small} color={OC.grey.g600}>
              {opsAgo(task.createdIso, nowIso)}
            </Text>
          </View>
          <View style={styles.line}>
            {task.handover && <Icon name="solar:refresh-circle-bold-duotone" size={13} color={OC.info.main} />}
            <Text {...small} color={OC.grey.g600} numberOfLines={1} style={hrmLayout.shrink}>
              {`${ownerName ?? 'Chưa ai nhận'} · ${roleTitle}${task.handover ? ` · ${OPS_MARK_LABEL.handover}` : ''}`}
            </Text>
          </View>
          <View style={[styles.line, upcoming && styles.wrap]}>
            <View style={[styles.origin, { backgroundColor: origin.bg }]}>
              <Icon name={origin.icon} size={14} color={origin.hex} />
            </View>
            <Text weight="bold" {...small} color={origin.hex} numberOfLines={1} style={hrmLayout.shrink}>
              {OPS_ORIGIN_TEXT[task.origin]}
            </Text>
            <View style={styles.when}>
              <View style={styles.dot} />
              <Text {...small} color={OC.text.primary} numberOfLines={upcoming ? 2 : 1} style={hrmLayout.shrink}>
                {upcoming && startIso ? `Bắt đầu ${when(startIso)} · hạn ${deadline}` : `Hạn ${deadline}`}
              </Text>
            </View>
          </View>
          {(pill || !!meta) && (
            <View style={[styles.line, styles.wrap]}>
              {pill && (
                <View style={[styles.pill, { backgroundColor: pill.bg }]}>
                  <Text weight="bold" size={11} color={pill.color}>
                    {pill.label}
                  </Text>
                </View>
              )}
              {urgent && (!!urgency.detail || !!sideStatus) && (
                <Text {...small} color={OC.grey.g600} numberOfLines={1} style={hrmLayout.shrink}>
                  {!!urgency.detail && (
                    <Text weight="semibold" color={urgent.color}>{`· ${urgency.detail}${sideStatus && ' '}`}</Text>
                  )}
                  {sideStatus}
                </Text>
              )}
              {!!meta && (
                <Text {...small} color={OC.grey.g600} numberOfLines={2} style={styles.meta}>
                  {pill ? `· ${meta}` : meta}
                </Text>
              )}
            </View>
          )}
          {footer}
        </View>
      </Pressable>
      {action && (
        <Pressable
          testID={testID && `${testID}-action`}
          accessibilityRole="button"
          accessibilityLabel={`${action.label}: ${task.name}`}
          onPress={action.onPress}
          style={({ pressed }) => [styles.action, pressed && hrmLayout.pressed]}
        >
          <Icon name={action.icon} size={16} color={OC.primary.dark} />
          <Text weight="bold" {...OPS_TEXT.small} color={OC.primary.dark}>
            {action.label}
          </Text>
        </Pressable>
      )}
    </View>
  );
}

/**
 * The card doesn't clip its content, so the action repeats the radius of 14 at its lower corners;
 * change both together. `lines` takes the width that the 40-wide avatar place leaves.
 */
const styles = StyleSheet.create({
  card: { marginHorizontal: 16, marginBottom: 8, borderRadius: 14, backgroundColor: OC.bg.paper, ...PShadow.z1 },
  closed: { opacity: 0.72 },
  body: { flexDirection: 'row', gap: 10, padding: 12 },
  nobody: { ...hrmLayout.center, width: 40, height: 40, borderRadius: 20, backgroundColor: OC.grey.g200 },
  lines: { flex: 1, gap: 4 },
  top: { flexDirection: 'row', alignItems: 'flex-start', gap: 6 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  origin: { width: 24, height: 24, alignItems: 'center', justifyContent: 'center', borderRadius: 6 },
  dot: { width: 3, height: 3, borderRadius: 2, backgroundColor: OC.grey.g400 },
  // Start and deadline with their dates may not fit beside the origin, nor `meta` beside the status.
  wrap: { flexWrap: 'wrap' },
  // If space is short, the origin's text is cut off rather than the time.
  when: { flexShrink: 0, maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 6 },
  meta: { flexShrink: 1, maxWidth: '100%' },
  pill: { paddingHorizontal: 8, paddingVertical: 2, borderRadius: 999 },
  action: {
    ...hrmLayout.center,
    minHeight: 44,
    flexDirection: 'row',
    gap: 6,
    borderTopWidth: 1,
    borderTopColor: OC.divider,
    borderBottomLeftRadius: 14,
    borderBottomRightRadius: 14,
    backgroundColor: OC.primary.lighter,
  },
});
