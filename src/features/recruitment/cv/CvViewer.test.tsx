/*
 * Checks which addresses the CV viewer loads, using a fake WebView that records its props instead
 * of drawing anything.
 */
import { act, render, screen } from '@testing-library/react-native';
import type { WebViewProps } from 'react-native-webview';
import { CvViewer } from './CvViewer';

/**
 * Stays undefined until a WebView is rendered, which proves that a refused address never reaches
 * it.
 */
let view: WebViewProps | undefined;
jest.mock('@/platform/WebView', () => ({ WebView: (props: WebViewProps) => void (view = props) }));
jest.mock('expo-router', () => ({ router: { canGoBack: () => true } }));

const FAILED = 'Chưa mở được CV, đóng rồi thử lại sau.';
beforeEach(() => (view = undefined));

test('a picture loads only from a safe address, and can’t open other apps', () => {
  const { rerender } = render(<CvViewer url="http://store.example/cv.jpg" onClose={jest.fn()} />);
  expect(view).toBeUndefined();
  expect(screen.getByText(FAILED)).toBeTruthy();

  // The new address changes the key, so the picture starts again without the earlier failure.
  rerender(<CvViewer url="https://store.example/cv.jpg" onClose={jest.fn()} />);
  expect(screen.queryByText(FAILED)).toBeNull();
  // An address that is not on this list would open in another app without asking.
  expect(view).toMatchObject({
    originWhitelist: ['*'],
    javaScriptEnabled: false,
    incognito: true,
    cacheEnabled: false,
  });
  // Calls the captured handler as the WebView would, inside act because a refusal sets state.
  const mayLoad = (url: string) => {
    let answer: boolean | undefined;
    act(() => void (answer = view!.onShouldStartLoadWithRequest!({ url } as never)));
    return answer;
  };
  // The allowed address goes first, since a failure stays on screen.
  expect(mayLoad('https://store.example/cv.jpg')).toBe(true);
  expect(screen.queryByText(FAILED)).toBeNull();
  expect(mayLoad('intent://pay/#Intent;end')).toBe(false);
  expect(screen.getByText(FAILED)).toBeTruthy();
});
