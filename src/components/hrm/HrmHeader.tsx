/*
 * Draws the bar at the top of a screen, with an optional back button, a title, a subtitle and an
 * element on the right. The back button depends on the props and on the router's history together,
 * while the right side is either the caller's element or a button built from an icon and a
 * handler. The inset of the safe area becomes padding inside the bar, so the bar's background also
 * fills the space behind the status bar.
 */
import { router } from 'expo-router';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CTouchable } from '@/components/CTouchable';
import { goBack } from '@/components/goBack';
import { useToastStrip } from '@/components/toastStrip';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { HRM_PROFILE_NAVY, type HrmTone, TONE_TEXT } from '@/theme/hrmTones';
import { HrmIconChip, type HrmIconName } from './HrmIcon';
import { Text } from './Text';

/**
 * Ties the icon to its label: `rightIcon` without `rightLabel` is a type error, so a button that
 * shows only an icon still has a name.
 */
type RightButton =
  | { rightIcon?: undefined; rightLabel?: undefined; rightTestID?: undefined }
  | {
      rightIcon: HrmIconName;
      /** What the button does, for screen readers. */
      rightLabel: string;
      rightTestID?: string;
    };

type Props = RightButton & {
  title?: string | null;
  subtitle?: string | null;
  subtitleTone?: 'default' | HrmTone;
  /**
   * Can only take the button away. If true, the button still needs `onBack` or a screen to go back
   * to.
   */
  canGoBack?: boolean;
  /** For a form that can be left without sending: shows a cross instead of the arrow. */
  closes?: boolean;
  onBack?: () => void;
  /** Takes the place of the built-in right button. */
  right?: ReactNode;
  /**
   * Without it the built-in button isn't drawn, even if `rightIcon` is set.
   */
  onPressRight?: () => void;
  rightTone?: HrmTone;
};

export function HrmHeader({
  title,
  subtitle,
  subtitleTone = 'default',
  canGoBack = true,
  closes = false,
  onBack,
  right,
  rightIcon,
  rightLabel,
  rightTestID = 'HrmHeader#btnRight',
  onPressRight,
  rightTone = 'brand',
}: Props) {
  // `router.canGoBack()` changes without any prop changing, so it must run at every render.
  'use no memo';
  const paddingTop = useSafeAreaInsets().top;
  // Runs on the layout of the titles' block. That block fills the width between the buttons and
  // the height of the row, and is there even without a title.
  const markStrip = useToastStrip(paddingTop);
  // On the first screen of the app, `router.canGoBack()` is false, but an `onBack` still brings up
  // the button. When pressed, `onBack` runs instead of `goBack`, so it has to leave the screen
  // itself if that is wanted.
  const hasBack = canGoBack && (!!onBack || router.canGoBack());
  // 'default' isn't a tone, so this has to be checked before `TONE_TEXT` is read.
  const toned = subtitleTone !== 'default';
  // `??` passes over only null and undefined. With `right={false}`, the built-in button is
  // therefore replaced by nothing, and the box around it is left out too.
  const rightContent =
    right ??
    (rightIcon && onPressRight && (
      <CTouchable
        testID={rightTestID}
        accessibilityRole="button"
        accessibilityLabel={rightLabel}
        activeOpacity={0.7}
        hitSlop={6}
        onPress={onPressRight}
      >
        <HrmIconChip icon={rightIcon} tone={rightTone} iconSize={20} />
      </CTouchable>
    ));
  return (
    <View style={[styles.header, { paddingTop }]}>
      <View style={styles.row}>
        {hasBack && (
          <CTouchable
            testID="HrmHeader#btnBack"
            accessibilityRole="button"
            accessibilityLabel={closes ? 'Đóng' : 'Quay lại'}
            activeOpacity={0.7}
            hitSlop={6}
            onPress={onBack ?? goBack}
          >
            <HrmIconChip icon={closes ? 'close' : 'arrow-back'} color={HRM_PROFILE_NAVY} size={40} iconSize={20} />
          </CTouchable>
        )}
        <View onLayout={markStrip} style={[styles.titles, { marginLeft: hasBack ? 10 : 4 }]}>
          {!!title && (
            <Text
              accessibilityRole="header"
              weight="bold"
              size={17}
              narrowSize={15}
              color={HRM_PROFILE_NAVY}
              numberOfLines={1}
              adjustsFontSizeToFit
              minimumFontScale={0.8}
            >
              {title}
            </Text>
          )}
          {!!subtitle && (
            <Text
              size={12}
              weight={toned ? 'semibold' : 'regular'}
              color={toned ? TONE_TEXT[subtitleTone] : 'outline'}
              numberOfLines={1}
            >
              {subtitle}
            </Text>
          )}
        </View>
        {!!rightContent && <View style={styles.right}>{rightContent}</View>}
      </View>
    </View>
  );
}

/**
 * The row is 56 high whatever it holds, and the inset comes on top: an inset of 47 gives a header
 * of 103. `titles` takes the width that the buttons leave, so a long title shrinks or is cut
 * instead of pushing them out.
 */
const styles = StyleSheet.create({
  header: { backgroundColor: hrmPalette['surface-container-lowest'] },
  row: { ...hrmLayout.divided, height: 56, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 12 },
  titles: { flex: 1, alignSelf: 'stretch', justifyContent: 'center' },
  right: { marginLeft: 8 },
});
