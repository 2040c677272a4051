/*
 * Draws the top of the home screen: greeting, name, notification bell and avatar. HomeHeader only
 * lays out what it is given, while MyHomeHeader fills it from the fetched profile and the
 * signed-in user. Greeting and bell read their own changing values, so a new greeting or unread
 * count needs no render of the whole header.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { HrmAvatarInitials, HrmIcon, PressableView, Text } from '@/components/hrm';
import { goHrm } from '@/components/layout/navigation';
import { useToastStrip } from '@/components/toastStrip';
import { useAuthStore } from '@/stores/useAuthStore';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { PATH } from '@/utils/routePaths';
import { useNowSelector } from '@/hooks/useNow';
import { useMyProfileQuery } from '../employees/useEmployeesQueries';
import { useUnreadCountQuery } from '../notifications/useNotificationsQueries';
import { greeting } from './greeting';
import { useRefetchOnRefocus } from './useRefetchOnRefocus';

/**
 * loading matters only as long as there is no name; a known name is shown even while the profile
 * is being fetched.
 */
type Props = {
  name?: string | null;
  avatarUrl?: string | null;
  loading?: boolean;
  onPressAvatar?: () => void;
  /** Under the name. */
  children?: ReactNode;
};

export function HomeHeader({ name, avatarUrl, loading = false, onPressAvatar, children }: Props) {
  // The inset keeps the content clear of the status bar or notch, and 8 is added on top: an inset
  // of 47 gives a padding of 55.
  const paddingTop = useSafeAreaInsets().top;
  const markStrip = useToastStrip(0);
  // An empty name counts as missing. The avatar gets this text as well, so its initials can come
  // from the placeholder.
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

/**
 * The selector returns the finished text and not the time, so the component deals only with the
 * greeting itself.
 */
export const Greeting = () => (
  <Text size={13} narrowSize={12} color="on-surface-variant">
    {useNowSelector(() => greeting())}
  </Text>
);

/** The header of the signed-in person. */
export function MyHomeHeader() {
  // The profile wins once it has arrived, and until then, or if the request fails, the stored user
  // fills in. Because of ||, an empty name or avatar address in the profile also falls back to the
  // stored one.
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

/** Shows a dot while something is unread. It fetches the count itself, so that a new count rerenders nothing else. */
function NotificationBell() {
  // 'always' asks again on mount even if the cached count still counts as fresh.
  const unread = useUnreadCountQuery({ refetchOnMount: 'always' });
  // Coming back from another screen doesn't mount the header again, so returning needs its own
  // trigger.
  useRefetchOnRefocus(unread);
  // While the count is loading or has failed without earlier data, it is taken as 0 and no dot
  // appears.
  const hasUnread = (unread.data ?? 0) > 0;
  return (
    <PressableView
      testID="HomeHeader#bell"
      accessibilityLabel={hasUnread ? 'Thông báo, có thông báo mới' : 'Thông báo'}
      style={styles.bell}
      pressedStyle={hrmLayout.pressed}
      onPress={() => goHrm(PATH.HRM.NOTIFICATIONS)}
    >
      <HrmIcon name="notifications-outline" size={24} />
      {hasUnread && <View testID="HomeHeader#unread" style={styles.dot} />}
    </PressableView>
  );
}

/**
 * The dot's border has the header's background colour and so looks like a gap around it. It lies
 * inside the 10 points of width, which leaves 10 - 2 × 1.5 = 7 points of red.
 */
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
  bell: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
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
