import { StyleSheet } from 'react-native';
import { HrmIcon } from '@/components/hrm/HrmIcon';
import { PressableView } from '@/components/hrm/PressableView';
import { goHrm } from '@/components/layout/navigation';
import { PATH } from '@/utils/routePaths';

export const NotificationBell = () => (
  <PressableView
    testID="HomeHeader#bell"
    accessibilityLabel="Thông báo"
    style={styles.bell}
    pressedStyle={styles.pressed}
    onPress={() => goHrm(PATH.HRM.NOTIFICATIONS)}
  >
    <HrmIcon name="notifications-outline" size={24} />
  </PressableView>
);

const styles = StyleSheet.create({
  bell: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.7 },
});
