/*
 * Checks that closing a sheet route never closes a screen opened over it, and that the sheet's
 * route goes once that screen is left. The same steps run for a bare `CommonBottomSheet` and for
 * one wired through `useSheetRoute`, both closed from outside through `close`.
 */
import { act } from '@testing-library/react-native';
import { router, Stack } from 'expo-router';
import { renderRouter } from 'expo-router/testing-library';
import { useEffect, useRef } from 'react';
import { Text } from 'react-native';
import { CommonBottomSheet, type CommonBottomSheetRef } from './CommonBottomSheet';
import { useSheetRoute } from './useSheetRoute';

/**
 * Set by the mounted sheet's effect, so a path must be pushed before this is called.
 */
let close: () => void;

function Plain() {
  const sheet = useRef<CommonBottomSheetRef>(null);
  useEffect(() => void (close = () => sheet.current?.close()), []);
  return <CommonBottomSheet ref={sheet} />;
}
function WithHook() {
  const { sheet, onClose, closeThen } = useSheetRoute();
  // Runs after every render because `closeThen` is a new function each time.
  useEffect(() => void (close = closeThen));
  return <CommonBottomSheet ref={sheet} onClose={onClose} />;
}

afterEach(() => jest.useRealTimers());

test.each(['/plain', '/with-hook'])(
  'the sheet %s, closed while another screen covers it, keeps that screen open and is gone when the person returns',
  async (path) => {
    jest.useFakeTimers();
    const app = renderRouter({
      _layout: () => <Stack />,
      index: () => <Text>Đơn</Text>,
      '(modals)/_layout': () => <Stack />,
      '(modals)/plain': Plain,
      '(modals)/with-hook': WithHook,
      news: () => <Text>Tin mới</Text>,
    });
    // Longer than `CLOSED_AFTER` and `BACK_AFTER` together: 500 + 100 ms.
    const wait = () => act(async () => jest.advanceTimersByTime(1000));
    await act(async () => router.push(path));
    await act(async () => router.push('/news'));
    act(() => close());
    await wait();
    expect(app.getPathname()).toBe('/news');
    await act(async () => router.back());
    await wait();
    expect(app.getPathname()).toBe('/');
  },
);
