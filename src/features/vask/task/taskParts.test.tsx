/*
 * Renders small parts of the task's screen on their own and checks them where timing, order or
 * input is awkward. Camera access, the camera and the web view are mocked, so that a test decides
 * when a photo is finished and can read the props a web page was given. The mocks' records are
 * shared by the whole file: mockShots keeps growing, and mockWebView has to be cleared before a
 * test can claim that it was not rendered.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { vaskItem } from '../../../../test/vaskTask';
import type { VaskEvidence } from '@/utils/vask/taskRecords';
import { EvidenceCameraModal } from './EvidenceCameraModal';
import { EvidenceHistory } from './EvidenceHistory';
import { InstructionAttachments } from './InstructionAttachments';
import { TaskActionBar } from './TaskActionBar';

jest.mock('./useCameraAccess', () => ({ useCameraAccess: () => ({ isReady: true }) }));

/**
 * Holds the function that finishes each photo, in the order the photos were taken. Jest lifts
 * jest.mock above the imports and lets its factory use outside variables if their names start with
 * "mock".
 */
const mockShots: ((shot: { uri: string }) => void)[] = [];
jest.mock('@/components/QrCamera', () => ({
  QrCamera: function Camera({ ref }: { ref: React.Ref<unknown> }) {
    // React is required in here because the lifted factory can't use the file's imports. The
    // promise stays open until a test calls the stored function.
    jest
      .requireActual<typeof import('react')>('react')
      .useImperativeHandle(ref, () => ({ takeStill: () => new Promise((done) => mockShots.push(done)) }));
    return null;
  },
}));
const mockWebView = jest.fn();
// Records the props, then renders nothing.
jest.mock('@/platform/WebView', () => ({ WebView: (props: object) => (mockWebView(props), null) }));

const evidence = (id: string, actedAt: string, more: Partial<VaskEvidence> = {}): VaskEvidence => ({
  id,
  checklistItemId: 'item-1',
  type: 'photo',
  submittedBy: { id: 'emp-lan', fullName: `Lan ${id}` },
  actedAt,
  ...more,
});

test('the newest photo is the current one, whatever its time zone; one that is still unsent can’t be corrected', () => {
  const onCorrect = jest.fn();
  const history = (evidences: VaskEvidence[]) => (
    <EvidenceHistory canCorrect isConcluded={false} type="photo" item={vaskItem({ evidences })} onCorrect={onCorrect} />
  );
  // 16:00 at +07:00 is 09:00 UTC, so this photo is older than the one of 10:30 UTC, although its
  // text sorts after it.
  const old = evidence('old', '2026-06-15T16:00:00+07:00');
  const fresh = evidence('new', '2026-06-15T10:30:00.000Z');
  const { rerender } = render(history([old, fresh]));
  fireEvent.press(screen.getByText('Nộp bản đính chính'));
  expect(onCorrect).toHaveBeenCalledWith(fresh);
  // The unsent photo is still the newest: the button has to disappear, not move to the old photo.
  rerender(history([old, { ...fresh, sendStatus: 'pending_sync' }]));
  expect(screen.queryByText('Nộp bản đính chính')).toBeNull();
});

test('a photo that is finished after its camera was closed is dropped, and a double tap uses a photo once', async () => {
  const onCaptured = jest.fn();
  const camera = (key: string) => (
    <View>
      <EvidenceCameraModal key={key} mode="photo" testIDPrefix="camera" onClose={jest.fn()} onCaptured={onCaptured} />
    </View>
  );
  const { rerender } = render(camera('first item'));
  fireEvent.press(screen.getByTestId('camera-shutter'));
  // The new key unmounts the first camera while its photo is still being taken.
  rerender(camera('second item'));
  await act(async () => mockShots[0]!({ uri: 'file:///first.jpg' }));
  expect(screen.queryByTestId('camera-use')).toBeNull();

  fireEvent.press(screen.getByTestId('camera-shutter'));
  // Index 1, since the dropped photo keeps its place in mockShots.
  await act(async () => mockShots[1]!({ uri: 'file:///second.jpg' }));
  const use = screen.getByTestId('camera-use');
  fireEvent.press(use);
  // Pressed again through the same element, as a second tap would be before the screen changes.
  fireEvent.press(use);
  expect(onCaptured.mock.calls).toEqual([
    [{ uri: 'file:///second.jpg', name: expect.stringMatching(/^bang-chung-\d+\.jpg$/), mimeType: 'image/jpeg' }],
  ]);
});

test('an attachment opens only web pages, and these can’t open other apps', () => {
  const attachments = [
    { type: 'link', url: 'https://velm.vn/bep', name: 'Hướng dẫn' },
    { type: 'link', url: 'intent://other#Intent;end', name: 'Khác' },
  ];
  render(<InstructionAttachments attachments={attachments} />);
  fireEvent.press(screen.getByText('Hướng dẫn'));
  const { originWhitelist, onShouldStartLoadWithRequest: loads } = mockWebView.mock.lastCall[0];
  expect(originWhitelist).toEqual(['*']);
  expect(['http://a', 'HTTPS://a', 'intent://a', 'tel:113', 'file:///a'].filter((url) => loads({ url }))).toEqual([
    'http://a',
    'HTTPS://a',
  ]);
  fireEvent.press(screen.getByTestId('instruction-attachment-close'));
  // Forgets the page opened above, so that the last check concerns the second attachment alone.
  mockWebView.mockClear();
  fireEvent.press(screen.getByText('Khác'));
  expect(screen.getByText(/^Không mở được đính kèm/)).toBeVisible();
  expect(mockWebView).not.toHaveBeenCalled();
});

test('moving the deadline is a button if there is no other action, and a link beside a main button', () => {
  const action = (label: string) => ({ label, onPress: jest.fn(), testID: label });
  const links = [{ ...action('Dời hạn'), tone: 'info' as const }];
  const { rerender, toJSON } = render(<TaskActionBar links={links} />);
  expect(screen.getByTestId('Dời hạn')).toHaveStyle({ height: 48 });
  // With both actions given, claim takes the main button and complete is not shown.
  rerender(<TaskActionBar links={links} claim={action('Nhận')} complete={action('Xong việc')} />);
  expect(screen.getByTestId('Dời hạn')).not.toHaveStyle({ height: 48 });
  expect(screen.queryByText('Xong việc')).toBeNull();
  rerender(<TaskActionBar />);
  expect(toJSON()).toBeNull();
});
