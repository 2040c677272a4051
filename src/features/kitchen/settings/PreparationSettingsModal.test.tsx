/*
 * Renders the settings dialog against the real settings store and presses its controls by their
 * visible or accessible names. The tests check what the form shows, what reaches the store and
 * when, and what the mocked speech service receives.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { GoogleTTS } from '@/services/speech/GoogleTTS';
import { DEFAULT_PROCESS_ASSISTANT_SETTINGS as defaults } from '@/stores/processAssistantSettings';
import { useProcessAssistantSettingsStore } from '@/stores/useProcessAssistantSettingsStore';
import { PreparationSettingsModal } from './PreparationSettingsModal';

// Keeps the tests off the real speech service and records the settings it is given.
jest.mock('@/services/speech/GoogleTTS', () => ({ GoogleTTS: { updateSettings: jest.fn() } }));

const onClose = jest.fn();
/**
 * Reads the store anew at each call, so a check after saving sees the new values.
 */
const state = useProcessAssistantSettingsStore.getState;
const toggle = (name: string) => fireEvent.press(screen.getByRole('switch', { name }));
/**
 * Also false if no switch has that name.
 */
const isOn = (name: string) => !!screen.queryByRole('switch', { name, checked: true });
/**
 * Saving is asynchronous, and the dialog closes after it; the async act lets both finish before
 * the checks.
 */
const save = () => act(async () => fireEvent.press(screen.getByText('Lưu')));
const open = (isKitchenEnabled = false) =>
  render(<PreparationSettingsModal visible onClose={onClose} isKitchenEnabled={isKitchenEnabled} />);

// The store outlives each test, so it goes back to the defaults first.
beforeEach(async () => {
  jest.clearAllMocks();
  await state().update(defaults);
});

// The first two switches are stored as on but must look off. Pressing them and then saving must
// not write that look into the store.
test('locked switches look turned off, ignore taps and keep their stored values', async () => {
  await state().update({ autoRemindEnabled: true, autoTransferEnabled: true, groupBy: '2' });
  open(true);
  for (const name of ['Nhắc món tự động', 'Tự động chuyển món', 'Hoàn tất nhanh']) {
    expect(isOn(name)).toBe(false);
    toggle(name);
  }
  await save();
  expect(state()).toMatchObject({
    autoRemindEnabled: true,
    autoTransferEnabled: true,
    quickCompleteEnabled: false,
    groupBy: '2',
  });
  expect(onClose).toHaveBeenCalledTimes(1);
});

test('settings are stored only by "Lưu"; voice and speed then apply to the next announcement', async () => {
  open();
  toggle('Tự động chuyển món');
  expect(isOn('Tự động chuyển món')).toBe(true);
  toggle('Hoàn tất nhanh');
  // Turning on quick completion has turned off automatic transfer in the form, before anything is
  // saved.
  expect(isOn('Tự động chuyển món')).toBe(false);
  fireEvent.press(screen.getByText('Nam 1'));
  fireEvent.press(screen.getByText('Nhanh'));
  expect(state()).toMatchObject(defaults);
  await save();
  expect(state()).toMatchObject({ quickCompleteEnabled: true, ttsVoice: 'vi-VN-Standard-B', ttsSpeed: '1' });
  // The store keeps the speed as the text "1", while the speech service gets the number 1.
  expect(GoogleTTS.updateSettings).toHaveBeenCalledWith({ voice: 'vi-VN-Standard-B', speed: 1 });
});

test('settings that are loaded late fill the form', async () => {
  open();
  // The area mode is needed as well: the main kitchen's field is drawn only while that mode is on.
  await act(() => state().update({ kitchenAreaModeEnabled: true, autoTransferThresholdMainKitchen: 12 }));
  expect(screen.getByDisplayValue('12')).toBeTruthy();
});
