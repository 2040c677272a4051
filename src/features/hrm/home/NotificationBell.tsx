/*
 * Draws the bell that opens the notifications and marks it with a dot while the unread count is
 * above zero.
 */
import { StyleSheet, View } from 'react-native';
import { HrmIcon, PressableView } from '@/components/hrm';
import { goHrm } from '@/components/layout/navigation';
import { hrmPalette } from '@/theme/hrmPalette';
import { PATH } from '@/utils/routePaths';
import { useUnreadCountQuery } from '../notifications/useNotificationsQueries';
import { useRenewInFront } from './useRenewInFront';

/** With a dot while something is unread. It asks for the count itself, so that a new one draws nothing else again. */
export function NotificationBell() {
  // Asks for the count on every mount, even when the cached one is still fresh.
  const unread = useUnreadCountQuery({ refetchOnMount: 'always' });
  // Gets the whole query result, as mounting alone wouldn't renew the count of a bell that stays
  // mounted.
  useRenewInFront(unread);
  // A count not yet known is treated as 0. The flag also changes the spoken label, since a screen
  // reader can't see the dot.
  const hasUnread = (unread.data ?? 0) > 0;
  return (
    <PressableView
      testID="HomeHeader#bell"
      accessibilityLabel={hasUnread ? 'Thông báo, có thông báo mới' : 'Thông báo'}
      style={styles.bell}
      pressedStyle={styles.pressed}
      onPress={() => goHrm(PATH.HRM.NOTIFICATIONS)}
    >
      <HrmIcon name="notifications-outline" size={24} />
      {hasUnread && <View testID="HomeHeader#unread" style={styles.dot} />}
    </PressableView>
  );
}

/**
 * The dot is placed absolutely, so its coming and going doesn't move the icon.
 */
const styles = StyleSheet.create({
  bell: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.7 },
  dot: {
    position: 'absolute',
    top: 10,
    right: 12,
    width: 10,
    height: 10,
    borderRadius: 5,
    borderWidth: 1.5,
    borderColor: hrmPalette['surface-container-lowest'],
    backgroundColor: hrmPalette.error,
  },
});
