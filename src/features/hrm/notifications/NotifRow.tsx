/*
 * Draws one notification as a card that is pressable as a whole. The row model supplies the texts
 * and the read state, while notificationLook turns category and source into icon, colours and
 * label. The card keeps no state and marks nothing as read itself; both that and navigation are
 * left to onPress.
 */
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { HrmIcon, HrmIconChip, PressableView, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { SHADOW_CARD } from '@/theme/hrmTones';
import { notificationLook } from './notificationLabels';
import type { NotifRowModel } from './notificationRows';

type Props = { vm: NotifRowModel; onPress: (event?: GestureResponderEvent) => void };

export function NotifRow({ vm, onPress }: Props) {
  const { id, title, body, time, isRead, route, category, sourceLabel } = vm;
  const { icon, color, background, label } = notificationLook(category, sourceLabel);
  // An unread card differs in background, title weight and a dot that carries a spoken label. The
  // double negations keep an empty body or route from being rendered as a bare string, which React
  // Native doesn't accept outside Text. If the time or label is empty, filter drops it together
  // with its separator. The link at the end is only a hint and has no press handler of its own.
  return (
    <PressableView
      testID={`NotificationsScreen#row-${id}`}
      onPress={onPress}
      style={[styles.card, !isRead && styles.unread]}
      pressedStyle={hrmLayout.pressedLight}
    >
      <HrmIconChip icon={icon} color={color} background={background} />
      <View style={styles.texts}>
        <View style={styles.head}>
          <Text weight={isRead ? 'medium' : 'bold'} size={14} narrowSize={13} style={hrmLayout.fill}>
            {title}
          </Text>
          {!isRead && <View accessibilityLabel="Chưa đọc" role="img" style={styles.dot} />}
        </View>
        {!!body && (
          <Text size={13} narrowSize={12} color="on-surface-variant">
            {body}
          </Text>
        )}
        <View style={styles.meta}>
          <Text size={12} color="on-surface-variant" style={hrmLayout.shrink}>
            {[time, label].filter(Boolean).join(' · ')}
          </Text>
          {!!route && (
            <View style={styles.link}>
              <Text weight="semibold" size={12} color={color}>
                Xem chi tiết
              </Text>
              <HrmIcon name="chevron-forward" size={13} color={color} />
            </View>
          )}
        </View>
      </View>
    </PressableView>
  );
}

/**
 * The unread background must come after the card style in the style array, since later entries
 * win.
 */
const styles = StyleSheet.create({
  card: {
    ...hrmLayout.rowCard,
    ...SHADOW_CARD,
  },
  unread: { backgroundColor: hrmPalette['primary-container'] },
  texts: { flex: 1, gap: 4 },
  head: { flexDirection: 'row', gap: 8 },
  dot: { width: 8, height: 8, marginTop: 6, borderRadius: 4, backgroundColor: hrmPalette.primary },
  meta: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', columnGap: 8 },
  link: { flexDirection: 'row', alignItems: 'center', gap: 2 },
});
