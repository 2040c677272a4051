import { act, render, screen } from '@testing-library/react-native';
import type { WebViewProps } from 'react-native-webview';
import { CvViewer } from './CvViewer';

let view: WebViewProps | undefined;
jest.mock('@/platform/WebView', () => ({ WebView: (props: WebViewProps) => void (view = props) }));
jest.mock('expo-router', () => ({ router: { canGoBack: () => true } }));

const FAILED = 'Chưa mở được CV, đóng rồi thử lại sau.';
beforeEach(() => (view = undefined));

test('a picture loads over a safe address alone, and leads to no other app', () => {
  const { rerender } = render(<CvViewer url="http://store.example/cv.jpg" onClose={jest.fn()} />);
  expect(view).toBeUndefined();
  expect(screen.getByText(FAILED)).toBeTruthy();

  rerender(<CvViewer url="https://store.example/cv.jpg" onClose={jest.fn()} />);
  expect(screen.queryByText(FAILED)).toBeNull();
  // What isn't on this list goes to other apps unasked.
  expect(view).toMatchObject({
    originWhitelist: ['*'],
    javaScriptEnabled: false,
    incognito: true,
    cacheEnabled: false,
  });
  const mayLoad = (url: string) => {
    let answer: boolean | undefined;
    act(() => void (answer = view!.onShouldStartLoadWithRequest!({ url } as never)));
    return answer;
  };
  expect(mayLoad('https://store.example/cv.jpg')).toBe(true);
  expect(screen.queryByText(FAILED)).toBeNull();
  expect(mayLoad('intent://pay/#Intent;end')).toBe(false);
  expect(screen.getByText(FAILED)).toBeTruthy();
});
