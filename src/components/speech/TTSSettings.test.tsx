/*
 * Checks the speech settings panel against mocked speech services: storing and trying out a voice,
 * the messages after a failed trial, and the switch. Each test starts with a newly rendered panel
 * that has loaded voice B and speed 1.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { GoogleTTS } from '@/services/speech/GoogleTTS';
import { TTSService } from '@/services/speech/TTSService';
import { TTSSettings } from './TTSSettings';

jest.mock('@/services/speech/GoogleTTS', () => ({
  GoogleTTS: {
    getSettings: async () => ({ enabled: true, voice: 'vi-VN-Standard-B', speed: 1 }),
    updateSettings: jest.fn(async () => {}),
    speak: jest.fn(),
  },
}));
// This `updateSettings` returns undefined, while the panel calls `catch` on the result. A test
// that presses the switch must therefore provide a promise first, as the last one does.
jest.mock('@/services/speech/TTSService', () => ({
  TTSService: { getSettings: async () => ({ enabled: true }), updateSettings: jest.fn() },
}));

const speak = jest.mocked(GoogleTTS.speak);
const press = (text: string) => act(async () => fireEvent.press(screen.getByText(text)));

beforeEach(async () => {
  jest.clearAllMocks();
  render(<TTSSettings onClose={() => {}} />);
  // Lets the panel's loading finish, so that the tests start from the stored values and not from
  // its defaults.
  await act(async () => {});
});

test('a chosen voice is stored at once, and tried out at the stored speed', async () => {
  await press('Nữ 2');
  expect(GoogleTTS.updateSettings).toHaveBeenCalledWith({ voice: 'vi-VN-Standard-C' });
  await press('Thử giọng đọc');
  // The loaded speed 1 is held as '1' in the panel and must arrive as a number again.
  expect(speak).toHaveBeenCalledWith(expect.any(String), { voice: 'vi-VN-Standard-C', speed: 1 });
});

test.each([
  ['API key not configured', 'Chưa cấu hình API key (EXPO_PUBLIC_GOOGLE_TTS_API_KEY).'],
  ['API Error: 403 - no', /^Google từ chối/],
  ['API Error: 400 - bad', 'Yêu cầu không hợp lệ: API Error: 400 - bad'],
  ['no sound', 'Không phát được giọng thử: no sound'],
])('a test that fails with "%s" says what to do', async (message, text) => {
  speak.mockRejectedValueOnce(new Error(message));
  await press('Thử giọng đọc');
  expect(screen.getByText(text)).toBeTruthy();
});

test('the switch goes back if the change can’t be stored', async () => {
  const isOn = () => !!screen.queryByRole('switch', { checked: true });
  jest.mocked(TTSService.updateSettings).mockRejectedValueOnce(new Error());
  // Pressed without the async `press`, which would let the rejection through at once; this way the
  // switch can be seen off before it goes back on.
  fireEvent.press(screen.getByRole('switch'));
  expect(isOn()).toBe(false);
  await act(async () => {});
  expect(isOn()).toBe(true);
});
