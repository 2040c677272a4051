/*
 * Tests the order, the counts and the fallback filter of the approval queue, using five fixed
 * tasks and a fixed time so that no result depends on the clock.
 */
import type { VaskApprovalQueueItem } from '@/utils/vask/taskRecords';
import { vaskTask } from '../../../../test/vaskTask';
import { approvalQueueCounts, effectiveApprovalFilter, filterApprovalQueue, sortApprovalQueue } from './queueRules';

const NOW = Date.parse('2026-06-15T10:00:00+07:00');
const at = (clock: string) => `2026-06-15T${clock}:00+07:00`;
/**
 * "late" is due one minute before `NOW`. "odd" has a deadline that can't be parsed: it sorts like
 * a task without one, but its flag still makes it overdue. "later, too" shares its deadline with
 * "later", which shows that ties keep their order, and is flagged only for late completion.
 */
const queue: VaskApprovalQueueItem[] = [
  vaskTask({ id: 'no deadline', important: true }),
  vaskTask({ id: 'later', approvalDueAt: at('12:00') }),
  vaskTask({ id: 'late', approvalDueAt: at('09:59') }),
  vaskTask({ id: 'later, too', approvalDueAt: at('12:00'), overdue: true, overdueKind: 'completion' }),
  vaskTask({ id: 'odd', approvalDueAt: 'mai', overdue: true, overdueKind: 'approval' }),
];
const ids = (tasks: VaskApprovalQueueItem[]) => tasks.map(({ id }) => id);

test('the queue is sorted by acceptance deadline, and otherwise keeps the service’s order', () =>
  expect(ids(sortApprovalQueue(queue))).toEqual(['late', 'later', 'later, too', 'no deadline', 'odd']));

test('only a late acceptance counts as overdue, not a task that was done late', () => {
  expect(approvalQueueCounts(queue, NOW)).toEqual({ all: 5, overdue: 2, important: 1 });
  expect(ids(filterApprovalQueue(queue, 'overdue', NOW))).toEqual(['late', 'odd']);
});

test('a filter without matches shows all tasks, until something matches again', () => {
  expect(effectiveApprovalFilter('overdue', { all: 5, overdue: 0, important: 1 })).toBe('all');
  expect(effectiveApprovalFilter('overdue', { all: 5, overdue: 1, important: 1 })).toBe('overdue');
});
