/*
 * Draws the top of the profile screen in two separate parts: a bar with the back button and an
 * optional action, and a hero with the avatar, name, job and status. The bar needs no profile, so
 * it can be shown before there is one. The hero takes the edit mode and the upload state from its
 * parent and reports a press on the camera back to it; it starts no upload itself.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { goBack } from '@/components/goBack';
import { HrmAvatarInitials, HrmHeroPill, HrmIcon, PressableView, Text } from '@/components/hrm';
import { LightStatusBar } from '@/components/widgets/StatusBars';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { HRM_GLASS, HRM_GRADIENT, HRM_PROFILE_NAVY } from '@/theme/hrmTones';
import { useNowSelector } from '@/hooks/useNow';
import { useScreenFocused } from '@/hooks/useScreenFocused';
import type { EmployeeProfile } from '../employees/employeesApi';
import { EmployeeStatusPill } from '../employees/EmployeeStatusPill';
import { joinWithDots } from '@/utils/joinWithDots';
import { seniorityLabel } from './profileTexts';
import type { AvatarChange } from './useAvatarChange';

const white = HRM_GLASS.textStrong;

/**
 * Without a label, or with an empty one, no action button is drawn, whether or not there is a
 * handler.
 */
type BarProps = { actionLabel?: string; onPressAction?: () => void };

/** Stays at the top, also while the record loads or fails. */
export function ProfileBar({ actionLabel, onPressAction }: BarProps) {
  // The bar pads itself by the height of the top inset, so its colour reaches behind the status
  // bar while its buttons stay below it.
  const paddingTop = useSafeAreaInsets().top;
  // The light status bar is mounted only while this screen is in focus, so the screen doesn't ask
  // for it while another one is in front.
  const isFocused = useScreenFocused();
  return (
    <View style={[styles.bar, { paddingTop }]}>
      {isFocused && <LightStatusBar />}
      <PressableView
        accessibilityLabel="Quay lại"
        style={styles.button}
        pressedStyle={hrmLayout.pressed}
        onPress={goBack}
      >
        <HrmIcon name="arrow-back" size={22} color={white} />
      </PressableView>
      <Text accessibilityRole="header" weight="semibold" size={16} color={white} style={hrmLayout.fill}>
        Hồ sơ của tôi
      </Text>
      {!!actionLabel && (
        <PressableView
          testID="ProfileScreen#btnEdit"
          style={styles.button}
          pressedStyle={hrmLayout.pressed}
          onPress={onPressAction}
        >
          <Text weight="semibold" size={14} color={white}>
            {actionLabel}
          </Text>
        </PressableView>
      )}
    </View>
  );
}

type Props = { profile: EmployeeProfile; isEditing: boolean; avatar: AvatarChange; onChangeAvatar: () => void };

/**
 * Edit mode adds the camera button and, during an upload, a line of text; it also hides the
 * seniority. While an upload runs the button is disabled and shows a spinner, so a second one
 * can't be started from here.
 */
export function ProfileHero({ profile, isEditing, avatar, onChangeAvatar }: Props) {
  const { fullName, avatarUrl, employeeCode, status, joinDate, primaryAppointment } = profile;
  // An employee may have no primary appointment. The job line then disappears, and the unit with
  // it, since the unit is shown only beside a job title.
  const { jobTitle, orgUnit, startDate } = primaryAppointment ?? {};
  // The joining date comes first, and the start of the primary appointment stands in when it's
  // missing or empty. With neither, no seniority is shown.
  const since = joinDate || startDate;
  return (
    <LinearGradient colors={HRM_GRADIENT.navy} start={START} end={END} style={styles.hero}>
      <View>
        <View style={styles.ring}>
          <HrmAvatarInitials name={fullName} uri={avatarUrl} size={80} />
        </View>
        {isEditing && (
          <PressableView
            testID="ProfileScreen#btnAvatar"
            accessibilityLabel="Đổi ảnh đại diện"
            disabled={avatar.isUploading}
            style={styles.camera}
            pressedStyle={hrmLayout.pressed}
            onPress={onChangeAvatar}
          >
            <View style={styles.cameraFace}>
              {avatar.isUploading ? (
                <ActivityIndicator size="small" color={hrmPalette.primary} />
              ) : (
                <HrmIcon name="camera" size={18} color="primary" />
              )}
            </View>
          </PressableView>
        )}
      </View>
      {isEditing && avatar.isUploading && (
        <Text size={12} color={white}>
          Đang tải ảnh đại diện…
        </Text>
      )}
      <Text weight="bold" size={20} narrowSize={18} color={white} numberOfLines={2} style={hrmLayout.textCenter}>
        {fullName}
      </Text>
      {!!jobTitle?.name && (
        <Text size={13} color={HRM_GLASS.textSoft} numberOfLines={1} style={hrmLayout.textCenter}>
          {joinWithDots(jobTitle.name, orgUnit?.name)}
        </Text>
      )}
      <View style={styles.pills}>
        <HrmHeroPill icon="id-card-outline" label={employeeCode || '—'} />
        <EmployeeStatusPill solid status={status} />
      </View>
      {!isEditing && !!since && <Seniority since={since} />}
    </LinearGradient>
  );
}

/**
 * A component of its own because hooks can't be called conditionally: this way the clock is used
 * only when there is a date to count from and the profile isn't being edited.
 */
const Seniority = ({ since }: { since: string }) => (
  <Text size={12} color={HRM_GLASS.textSoft}>
    {`Thâm niên ${useNowSelector((now) => seniorityLabel(since, new Date(now)))}`}
  </Text>
);

/**
 * The gradient runs from the top left corner to the bottom right. Both points are constants
 * outside the component, so each render passes the same objects.
 */
const START = { x: 0, y: 0 };
const END = { x: 1, y: 1 };

/**
 * Some sizes depend on each other. The ring adds 3 on each side of the avatar of 80, which makes
 * 86, and its radius of 43 is half of that; a new avatar size needs a new radius. The camera
 * button is 48 wide for easier pressing, although its visible face is only 32, and the negative
 * offsets let it overhang the avatar's corner.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 4, backgroundColor: HRM_PROFILE_NAVY },
  button: { minWidth: 48, height: 48, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 12 },
  hero: { alignItems: 'center', gap: 6, paddingTop: 8, paddingHorizontal: 16, paddingBottom: 20 },
  ring: { padding: 3, borderRadius: 43, backgroundColor: HRM_GLASS.border },
  camera: { ...hrmLayout.center, position: 'absolute', right: -14, bottom: -10, width: 48, height: 48 },
  cameraFace: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    backgroundColor: hrmPalette['surface-container-lowest'],
  },
  pills: { ...hrmLayout.wrap, justifyContent: 'center' },
});
