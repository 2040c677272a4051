/*
 * Saves typed texts through the form conversion and compares the stored numbers and switches that
 * come out.
 */
import { DEFAULT_PROCESS_ASSISTANT_SETTINGS as defaults } from '@/stores/processAssistantSettings';
import { fromKitchenSettingsForm, toKitchenSettingsForm } from './kitchenSettingsForm';

const form = toKitchenSettingsForm(defaults);

// Zero and an empty text give the defaults, whereas -4 is a real number and is raised to each
// minimum. 99 is cut to 15, 15 and 10, but stays 99 for the minutes, which have no upper limit.
test.each([
  // typed, whole kitchen, main, sub, minutes
  ['0', 10, 10, 10, 2],
  ['', 10, 10, 10, 2],
  ['-4', 1, 1, 1, 2],
  ['99', 15, 15, 10, 99],
  [' 7 món', 7, 7, 7, 7],
])('"%s" is saved within the limits', (typed, threshold, main, sub, minutes) => {
  const saved = fromKitchenSettingsForm({
    ...form,
    autoTransferThreshold: typed,
    autoTransferThresholdMainKitchen: typed,
    autoTransferThresholdSubKitchen: typed,
    autoRemindIntervalMinutes: typed,
  });
  expect(saved).toMatchObject({
    autoTransferThreshold: threshold,
    autoTransferThresholdMainKitchen: main,
    autoTransferThresholdSubKitchen: sub,
    autoRemindIntervalMinutes: minutes,
  });
});

test('saving keeps the queue’s grouping, and quick completion turns off automatic transfer', () => {
  // Both switches are on here, a conflict that the conversion to the form settles in favour of
  // quick completion.
  const stored = { ...defaults, quickCompleteEnabled: true, autoTransferEnabled: true };
  const saved = fromKitchenSettingsForm(toKitchenSettingsForm(stored));
  expect(saved).not.toHaveProperty('groupBy');
  expect(saved).toMatchObject({ quickCompleteEnabled: true, autoTransferEnabled: false });
});
