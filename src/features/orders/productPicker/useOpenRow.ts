import { useEffect, useRef, useState } from 'react';
import type { FlatList, GestureResponderEvent, LayoutChangeEvent } from 'react-native';
import { isTouchBefore } from '@/components/steadyTaps';
import type { PickerProduct } from '../data/localProducts';

const SCROLL_AFTER = 200;
const SCROLLING = 350;
const CLOSING = 350;
const OPENING_AT_MOST = 1000;
/** In a lower list, over a keyboard, the controls at the row's foot matter more than its head. */
const ROOM_FOR_ROW = 300;

/** The row of the menu whose controls are open: the last one closes, and the list scrolls to the new one. */
export function useOpenRow() {
  // By position: what the list shows there may change.
  const [openRow, setOpenRow] = useState<number | null>(null);
  const list = useRef<FlatList<PickerProduct>>(null);
  const listHeight = useRef(0);
  const scrolling = useRef<ReturnType<typeof setTimeout>>(undefined);
  const stillFrom = useRef(0);
  useEffect(() => () => clearTimeout(scrolling.current), []);

  const toggleRow = (index: number) => {
    const closes = openRow === index;
    setOpenRow(closes ? null : index);
    clearTimeout(scrolling.current);
    stillFrom.current = performance.now() + (closes ? CLOSING : OPENING_AT_MOST);
    if (closes) return;
    // The row has its controls by then.
    scrolling.current = setTimeout(() => {
      const place = listHeight.current < ROOM_FOR_ROW ? { viewPosition: 1 } : { viewPosition: 0.15, viewOffset: 50 };
      stillFrom.current = performance.now() + SCROLLING;
      try {
        list.current?.scrollToIndex({ index, animated: true, ...place });
      } catch {
        // The list has grown shorter meanwhile.
      }
    }, SCROLL_AFTER);
  };

  /** The second of two hurried taps would meet another dish, or the controls that have just opened. */
  const isWhileMoving = (event: GestureResponderEvent) => isTouchBefore(stillFrom.current, event);
  const measure = ({ nativeEvent }: LayoutChangeEvent) => void (listHeight.current = nativeEvent.layout.height);
  return { openRow, toggleRow, list, measure, isWhileMoving };
}
