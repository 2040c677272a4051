/*
 * Draws one alert as a pressable row. The level picks the icon and, through `ALERT_LEVEL_TONE`,
 * the colours; once the alert is read, the tint, the bold title and the dot go and the icon turns
 * neutral. The card keeps no state of its own, so the parent has to pass a new `read` after
 * `onPress`.
 */
import { StyleSheet, View } from 'react-native';
import { HrmIcon, type HrmIconName, PressableView, Text } from '@/components/hrm';
import { colorWithAlpha } from '@/theme/colorWithAlpha';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { TONE_CHIP_BG, TONE_ICON_COLOR, TONE_SOLID } from '@/theme/hrmTones';
import { ALERT_LEVEL_TONE, type ManagerAlert, type ManagerAlertLevel } from './managerAlerts';

const ICON: Record<ManagerAlertLevel, HrmIconName> = {
  urgent: 'warning',
  warning: 'shield-half',
  info: 'information-circle',
};

type Props = { alert: ManagerAlert; read: boolean; onPress: () => void };

export function AlertCard({ alert: { id, level, title, body, time }, read, onPress }: Props) {
  const tone = ALERT_LEVEL_TONE[level];
  const border = colorWithAlpha({ color: TONE_SOLID[tone], alpha: 0.4 });
  // Among unread cards only the urgent ones get a coloured outline; the others change just their
  // background.
  const unread = { backgroundColor: TONE_CHIP_BG[tone], ...(level === 'urgent' && { borderColor: border }) };
  return (
    <PressableView testID={id} style={[styles.card, !read && unread]} pressedStyle={styles.pressed} onPress={onPress}>
      <View
        style={[styles.chip, !read && { backgroundColor: TONE_CHIP_BG[tone], borderWidth: 1.5, borderColor: border }]}
      >
        <HrmIcon name={ICON[level]} size={18} color={TONE_ICON_COLOR[read ? 'neutral' : tone]} />
      </View>
      <View style={hrmLayout.fill}>
        <Text weight={read ? 'medium' : 'bold'} size={14} narrowSize={13}>
          {title}
        </Text>
        {!!body && (
          <Text size={13} narrowSize={12} color="on-surface-variant">
            {body}
          </Text>
        )}
      </View>
      <View style={styles.end}>
        <Text size={11} color="on-surface-variant" style={styles.time}>
          {time}
        </Text>
        {!read && <View accessibilityLabel="Chưa đọc" style={[hrmLayout.dot, { backgroundColor: TONE_SOLID[tone] }]} />}
        <HrmIcon name="chevron-forward" size={16} color="outline" />
      </View>
    </PressableView>
  );
}

/**
 * The card has its 1.5 border even while that is transparent, so colouring it doesn't move the
 * content. The chip gains its border only while unread, but React Native counts borders within the
 * fixed 36 × 36, so its size stays the same too.
 */
const styles = StyleSheet.create({
  card: {
    ...hrmLayout.rowCard,
    borderWidth: 1.5,
    borderColor: 'transparent',
  },
  pressed: { opacity: 0.85 },
  chip: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: hrmPalette['surface-container'],
  },
  end: { maxWidth: 76, alignItems: 'flex-end', gap: 4 },
  time: { textAlign: 'right' },
});
