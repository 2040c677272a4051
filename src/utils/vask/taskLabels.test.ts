/*
 * Checks how a task's source is worded, where the inherited property name "constructor" must fall
 * back like an unknown code, and that unknown statuses get no label.
 */
import { TASK_STATUS_LABEL, taskSourceLabel } from './taskLabels';

test.each([
  [true, 'event_set', 'Việc theo ngày'],
  [false, 'event_set', 'Thuộc bộ sự kiện'],
  [false, 'constructor', 'Tạo tự động theo lịch ca'],
])('a task with daily %s and source %s is labelled "%s"', (daily, source, label) =>
  expect(taskSourceLabel({ daily, source })).toBe(label),
);

test('a status that the app doesn’t know has no label', () => expect(TASK_STATUS_LABEL['on_hold']).toBeUndefined());
