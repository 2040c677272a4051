/*
 * Wraps the scroll view in a frame that listens for touches and the wheel. Both add up to one
 * pulled distance, and letting go at the threshold or beyond calls the newest `onRefresh`. The
 * gesture itself lives in local variables of an effect; the `pull` state only mirrors it, so that
 * the spinner can be drawn.
 */
import { cloneElement, type ReactElement, useEffect, useRef, useState } from 'react';
import { ActivityIndicator, Pressable, type RefreshControlProps, StyleSheet, Text, View } from 'react-native';

/**
 * In pixels: the distance that triggers a refresh, and also where the spinner stops. At 80 its top
 * is 80 - 56 = 24 and it is fully opaque.
 */
const PULL_TO_REFRESH = 80;
/** The wheel pulls only after a pause this long: just scrolling up to the top must not refresh the list. */
const WHEEL_REST_MS = 250;

/**
 * Browsers can't pull to refresh inside a page. Here a finger or the wheel pulls, and a button serves the keyboard.
 * react-native-web passes the scroll view as the child.
 */
export function RefreshControl({
  refreshing,
  onRefresh,
  enabled = true,
  tintColor,
  style,
  children,
}: RefreshControlProps) {
  const frame = useRef<View>(null);
  // Lets the listeners below call the newest callback without being attached again on each render,
  // which would lose a pull in progress.
  const latest = useRef(onRefresh);
  const [pull, setPull] = useState(0);

  useEffect(() => {
    latest.current = onRefresh;
  });

  useEffect(() => {
    // On the web the ref holds a DOM element. Its first child is taken as the scroller, so the
    // cloned child must stay first in the frame.
    const node = frame.current as unknown as HTMLElement | null;
    const scroller = node?.firstElementChild;
    if (!node || !scroller || !enabled) return;

    let pulled = 0;
    let startY: number | null = null;
    let lastWheel = 0;
    let isWheelPulling = false;
    let letGo: ReturnType<typeof setTimeout> | undefined;

    // `pulled` has no upper limit, only the drawn value has: a finger that moved 180 px gives 120,
    // drawn as 80, and must go back below 80 to call the refresh off.
    const move = (distance: number) => {
      pulled = Math.max(0, distance);
      setPull(Math.min(pulled, PULL_TO_REFRESH));
    };
    const end = () => {
      // Read before `move(0)` clears the distance.
      const isEnough = pulled >= PULL_TO_REFRESH;
      startY = null;
      isWheelPulling = false;
      move(0);
      if (isEnough) latest.current?.();
    };

    const onTouchStart = (event: TouchEvent) => {
      startY = scroller.scrollTop <= 0 && event.touches.length === 1 ? event.touches[0]!.clientY : null;
    };
    const onTouchMove = (event: TouchEvent) => {
      if (startY === null) return;
      if (scroller.scrollTop > 0) startY = null;
      // The finger travels 120 px for the 80 needed. Once the list has scrolled down, the pull is
      // dropped until the next touch.
      move(startY === null ? 0 : (event.touches[0]!.clientY - startY) / 1.5);
    };
    const onWheel = (event: WheelEvent) => {
      // Scrolling down counts too, so a long run of quick events holds no rest and can't turn into
      // a pull at the top.
      const rested = event.timeStamp - lastWheel > WHEEL_REST_MS;
      lastWheel = event.timeStamp;
      if (scroller.scrollTop > 0 || event.deltaY >= 0) {
        isWheelPulling = false;
        if (pulled) move(0);
        return;
      }
      // Stays on after the first event, since the next ones of the same pull follow without a
      // rest.
      isWheelPulling ||= rested;
      if (!isWheelPulling) return;
      // `deltaY` is negative here: two events of -100 add 50 each and reach 100, which is enough.
      move(pulled - event.deltaY / 2);
      clearTimeout(letGo);
      // A wheel has no release event, so 125 ms of silence count as letting go.
      letGo = setTimeout(end, WHEEL_REST_MS / 2);
    };

    const options = { passive: true };
    node.addEventListener('touchstart', onTouchStart, options);
    node.addEventListener('touchmove', onTouchMove, options);
    node.addEventListener('touchend', end, options);
    node.addEventListener('touchcancel', end, options);
    node.addEventListener('wheel', onWheel, options);
    return () => {
      clearTimeout(letGo);
      node.removeEventListener('touchstart', onTouchStart);
      node.removeEventListener('touchmove', onTouchMove);
      node.removeEventListener('touchend', end);
      node.removeEventListener('touchcancel', end);
      node.removeEventListener('wheel', onWheel);
    };
  }, [enabled]);

  // Letting go resets `pull` to 0, so during a refresh the spinner is held at its full distance
  // instead.
  const shown = refreshing ? PULL_TO_REFRESH : pull;
  return (
    <View ref={frame} style={[style, styles.frame]}>
      {cloneElement(children as ReactElement<{ style?: unknown }>, { style: [style, styles.scroller] })}
      {shown > 0 && (
        <View style={[styles.disc, { top: shown - 56, opacity: shown / PULL_TO_REFRESH }]}>
          <ActivityIndicator size="small" color={tintColor} animating={refreshing || pull >= PULL_TO_REFRESH} />
        </View>
      )}
      <RefreshButton onPress={() => onRefresh?.()} disabled={!enabled || refreshing} />
    </View>
  );
}

/** Visible only while it has the keyboard focus. */
function RefreshButton({ onPress, disabled }: { onPress: () => void; disabled: boolean }) {
  // The unfocused button is transparent rather than left out, as the Tab key could not reach it
  // otherwise.
  const [focused, setFocused] = useState(false);
  return (
    <Pressable
      role="button"
      disabled={disabled}
      onPress={onPress}
      onFocus={() => setFocused(true)}
      onBlur={() => setFocused(false)}
      style={[styles.button, !focused && styles.unseen]}
    >
      <Text>Làm mới</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  frame: { overflowX: 'hidden', overflowY: 'hidden' } as object,
  scroller: { margin: 0, overscrollBehaviorY: 'contain' } as object,
  disc: {
    position: 'absolute',
    alignSelf: 'center',
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'white',
    boxShadow: '0 2px 8px rgba(0,0,0,0.25)',
    pointerEvents: 'none',
  },
  button: {
    position: 'absolute',
    top: 8,
    alignSelf: 'center',
    paddingHorizontal: 16,
    paddingVertical: 10,
    borderRadius: 20,
    backgroundColor: 'white',
    boxShadow: '0 2px 8px rgba(0,0,0,0.25)',
  },
  unseen: { opacity: 0, pointerEvents: 'none' },
});
