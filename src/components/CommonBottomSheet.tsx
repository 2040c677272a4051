import BottomSheet, {
  BottomSheetFooter,
  type BottomSheetFooterProps,
  BottomSheetScrollView,
  type BottomSheetScrollViewMethods,
  BottomSheetView,
} from '@gorhom/bottom-sheet';
import Ionicons from '@expo/vector-icons/Ionicons';
import { router } from 'expo-router';
import {
  createContext,
  type ReactNode,
  type Ref,
  use,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import {
  type HostInstance,
  Pressable,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import Animated, {
  Easing,
  Extrapolation,
  interpolate,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withTiming,
} from 'react-native-reanimated';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { useGuardBeneath } from '@/components/hurriedTaps';
import { useBackButton } from '@/components/useBackButton';
import { useKeyboardStatus } from '@/components/useKeyboardStatus';
import { dismissKeyboard, dismissOnDrag, focusedInput, isKeyboardVisible } from '@/platform/keyboard';
import { R } from '@/theme/R';
import { useForAMoment } from '@/utils/useForAMoment';
import { useInFront } from '@/utils/useInFront';

const { colors, values } = R;

/** Percent of the available height: 70, "70" and "70%" are the same. */
export type SnapPoint = number | string;

export type CommonBottomSheetRef = {
  close: () => void;
  expand: () => void;
  snapToIndex: (index: number) => void;
};

type Props = {
  ref?: Ref<CommonBottomSheetRef>;
  snapPoint?: SnapPoint;
  snapPoints?: SnapPoint[];
  enableScroll?: boolean;
  /** As high as the content, at most 85 % of the window. */
  fitContent?: boolean;
  showHandle?: boolean;
  title?: string;
  showCloseButton?: boolean;
  closeButtonPosition?: 'header' | 'floating-top-right' | 'floating-top-left';
  renderCloseButton?: () => ReactNode;
  /** Called once the sheet has closed; without it the sheet then leaves its route. */
  onClose?: () => void;
  /** The backdrop rests at the square of this. */
  backdropOpacity?: number;
  backdropPressToClose?: boolean;
  enableBackGesture?: boolean;
  /** The caller is sending: neither swipe, backdrop, back button nor close button closes the sheet, only the caller. */
  busy?: boolean;
  renderFooter?: () => ReactNode;
  keyboardBehavior?: 'extend' | 'interactive' | 'none';
  /** What stays visible below the field that is being typed into. */
  room?: number;
  contentContainerStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

const easing = Easing.out(Easing.quad);
const sheetMove = { duration: 280, easing };
/** By then a closing sheet has closed, whatever became of its animation. */
const CLOSED_AFTER = 500;
const BACK_AFTER = 100;
/** So long a sheet takes no touch: it may be the second of the two hurried taps that opened it. */
const ARRIVING = 350;
/** A sheet that fits its content leaves this free above it, also over the keyboard. */
const TOP_GAP = 32;

const percent = (point: SnapPoint) => `${parseFloat(String(point))}%`;

function leaveRoute() {
  if (router.canGoBack()) router.back();
  else router.replace('/');
}

export function CommonBottomSheet({
  ref,
  snapPoint = 50,
  snapPoints,
  enableScroll = false,
  fitContent = false,
  showHandle = true,
  title,
  showCloseButton = false,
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
  const { isShow, coordinate } = useKeyboardStatus();
  const isKeyboardUp = () => isShow || isKeyboardVisible();

  const sheet = useRef<BottomSheet>(null);

  // --- Closing

  const fade = useSharedValue(0);
  const closing = useRef<ReturnType<typeof setTimeout>>(undefined);
  const leaving = useRef<ReturnType<typeof setTimeout>>(undefined);

  // The sheet view keeps the callback that it had when the closing began, but the choice that the
  // caller acts on may have been set in the same moment.
  const latestOnClose = useRef(onClose);
  useEffect(() => {
    latestOnClose.current = onClose;
  });
  const hasClosed = useRef(false);
  const { whenInFront } = useInFront();
  const handleClosed = () => {
    clearTimeout(closing.current);
    // A slow phone's sheet view tells of its closing after the time for it has run out.
    if (hasClosed.current) return;
    hasClosed.current = true;
    if (latestOnClose.current) return latestOnClose.current();
    // A notification may have opened another screen over it, which must not close in its place.
    leaving.current = setTimeout(() => whenInFront(leaveRoute), BACK_AFTER);
  };
  /** From then on it takes no touch: a second tap on its button must not send again. */
  const [isClosing, setIsClosing] = useState(false);
  const close = () => {
    setIsClosing(true);
    fade.set(withTiming(0, { duration: 220, easing }));
    sheet.current?.close();
    clearTimeout(closing.current);
    closing.current = setTimeout(handleClosed, CLOSED_AFTER);
  };
  const dismiss = (mayClose: boolean) => {
    if (isKeyboardUp()) dismissKeyboard();
    else if (mayClose && !busy) close();
  };

  useGuardBeneath();

  useImperativeHandle(ref, () => ({
    close,
    expand: () => sheet.current?.expand(),
    snapToIndex: (index) => sheet.current?.snapToIndex(index),
  }));

  const showBackdrop = useEffectEvent(() => {
    fade.set(withDelay(150, withTiming(backdropOpacity, { duration: 250, easing })));
  });
  useEffect(() => {
    showBackdrop();
    return () => {
      clearTimeout(closing.current);
      clearTimeout(leaving.current);
    };
  }, []);

  useBackButton(() => {
    if (!enableBackGesture && !busy) return false;
    dismiss(true);
    return true;
  });

  // --- Room for the keyboard

  const container = useRef<View>(null);
  const [containerHeight, setContainerHeight] = useState(windowHeight);
  const latestKeyboard = useRef(coordinate);
  /** How far the keyboard covers the container when it is up; unknown until first measured. */
  const [covered, setCovered] = useState<number>();
  const makesRoom = keyboardBehavior !== 'none' && !!coordinate?.height;
  const keyboardMargin = makesRoom ? (covered ?? 0) : 0;

  const measureKeyboard = () => {
    latestKeyboard.current = coordinate;
    if (!makesRoom) return;
    container.current?.measureInWindow((_x, y, _width, height) => {
      if (latestKeyboard.current === coordinate) setCovered(Math.max(0, y + height - coordinate.screenY));
    });
  };
  const handleKeyboard = useEffectEvent(measureKeyboard);
  useEffect(() => handleKeyboard(), [coordinate, keyboardBehavior]);

  // --- Footer

  const [footerHeight, setFooterHeight] = useState(0);
  // Moving the footer builds it anew, so it stays where it is until the keyboard has been measured.
  const isFooterPinned = !isShow || keyboardMargin > 0 || (makesRoom && covered === undefined);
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
  const inlineFooter = isFooterPinned ? null : footer;

  // --- The focused input stays in view

  const body = useRef<View>(null);
  const scroll = useRef<BottomSheetScrollViewMethods>(null);
  const scrollOffset = useRef(0);
  const typingIn = useRef<HostInstance>(null);

  const showFocusedInput = () => {
    const input = typingIn.current;
    if (!input || !isKeyboardUp()) return;
    body.current?.measureInWindow((_bodyX, bodyTop, _bodyWidth, bodyHeight) =>
      input.measureInWindow((_x, top, _width, height) => {
        if (typingIn.current !== input) return;
        const bodyBottom = bodyTop + bodyHeight - (fitContent ? footerSpace : 0);
        const shift = top < bodyTop ? top - bodyTop : Math.max(0, top + height - (bodyBottom - room));
        if (shift) scroll.current?.scrollTo({ y: Math.max(0, scrollOffset.current + shift), animated: true });
      }),
    );
  };
  const handleMargin = useEffectEvent(showFocusedInput);
  useEffect(() => handleMargin(), [keyboardMargin]);

  // --- Parts

  const closeButton = showCloseButton && (renderCloseButton?.() ?? <CloseButton onPress={() => !busy && close()} />);
  const hasHeader = !!title || (!!closeButton && closeButtonPosition === 'header');
  const header = hasHeader && (
    <View style={styles.header} {...keyboardDismisser(isKeyboardUp)}>
      <CText type="bold" size="large" numberOfLines={2} style={styles.title}>
        {title}
      </CText>
      {closeButtonPosition === 'header' && closeButton}
    </View>
  );
  const contentStyle = [!title && !showHandle && styles.topSpace, contentContainerStyle];

  const content = enableScroll ? (
    <>
      {!fitContent && header}
      <View
        ref={body}
        testID="CommonBottomSheet#body"
        style={fitContent ? styles.shrink : [styles.fill, { marginBottom: footerSpace }]}
        onLayout={showFocusedInput}
        onFocus={() => (typingIn.current = focusedInput())}
        onBlur={() => (typingIn.current = null)}
      >
        <BottomSheetScrollView
          ref={scroll}
          bounces={false}
          showsVerticalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          keyboardDismissMode={dismissOnDrag}
          onScroll={(event) => (scrollOffset.current = event.nativeEvent.contentOffset.y)}
          onLayout={showFocusedInput}
          onContentSizeChange={showFocusedInput}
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

  const isArriving = useForAMoment(true, ARRIVING);
  const position = useSharedValue(-1);
  const backdropStyle = useAnimatedStyle(() => ({
    opacity: interpolate(position.get(), [-1, 0], [0, backdropOpacity], Extrapolation.CLAMP) * fade.get(),
  }));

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
            onChange={showFocusedInput}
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
      {(isArriving || isClosing) && <View style={StyleSheet.absoluteFill} onStartShouldSetResponder={() => true} />}
    </View>
  );
}

/** The sheet view wants a component for its footer; the context keeps that one and the same. */
const PinnedFooterContext = createContext<ReactNode>(null);

function PinnedFooter(props: BottomSheetFooterProps) {
  const footer = use(PinnedFooterContext);
  return footer ? <BottomSheetFooter {...props}>{footer}</BottomSheetFooter> : null;
}

/** A touch that no control takes puts the keyboard away when it is released. */
const keyboardDismisser = (isKeyboardUp: () => boolean) => ({
  onStartShouldSetResponder: isKeyboardUp,
  onResponderRelease: dismissKeyboard,
});

const Handle = () => (
  <View style={styles.handle}>
    <View style={styles.bar} />
  </View>
);

const CloseButton = ({ onPress }: { onPress: () => void }) => (
  <CTouchable accessibilityRole="button" accessibilityLabel="Đóng" style={styles.close} onPress={onPress}>
    <View style={styles.closeCircle}>
      <Ionicons name="close" size={20} color={colors.darkBlue64} />
    </View>
  </CTouchable>
);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  shrink: { flexShrink: 1 },
  backdrop: { backgroundColor: 'black' },
  // On a tablet a sheet as wide as the screen would pull a row's ends apart.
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
