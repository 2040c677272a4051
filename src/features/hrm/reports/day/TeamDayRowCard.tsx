import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { HrmAvatarInitials, HrmIcon, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { HRM_NEUTRAL_ICON, type HrmTone } from '@/theme/hrmTones';
import { isAlarming, isDrawnAlike, LINE_COLOR } from './teamDayLook';
import type { TeamDayRow } from './teamDayRules';

type Props = { row: TeamDayRow; tone: HrmTone; onOpen: (row: TeamDayRow) => void };

export const TeamDayRowCard = memo(function TeamDayRowCard({ row, tone, onOpen }: Props) {
  const { employeeName, role, code, timeText, kind, line1, line2 } = row;
  return (
    <Pressable
      testID={`team-day-${row.shiftId}`}
      accessibilityRole="button"
      onPress={() => onOpen(row)}
      style={({ pressed }) => [styles.card, isAlarming(kind) && styles.alarming, pressed && hrmLayout.pressedLight]}
    >
      <HrmAvatarInitials name={employeeName} dot={tone} />
      <View style={hrmLayout.fill}>
        <View style={styles.head}>
          {/* Given names stand last in Vietnamese: cut off, people with the same family name would look alike. */}
          <Text weight="bold" size={14} numberOfLines={3} style={hrmLayout.fill}>
            {employeeName}
          </Text>
          <View style={styles.status}>
            <Text weight="bold" size={13} narrowSize={12} color={LINE_COLOR[line1.tone]} style={styles.line}>
              {line1.text}
            </Text>
            {line2 && (
              <Text size={12} color={LINE_COLOR[line2.tone]} style={styles.line}>
                {line2.text}
              </Text>
            )}
          </View>
        </View>
        {/* Below name and status, to have the whole width: a split shift has two times. */}
        <Text size={12} color="on-surface-variant" numberOfLines={2}>
          {`${role} · ${code} ${timeText}`}
        </Text>
      </View>
      <HrmIcon name="chevron-forward" size={16} color={HRM_NEUTRAL_ICON} />
    </Pressable>
  );
}, isDrawnAlike);

const styles = StyleSheet.create({
  card: { ...hrmLayout.outlinedCard, padding: 10, flexDirection: 'row', alignItems: 'center', gap: 8 },
  // Less padding makes up for the thicker border, so that the content keeps its place.
  alarming: { borderWidth: 2, padding: 9, borderColor: hrmPalette.error },
  head: { flexDirection: 'row', gap: 8 },
  status: { maxWidth: '48%', alignItems: 'flex-end' },
  line: { textAlign: 'right' },
});
