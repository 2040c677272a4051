/*
 * Draws a screen's top bar: padding as high as the top inset, then a row with the back button, the
 * title and an optional right part. `leftComponent` and `centerComponent` replace the first two.
 * The row appears only if there is something besides the back button to show; otherwise just the
 * coloured padding remains. The button needs the consent of both the `canGoBack` prop and the
 * router, and a press runs `onBack` or else the shared `goBack`.
 */
import { router } from 'expo-router';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CIcon } from '@/components/CIcon';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { goBack } from '@/components/goBack';
import { useToastStrip } from '@/components/toastStrip';
import { DarkStatusBar } from '@/components/widgets/StatusBars';
import { R } from '@/theme/R';

const { colors, images, values } = R;

type Props = {
  title?: string;
  /**
   * Centres the title in the space that the side parts leave, not on the screen: a back button 40
   * wide with nothing at the right moves the middle 20 to the right.
   */
  centerTitle?: boolean;
  bottomLine?: boolean;
  /** Takes the place of the back button. */
  leftComponent?: ReactNode;
  /** Takes the place of the title. */
  centerComponent?: ReactNode;
  rightComponent?: ReactNode;
  /** Black on white, also in the status bar. */
  isWhite?: boolean;
  backgroundColor?: string;
  /**
   * Colours the arrow and the title; components passed in must bring their own colours.
   */
  tintColor?: string;
  /**
   * False hides the back button, but true can't force it to appear if the router has nowhere to
   * go. It has no effect on `leftComponent`.
   */
  canGoBack?: boolean;
  /**
   * Replaces what a press does, not the conditions under which the button is shown.
   */
  onBack?: () => void;
};

/** The coloured bar at the top of a screen; it reaches up behind the status bar. */
export function Header({
  title = '',
  centerTitle = true,
  bottomLine = false,
  leftComponent,
  centerComponent,
  rightComponent,
  isWhite = false,
  backgroundColor = isWhite ? colors.white() : colors.primary,
  tintColor = isWhite ? colors.black() : colors.white(),
  canGoBack = true,
  onBack,
}: Props) {
  // `router.canGoBack()` changes without any prop changing, so it must run at every render.
  'use no memo';
  const paddingTop = useSafeAreaInsets().top;
  // The handler goes to the centre box as its `onLayout`, so it isn't called in a header without a
  // title or `centerComponent`.
  const markStrip = useToastStrip(paddingTop);
  // If there is neither a `leftComponent` nor a screen to go back to, this is false. React then
  // renders nothing, and a title at the left gets the extra padding of `first`.
  const left =
    leftComponent ||
    (canGoBack && router.canGoBack() && (
      <CTouchable
        accessibilityRole="button"
        accessibilityLabel="Quay lại"
        hitSlop={4}
        style={styles.back}
        onPress={onBack ?? goBack}
      >
        <CIcon source={images.icArrowLeft} tintColor={tintColor} />
      </CTouchable>
    ));
  // `left` isn't counted, because a back button alone doesn't make a row. With an inset of 24,
  // such a header is 24 high instead of 24 + 40 = 64, apart from any bottom line.
  const hasRow = title || leftComponent || centerComponent || rightComponent;
  return (
    <View style={[{ paddingTop, backgroundColor }, bottomLine && styles.line]}>
      {isWhite && <DarkStatusBar />}
      {hasRow ? (
        <View style={[styles.row, { justifyContent: centerTitle ? 'center' : 'flex-start' }]}>
          {left}
          {(title || centerComponent) && (
            <View
              onLayout={markStrip}
              style={[styles.center, !centerTitle && styles.atLeft, !centerTitle && !left && styles.first]}
            >
              {centerComponent || (
                <CText
                  type="medium"
                  size="x-large"
                  lineHeight="medium"
                  color={tintColor}
                  numberOfLines={1}
                  accessibilityRole="header"
                >
                  {title}
                </CText>
              )}
            </View>
          )}
          {rightComponent && <View style={styles.right}>{rightComponent}</View>}
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { borderBottomWidth: 0.5, borderBottomColor: colors.darkBlue32 },
  row: { height: 40, flexDirection: 'row', alignItems: 'center' },
  back: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
  center: {
    flex: 1,
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: values.paddingSmall,
  },
  atLeft: { alignItems: 'flex-start' },
  // As far from the edge as the content below.
  first: { paddingLeft: 16 },
  right: { alignItems: 'flex-end' },
});
