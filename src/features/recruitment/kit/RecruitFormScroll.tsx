import { type ReactNode, useCallback, useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useBottomSpace } from '@/components/hrm';
import { focusedInput } from '@/platform/keyboard';
import { RecruitFocusContext } from './RecruitField';

/** In milliseconds: by then the keyboard is open. */
const KEYBOARD_IS_UP = 450;
/** How much stays visible above the focused field. */
const ABOVE = 120;
const BELOW = 8;

/** A recruitment form that scrolls to the focused field. */
export function RecruitFormScroll({ children }: { children: ReactNode }) {
  const scroll = useRef<ScrollView>(null);
  const column = useRef<View>(null);
  const height = useRef(0);
  const field = useRef<View>(null);
  const paddingBottom = useBottomSpace(24);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const show = useCallback(() => {
    if (!column.current) return;
    field.current?.measureLayout(
      column.current,
      (_x, top, _width, fieldHeight) => {
        // On a small phone, showing the whole field matters more than showing what is above it.
        const above = Math.min(ABOVE, Math.max(0, height.current - fieldHeight - BELOW));
        scroll.current?.scrollTo({ y: Math.max(0, top - above), animated: true });
      },
      () => {},
    );
  }, []);
  const showSoon = useCallback(
    (input: View) => {
      field.current = input;
      clearTimeout(timer.current);
      timer.current = setTimeout(show, KEYBOARD_IS_UP);
    },
    [show],
  );
  useEffect(() => () => clearTimeout(timer.current), []);

  return (
    <ScrollView
      ref={scroll}
      keyboardShouldPersistTaps="handled"
      onLayout={({ nativeEvent }) => {
        height.current = nativeEvent.layout.height;
        // On a slow phone the keyboard opens later and makes the form smaller: scroll again.
        if (focusedInput()) show();
      }}
      style={styles.fill}
    >
      <View ref={column} collapsable={false} style={[styles.column, { paddingBottom }]}>
        <RecruitFocusContext value={showSoon}>{children}</RecruitFocusContext>
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  column: { width: '100%', maxWidth: 640, alignSelf: 'center', gap: 12, padding: 16 },
});
