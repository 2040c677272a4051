/*
 * Shows content in a sheet over a dimmed backdrop, with an optional header, scroll area and
 * footer. The backdrop, back button, close button and ref all lead to `close` from
 * `useSheetClosing`, while the sheet view reports its own closing, as after a swipe, to
 * `handleClosed`. `useKeyboardRoom` gives the margin that lifts the sheet above the keyboard and
 * decides whether the footer is pinned or part of the content. The backdrop and back button hide
 * an open keyboard before they close anything.
 */
import BottomSheet, {
  BottomSheetFooter,
  type BottomSheetFooterProps,
  BottomSheetScrollView,
  BottomSheetView,
} from '@gorhom/bottom-sheet';
import Ionicons from '@expo/vector-icons/Ionicons';
import { createContext, type ReactNode, type Ref, use, useImperativeHandle, useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import Animated, {
  Easing,
  Extrapolation,
  interpolate,
  useAnimatedStyle,
  useSharedValue,
} from 'react-native-reanimated';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { useTapGuardOnUnmount } from '@/components/hurriedTaps';
import { useBackButton } from '@/hooks/useBackButton';
import { useInputInSight } from '@/components/useInputInSight';
import { useKeyboardRoom } from '@/components/useKeyboardRoom';
import { useSheetClosing } from '@/components/useSheetClosing';
import { dismissKeyboard, dismissOnDrag } from '@/platform/keyboard';
import { R } from '@/theme/R';
import { useForAMoment } from '@/hooks/useForAMoment';

const { colors, values } = R;

/** Percent of the available height: 70, "70" and "70%" are the same. */
type SnapPoint = number | string;

/**
 * `close` skips the check of `busy`, which is how a caller ends a sheet that is sending. The other
 * two do nothing while no sheet view is mounted.
 */
export type CommonBottomSheetRef = {
  close: () => void;
  expand: () => void;
  snapToIndex: (index: number) => void;
};

type Props = {
  ref?: Ref<CommonBottomSheetRef>;
  snapPoint?: SnapPoint;
  /**
   * Wins over `snapPoint` unless it is empty. Neither counts with `fitContent`.
   */
  snapPoints?: SnapPoint[];
  enableScroll?: boolean;
  /** As high as the content, at most 85 % of the window. */
  fitContent?: boolean;
  /**
   * Without the handle, the sheet can't be dragged by that strip either.
   */
  showHandle?: boolean;
  title?: string;
  showCloseButton?: boolean;
  closeButtonTestID?: string;
  closeButtonPosition?: 'header' | 'floating-top-right' | 'floating-top-left';
  /**
   * Used only together with `showCloseButton`. If it returns null or undefined, the built-in
   * button appears; a button of its own must do its own closing.
   */
  renderCloseButton?: () => ReactNode;
  /** Called when the sheet has closed. Without it, the sheet then goes back one route. */
  onClose?: () => void;
  /** The backdrop of an open sheet has the square of this as its opacity. */
  backdropOpacity?: number;
  /**
   * When false, a tap on the backdrop still hides the keyboard.
   */
  backdropPressToClose?: boolean;
  enableBackGesture?: boolean;
  /** The caller is sending: only the caller can close the sheet, not a swipe, backdrop, back button or close button. */
  busy?: boolean;
  renderFooter?: () => ReactNode;
  /**
   * 'none' only turns off `useKeyboardRoom`; the sheet view is then given 'extend'.
   */
  keyboardBehavior?: 'extend' | 'interactive' | 'none';
  /** Space to keep visible below the focused field. */
  room?: number;
  /**
   * Without `enableScroll`, a `marginBottom` in here has no effect, because the footer's space is
   * written after it, even when that is 0.
   */
  contentContainerStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

const sheetMove = { duration: 280, easing: Easing.out(Easing.quad) };
/** A new sheet ignores touches for so many milliseconds: they may be the second of the two taps that opened it. */
const ARRIVING = 350;
/** Free space above a `fitContent` sheet, also while the keyboard is up. */
const TOP_GAP = 32;

/**
 * `parseFloat` stops at the percent sign, so "70%" becomes 70 before a sign is added again. Text
 * that doesn't start with a number would give "NaN%".
 */
const percent = (point: SnapPoint) => `${parseFloat(String(point))}%`;

export function CommonBottomSheet({
  ref,
  snapPoint = 50,
  snapPoints,
  enableScroll = false,
  fitContent = false,
  showHandle = true,
  title,
  showCloseButton = false,
  closeButtonTestID,
  closeButtonPosition = 'header',
  renderCloseButton,
  onClose,
  backdropOpacity = 0.6,
  backdropPressToClose = true,
  enableBackGesture = true,
  busy = false,
  renderFooter,
  keyboardBehavior = 'extend',
  room = 8,
  contentContainerStyle,
  children,
}: Props) {
  const windowHeight = useWindowDimensions().height;
  // The window's height serves until the first layout reports the real one. It limits a
  // `fitContent` sheet: with 800 for both window and container and a keyboard margin of 300, the
  // limit is the smaller of 680 and 800 - 300 - 32 = 468.
  const [containerHeight, setContainerHeight] = useState(windowHeight);
  const { sheet, fade, isClosing, close, handleClosed } = useSheetClosing(onClose, backdropOpacity);
  const { container, measureKeyboard, keyboardMargin, isKeyboardUp, isFooterPinned } = useKeyboardRoom(
    keyboardBehavior !== 'none',
  );
  // One press does one thing: if the keyboard is up, the press is spent on hiding it, and closing
  // takes another. With `mayClose` false or a busy sheet, hiding the keyboard is all it can do.
  const dismiss = (mayClose: boolean) => {
    if (isKeyboardUp()) dismissKeyboard();
    else if (mayClose && !busy) close();
  };

  useTapGuardOnUnmount();

  useImperativeHandle(ref, () => ({
    close,
    expand: () => sheet.current?.expand(),
    snapToIndex: (index) => sheet.current?.snapToIndex(index),
  }));

  useBackButton(() => {
    // False leaves the press to whatever else handles it. A busy sheet claims the press even
    // without `enableBackGesture`, so that nobody leaves the screen in the middle of sending;
    // `dismiss` then closes nothing.
    if (!enableBackGesture && !busy) return false;
    dismiss(true);
    return true;
  });

  const [footerHeight, setFooterHeight] = useState(0);
  // A pinned footer lies over the content, so its measured height must be kept free below; at 60
  // high, that is 60. An inline footer takes its own place in the layout and needs 0. Before the
  // first layout the height is 0 too.
  const footerSpace = renderFooter && isFooterPinned ? footerHeight : 0;
  const footer = renderFooter && (
    <View
      testID="CommonBottomSheet#footer"
      style={styles.footer}
      onLayout={isFooterPinned ? (event) => setFooterHeight(event.nativeEvent.layout.height) : undefined}
      {...keyboardDismisser(isKeyboardUp)}
    >
      {renderFooter()}
    </View>
  );
  // The footer has one place at a time: here, or in the sheet view by way of
  // `PinnedFooterContext`.
  const inlineFooter = isFooterPinned ? null : footer;

  // With `fitContent` a pinned footer covers the lower end of the scroll area, so the hook must
  // count that strip as hidden. Otherwise the body's bottom margin already ends the area above the
  // footer.
  const input = useInputInSight({
    isKeyboardUp,
    keyboardMargin,
    covered: fitContent ? footerSpace : 0,
    room,
  });

  const closeButton =
    showCloseButton &&
    (renderCloseButton?.() ?? <CloseButton testID={closeButtonTestID} onPress={() => !busy && close()} />);
  // A close button in the header is reason enough for one. The title is then empty, but its `flex:
  // 1` still pushes the button to the right edge.
  const hasHeader = !!title || (!!closeButton && closeButtonPosition === 'header');
  const header = hasHeader && (
    <View style={styles.header} {...keyboardDismisser(isKeyboardUp)}>
      <CText type="bold" size="large" numberOfLines={2} style={styles.title}>
        {title}
      </CText>
      {closeButtonPosition === 'header' && closeButton}
    </View>
  );
  // With neither title nor handle, the content would touch the sheet's top edge. The caller's
  // style comes second and can replace this space.
  const contentStyle = [!title && !showHandle && styles.topSpace, contentContainerStyle];

  // With `fitContent`, a scrolling sheet holds the header, footer space and inline footer inside
  // the scroll view, so that their heights count when the sheet is fitted to its content. With
  // snap points they stay outside and keep their place while the children scroll.
  const content = enableScroll ? (
    <>
      {!fitContent && header}
      <View
        {...input.body}
        testID="CommonBottomSheet#body"
        style={fitContent ? styles.shrink : [styles.fill, { marginBottom: footerSpace }]}
      >
        <BottomSheetScrollView
          {...input.scroll}
          bounces={false}
          showsVerticalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          keyboardDismissMode={dismissOnDrag}
          contentContainerStyle={StyleSheet.flatten<ViewStyle>([styles.scrollContent, contentStyle])}
        >
          {fitContent && header}
          {children}
          {fitContent && footerSpace > 0 && <View style={{ height: footerSpace }} />}
          {fitContent && inlineFooter}
        </BottomSheetScrollView>
      </View>
      {!fitContent && inlineFooter}
    </>
  ) : (
    <>
      {header}
      <View
        testID="CommonBottomSheet#body"
        style={[!fitContent && styles.fill, contentStyle, { marginBottom: footerSpace }]}
        {...keyboardDismisser(isKeyboardUp)}
      >
        {children}
      </View>
      {inlineFooter}
    </>
  );

  // The sheet takes no touches while it opens, and none while it closes: a second tap on a button must not send again.
  const takesNoTouch = useForAMoment(true, ARRIVING) || isClosing;
  // The sheet view writes its index here: -1 is closed, 0 the lowest snap point. At a
  // `backdropOpacity` of 0.6, a sheet halfway in, at -0.5, gives 0.3 before `fade` is applied. The
  // clamp holds 0.6 for higher snap points, so expanding the sheet doesn't darken the backdrop
  // further.
  const position = useSharedValue(-1);
  const backdropStyle = useAnimatedStyle(() => ({
    opacity: interpolate(position.get(), [-1, 0], [0, backdropOpacity], Extrapolation.CLAMP) * fade.get(),
  }));

  // Later siblings lie on top, so the order counts: backdrop, sheet, then the layer that catches
  // touches. The viewport covers the backdrop, and its `box-none` lets taps beside or above the
  // sheet through to it.
  return (
    <View
      ref={container}
      testID="CommonBottomSheet#container"
      style={StyleSheet.absoluteFill}
      onLayout={(event) => {
        setContainerHeight(event.nativeEvent.layout.height);
        measureKeyboard();
      }}
    >
      <Animated.View style={[StyleSheet.absoluteFill, styles.backdrop, backdropStyle]}>
        <Pressable
          testID="CommonBottomSheet#backdrop"
          accessibilityRole="button"
          accessibilityLabel="Đóng"
          style={styles.fill}
          onPress={() => dismiss(backdropPressToClose)}
        />
      </Animated.View>
      <View
        testID="CommonBottomSheet#viewport"
        pointerEvents="box-none"
        style={[styles.viewport, { marginBottom: keyboardMargin }]}
      >
        <PinnedFooterContext value={isFooterPinned ? footer : null}>
          <BottomSheet
            ref={sheet}
            accessible={false}
            snapPoints={fitContent ? undefined : (snapPoints?.length ? snapPoints : [snapPoint]).map(percent)}
            enableDynamicSizing={fitContent}
            maxDynamicContentSize={Math.min(windowHeight * 0.85, containerHeight - keyboardMargin - TOP_GAP)}
            animationConfigs={sheetMove}
            animatedIndex={position}
            enablePanDownToClose={!busy}
            enableOverDrag={false}
            enableHandlePanningGesture={showHandle}
            activeOffsetY={[-5, 5]}
            failOffsetX={[-5, 5]}
            enableBlurKeyboardOnGesture
            keyboardBehavior={keyboardBehavior === 'interactive' ? 'interactive' : 'extend'}
            keyboardBlurBehavior="restore"
            android_keyboardInputMode="adjustResize"
            handleComponent={showHandle ? Handle : null}
            backgroundStyle={styles.corners}
            style={[styles.sheet, styles.corners]}
            footerComponent={renderFooter ? PinnedFooter : undefined}
            onChange={input.show}
            onClose={handleClosed}
          >
            {fitContent && !enableScroll ? <BottomSheetView>{content}</BottomSheetView> : content}
            {closeButtonPosition !== 'header' && closeButton && (
              <View style={[styles.floating, closeButtonPosition === 'floating-top-left' ? styles.left : styles.right]}>
                {closeButton}
              </View>
            )}
          </BottomSheet>
        </PinnedFooterContext>
      </View>
      {takesNoTouch && <View style={StyleSheet.absoluteFill} onStartShouldSetResponder={() => true} />}
    </View>
  );
}

/** The sheet view remounts a footer whose component changes, so its content comes through this context. */
const PinnedFooterContext = createContext<ReactNode>(null);

/**
 * Stands outside `CommonBottomSheet` so that the sheet view gets the same component at every
 * render; one created inside would be new each time and lose the state of the footer's controls.
 * It draws nothing while the footer is inline.
 */
function PinnedFooter(props: BottomSheetFooterProps) {
  const footer = use(PinnedFooterContext);
  return footer ? <BottomSheetFooter {...props}>{footer}</BottomSheetFooter> : null;
}

/** Hides the keyboard when a touch that hit no control is released. */
const keyboardDismisser = (isKeyboardUp: () => boolean) => ({
  onStartShouldSetResponder: isKeyboardUp,
  onResponderRelease: dismissKeyboard,
});

/**
 * Kept at module level for the same reason as `PinnedFooter`: its identity must not change between
 * renders.
 */
const Handle = () => (
  <View style={styles.handle}>
    <View style={styles.bar} />
  </View>
);

/**
 * The area to touch is 48 square, 8 points wider on each side than the visible circle of 32.
 */
const CloseButton = (props: { testID?: string; onPress: () => void }) => (
  <CTouchable {...props} accessibilityRole="button" accessibilityLabel="Đóng" style={styles.close}>
    <View style={styles.closeCircle}>
      <Ionicons name="close" size={20} color={colors.darkBlue64} />
    </View>
  </CTouchable>
);

/**
 * `shrink` lets the body of a `fitContent` sheet become lower than its content once the height
 * limit is reached, which is when it starts to scroll; `fill` takes all the height a snap point
 * leaves.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  shrink: { flexShrink: 1 },
  backdrop: { backgroundColor: 'black' },
  // Not as wide as a tablet's screen: the two ends of a row would be too far apart.
  viewport: { flex: 1, width: '100%', maxWidth: 640, alignSelf: 'center' },
  sheet: { backgroundColor: colors.white(), overflow: 'hidden', boxShadow: '0 -2px 12px rgba(0, 0, 0, 0.12)' },
  corners: { borderTopLeftRadius: 16, borderTopRightRadius: 16 },
  handle: { height: 24, alignItems: 'center', justifyContent: 'center' },
  bar: { width: 40, height: 4, borderRadius: 2, backgroundColor: colors.darkBlue16 },
  header: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 16,
    paddingRight: values.paddingSmall,
    borderBottomWidth: 1,
    borderBottomColor: colors.darkBlue08,
  },
  title: { flex: 1, paddingVertical: values.paddingSmall },
  topSpace: { paddingTop: 16 },
  scrollContent: { paddingBottom: 24 },
  footer: { backgroundColor: colors.white(), borderTopWidth: 1, borderTopColor: colors.darkBlue08 },
  close: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  closeCircle: {
    width: 32,
    height: 32,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.darkBlue08,
  },
  floating: { position: 'absolute', top: 4, zIndex: 10 },
  left: { left: 4 },
  right: { right: 4 },
});
