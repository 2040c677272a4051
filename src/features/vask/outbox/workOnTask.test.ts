/*
 * Checks how work queued on the phone is laid over a task from the service. Each case builds a
 * task and queue items, runs them through `withQueuedWrites` or `stillWaiting`, and compares the
 * checklist or the remaining queue. No network or storage is involved.
 */
import { vaskItem, vaskTask } from '../../../../test/vaskTask';
import type { VaskChecklistItem } from '@/utils/vask/taskRecords';
import type { VaskOutboxItem } from './taskWork';
import { stillWaiting, withQueuedWrites } from './workOnTask';

const me = { id: '7', fullName: 'Lan' };
/**
 * The half second matters below: times are compared in whole seconds.
 */
const queued = { id: 'q1', taskId: 'task-1', actedAt: '2026-06-15T10:00:00.500Z', enqueuedAt: '', attempts: 0 };
const measured = (measuredValue: number): VaskOutboxItem => ({
  ...queued,
  operation: 'record_result',
  payload: { checklistItemId: 'item-1', measuredValue },
});
const photo: VaskOutboxItem = {
  ...queued,
  operation: 'submit_evidence',
  payload: {
    checklistItemId: 'item-1',
    type: 'photo',
    file: { uri: 'file:///1.jpg', name: '1.jpg', mimeType: 'image/jpeg' },
  },
};

const fridge = { type: 'measurement', acceptableRange: { max: 4, unit: '°C' }, outcome: null } as const;
// The limit itself passes: with a maximum of 4, 4 passes and 12 fails. Without a range, the
// earlier outcome's `passed` is kept, or true if there is none.
test.each<[string, Partial<VaskChecklistItem>, number, boolean]>([
  ['a warm fridge fails', fridge, 12, false],
  ['a cold fridge passes', fridge, 4, true],
  ['a value without a range passes', { ...fridge, acceptableRange: null }, 12, true],
  [
    'a value without a range keeps the service’s last judgement',
    { ...fridge, acceptableRange: null, outcome: { ...vaskItem().outcome!, passed: false } },
    12,
    false,
  ],
])('measured without a network, %s', (_case, item, value, passed) => {
  const task = vaskTask({ checklist: [vaskItem(item), vaskItem({ id: 'item-2' })] });
  const shown = withQueuedWrites(task, [measured(value)], me).checklist;
  expect(shown[0]!.outcome).toMatchObject({ passed, measuredValue: value, recordedBy: me });
  // `toBe` demands the same object: work on item-1 must not copy item-2.
  expect(shown[1]).toBe(task.checklist[1]);
});

test('a photo that has arrived, but whose answer was lost, isn’t shown twice', () => {
  // 17:00:00+07:00 is 10:00:00Z, the same second as the queued 10:00:00.500Z, so type, address and
  // time match.
  const arrived = { id: 'e1', checklistItemId: 'item-1', type: 'photo', submittedBy: me, url: 'https://1' };
  const task = vaskTask({
    checklist: [vaskItem({ evidences: [{ ...arrived, actedAt: '2026-06-15T17:00:00+07:00' }] })],
  });
  expect(stillWaiting(task, [{ ...photo, isOut: true }])).toEqual([]);
  // With no attempts and no `isOut`, the photo has never left the phone, so the match is ignored.
  expect(stillWaiting(task, [photo])).toEqual([photo]);
  expect(withQueuedWrites(task, [photo], me).checklist[0]!.evidences[1]).toMatchObject({
    id: 'q1',
    url: 'file:///1.jpg',
    sendStatus: 'pending_sync',
  });
});
