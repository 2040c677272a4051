/*
 * Renders the header with an empty, idle query and presses the reminder button twice: with speech
 * off it must show the toast and fetch nothing, with speech on it must fetch once.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { showToast } from '@/platform/toast';
import { TTSService } from '@/services/speech/TTSService';
import { PreparationHeader } from './PreparationHeader';

jest.mock('@/platform/toast', () => ({ showToast: jest.fn() }));

test('if speech is turned off, the reminder button shows how to turn it on', async () => {
  const refetch = jest.fn();
  const query = { data: [], dataUpdatedAt: 1, error: null, isFetching: false, isLoading: false, refetch };
  render(<PreparationHeader ttsProcessingQuery={query as never} onOpenSettings={() => {}} onToggleDrawer={() => {}} />);
  // The handler awaits the settings before it does anything, so `act` is async to let the toast or
  // the fetch happen before the checks.
  const press = () => act(async () => void fireEvent.press(screen.getByText('Nhắc món')));
  await TTSService.updateSettings({ enabled: false });
  await press();
  expect(showToast).toHaveBeenCalledWith(
    expect.objectContaining({ message: expect.stringMatching(/^Đọc món đang tắt/) }),
  );
  expect(refetch).not.toHaveBeenCalled();

  await TTSService.updateSettings({ enabled: true });
  await press();
  expect(refetch).toHaveBeenCalledTimes(1);
});
