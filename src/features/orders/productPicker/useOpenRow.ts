import { useEffect, useRef, useState } from 'react';
import type { FlatList, GestureResponderEvent, LayoutChangeEvent } from 'react-native';
import { useTapGuard } from '@/components/hurriedTaps';
import { isTouchBefore } from '@/components/steadyTaps';
import type { PickerProduct } from '../data/localProducts';

const SCROLL_AFTER = 200;
const SCROLLING = 350;
/** In a lower list, over a keyboard, the controls at the row's foot matter more than its head. */
const ROOM_FOR_ROW = 300;

/** The row of the menu whose controls are open: the last one closes, and the list scrolls to the new one. */
export function useOpenRow() {
  // By position: what the list shows there may change.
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
    if (closes) return;
    opensUntil.current = performance.now() + SCROLL_AFTER + SCROLLING;
    // The row has its controls by then.
    scrolling.current = setTimeout(() => {
      const place = listHeight.current < ROOM_FOR_ROW ? { viewPosition: 1 } : { viewPosition: 0.15, viewOffset: 50 };
      opensUntil.current = performance.now() + SCROLLING;
      try {
        list.current?.scrollToIndex({ index, animated: true, ...place });
      } catch {
        // The list has grown shorter meanwhile.
      }
    }, SCROLL_AFTER);
  };

  /** The next dish could be chosen a moment ago where the open row has its head and its delete button now. */
  const isWhileOpening = (event: GestureResponderEvent) => isTouchBefore(opensUntil.current, event);
  // The row may be in its place already: then the list doesn't scroll.
  const onScroll = () => void (scrollsUntil.current = opensUntil.current);
  const isWhileScrolling = (event: GestureResponderEvent) => isTouchBefore(scrollsUntil.current, event);
  const measure = ({ nativeEvent }: LayoutChangeEvent) => void (listHeight.current = nativeEvent.layout.height);
  return { openRow, toggleRow, list, measure, onScroll, isWhileOpening, isWhileScrolling };
}
