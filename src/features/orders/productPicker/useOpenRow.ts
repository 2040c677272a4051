import { useEffect, useRef, useState } from 'react';
import type { FlatList, GestureResponderEvent, LayoutChangeEvent } from 'react-native';
import { useTapGuard } from '@/components/hurriedTaps';
import { isTouchBefore } from '@/components/steadyTaps';
import type { PickerProduct } from '../data/localProducts';

const SCROLL_AFTER = 200;
const SCROLLING = 350;
/** If the keyboard leaves the list less height than this, it scrolls to the open row's controls instead of its top. */
const ROOM_FOR_ROW = 300;

/** The menu's open row, the one that shows its controls. Opening another row closes it, and the list scrolls there. */
export function useOpenRow() {
  // A position, not an id: the list may later show another dish there.
  const [openRow, setOpenRow] = useState<number | null>(null);
  const list = useRef<FlatList<PickerProduct>>(null);
  const listHeight = useRef(0);
  const scrolling = useRef<ReturnType<typeof setTimeout>>(undefined);
  const opensUntil = useRef(0);
  const scrollsUntil = useRef(0);
  useEffect(() => () => clearTimeout(scrolling.current), []);
  useTapGuard(openRow);

  const toggleRow = (index: number) => {
    const closes = openRow === index;
    setOpenRow(closes ? null : index);
    clearTimeout(scrolling.current);
    // A row that closes near the end of the list makes it shorter, and so may scroll it, too.
    opensUntil.current = performance.now() + (closes ? SCROLLING : SCROLL_AFTER + SCROLLING);
    if (closes) return;
    // Waits until the row has its controls.
    scrolling.current = setTimeout(() => {
      const place = listHeight.current < ROOM_FOR_ROW ? { viewPosition: 1 } : { viewPosition: 0.15, viewOffset: 50 };
      opensUntil.current = performance.now() + SCROLLING;
      try {
        list.current?.scrollToIndex({ index, animated: true, ...place });
      } catch {
        // The list has become shorter since then.
      }
    }, SCROLL_AFTER);
  };

  /** True just after a row has opened: its head and delete button are where another dish was a moment ago. */
  const isWhileOpening = (event: GestureResponderEvent) => isTouchBefore(opensUntil.current, event);
  // Not called if the row is in its place already, since the list then doesn't scroll.
  const onScroll = () => void (scrollsUntil.current = opensUntil.current);
  const isWhileScrolling = (event: GestureResponderEvent) => isTouchBefore(scrollsUntil.current, event);
  const measure = ({ nativeEvent }: LayoutChangeEvent) => void (listHeight.current = nativeEvent.layout.height);
  return { openRow, toggleRow, list, measure, onScroll, isWhileOpening, isWhileScrolling };
}
