/*
 * Tests the recording card with fake timers inside a small parent that keeps the saved recording,
 * as the real form would. Toasts and the confirmation are mocked, so the tests choose the answer
 * and read the messages. The shared refusal variable makes saving fail for as long as it is set.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { type ComponentProps, useState } from 'react';
import { askInAlert } from '@/platform/askInAlert';
import { showToast } from '@/platform/toast';
import { RecordingCard } from './RecordingCard';

jest.mock('@/platform/toast');
jest.mock('@/platform/askInAlert');

const nowIso = '2026-09-25T04:00:00.000Z';
const onActiveChange = jest.fn();
let refusal: string | undefined;

function Card() {
  const [mine, setMine] = useState<ComponentProps<typeof RecordingCard>['mine']>();
  return (
    <RecordingCard
      mine={mine}
      others={[]}
      nowIso={nowIso}
      onSave={(durationSec) => {
        // Follows the contract of onSave: a returned text means nothing was saved, undefined means
        // success.
        if (!refusal) setMine({ durationSec, recordedIso: nowIso });
        return refusal;
      }}
      onDelete={() => setMine(undefined)}
      onActiveChange={onActiveChange}
    />
  );
}
/**
 * Moves the faked clock along with the timers and lets pending promises settle, all inside act so
 * that React applies the updates.
 */
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const press = (name: string) => fireEvent.press(screen.getByTestId(name));

beforeEach(() => {
  jest.useFakeTimers();
  refusal = undefined;
});
afterEach(() => jest.useRealTimers());

test('pauses don’t count; the clock shows full seconds, while the saved length is rounded', async () => {
  render(<Card />);
  press('recorder-start');
  // Without consent the press on the start button has no effect.
  expect(screen.queryByText('Đang ghi')).toBeNull();
  press('recording-consent');
  press('recorder-start');
  await wait(10_300);
  press('recorder-pause');
  await wait(60_000);
  press('recorder-pause');
  await wait(2300);
  // 10,300 + 2,300 ms make 12.6 seconds, shown as 00:12; the 60 seconds of the pause are left out.
  expect(screen.getByTestId('recorder-clock')).toHaveTextContent('00:12');

  refusal = 'Buổi đã huỷ, không ghi âm.';
  press('recorder-stop');
  expect(showToast).toHaveBeenLastCalledWith({ type: 'warning', message: refusal });
  expect(screen.getByText('Đang ghi')).toBeTruthy();
  refusal = undefined;
  // The refused take has kept running, so it is now 12.9 seconds long and is saved as 00:13.
  await wait(300);
  press('recorder-stop');
  expect(showToast).toHaveBeenLastCalledWith({ type: 'success', message: 'Đã lưu bản ghi âm 00:13 vào buổi.' });
  expect(onActiveChange).toHaveBeenLastCalledWith(false);
});

test('playing goes on from where it was paused, and the consent stays when the recording is deleted', async () => {
  render(<Card />);
  press('recording-consent');
  press('recorder-start');
  await wait(9000);
  press('recorder-stop');
  press('player');
  await wait(7900);
  press('player');
  await wait(5000);
  // Paused at 7,900 ms, the player shows 00:07 and the five seconds after that change nothing.
  expect(screen.getByText('00:07')).toBeTruthy();
  press('player');
  await wait(1500);
  // 7,900 + 1,500 ms is past the end at 9,000, so the player is back at its start.
  expect(screen.getByText('00:00')).toBeTruthy();

  jest.mocked(askInAlert).mockResolvedValue(true);
  press('recording-delete');
  // Advancing by zero is enough for the mocked answer to arrive and the deletion to run.
  await wait(0);
  expect(screen.getByTestId('recording-consent')).toBeChecked();
});
