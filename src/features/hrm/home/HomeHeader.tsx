import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { HrmAvatarInitials, PressableView, Text } from '@/components/hrm';
import { useToastStrip } from '@/components/toastStrip';
import { goHrm } from '@/components/layout/navigation';
import { useAuthStore } from '@/stores/useAuthStore';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { PATH } from '@/utils/routePaths';
import { useOfNow } from '@/utils/useNow';
import { useMyProfileQuery } from '../employees/useEmployeesQueries';
import { greeting } from './greeting';
import { NotificationBell } from './NotificationBell';

type Props = {
  name?: string | null;
  avatarUrl?: string | null;
  loading?: boolean;
  onPressAvatar?: () => void;
  /** Under the name. */
  children?: ReactNode;
};

export function HomeHeader({ name, avatarUrl, loading = false, onPressAvatar, children }: Props) {
  const paddingTop = useSafeAreaInsets().top;
  const markStrip = useToastStrip(0);
  const shown = name || (loading ? 'Đang tải...' : 'Nhân viên');
  return (
    <View style={[styles.header, { paddingTop: paddingTop + 8 }]}>
      <View style={hrmLayout.fill} onLayout={markStrip}>
        <Greeting />
        <Text weight="bold" size={18} narrowSize={16} numberOfLines={2}>
          {shown}
        </Text>
        {children}
      </View>
      <NotificationBell />
      <PressableView
        testID="HomeHeader#avatar"
        accessibilityLabel="Hồ sơ của tôi"
        style={styles.avatar}
        pressedStyle={hrmLayout.pressed}
        onPress={onPressAvatar}
      >
        <HrmAvatarInitials name={shown} uri={avatarUrl} size={40} />
      </PressableView>
    </View>
  );
}

export const Greeting = () => (
  <Text size={13} narrowSize={12} color="on-surface-variant">
    {useOfNow(() => greeting())}
  </Text>
);

/** The header of the signed-in person. */
export function MyHomeHeader() {
  const profile = useMyProfileQuery();
  const user = useAuthStore((state) => state.user);
  return (
    <HomeHeader
      name={profile.data?.fullName || user?.full_name || user?.name}
      avatarUrl={profile.data?.avatarUrl || user?.avatar}
      loading={profile.isLoading}
      onPressAvatar={() => goHrm(PATH.HRM.PROFILE)}
    />
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingLeft: 16,
    paddingRight: 12,
    paddingBottom: 8,
    backgroundColor: hrmPalette['surface-container-lowest'],
  },
  avatar: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
});
