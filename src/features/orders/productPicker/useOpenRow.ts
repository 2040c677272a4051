import { useEffect, useRef, useState } from 'react';
import type { FlatList, GestureResponderEvent, LayoutChangeEvent } from 'react-native';
import { isTouchBefore } from '@/components/steadyTaps';
import type { PickerProduct } from '../data/localProducts';

const SCROLL_AFTER = 200;
const SCROLLING = 350;
const CLOSING = 350;
const OPENING_AT_MOST = 1000;
/** If the keyboard leaves the list less height than this, it scrolls to the open row's controls instead of its top. */
const ROOM_FOR_ROW = 300;

/** The menu's open row, the one that shows its controls. Opening another row closes it, and the list scrolls there. */
export function useOpenRow() {
  // A position, not an id: the list may later show another dish there.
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
    // Waits until the row has its controls.
    scrolling.current = setTimeout(() => {
      const place = listHeight.current < ROOM_FOR_ROW ? { viewPosition: 1 } : { viewPosition: 0.15, viewOffset: 50 };
      stillFrom.current = performance.now() + SCROLLING;
      try {
        list.current?.scrollToIndex({ index, animated: true, ...place });
      } catch {
        // The list has become shorter since then.
      }
    }, SCROLL_AFTER);
  };

  /** True while rows move: the second of two hurried taps would hit another dish, or controls that have just opened. */
  const isWhileMoving = (event: GestureResponderEvent) => isTouchBefore(stillFrom.current, event);
  const measure = ({ nativeEvent }: LayoutChangeEvent) => void (listHeight.current = nativeEvent.layout.height);
  return { openRow, toggleRow, list, measure, isWhileMoving };
}
