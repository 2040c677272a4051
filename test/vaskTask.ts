/*
 * Builds complete records for tests, which pass only the fields that matter to them. Those are
 * spread last and replace whole values: a given `location` or `outcome` must be complete, since it
 * isn't merged with the default.
 */
import type { VaskChecklistItem, VaskPersonRef, VaskTask } from '@/utils/vask/taskRecords';

/**
 * One object shared by the records below, so a test must not change it in place.
 */
const lan: VaskPersonRef = { id: 'emp-lan', fullName: 'Nguyễn Thị Lan', jobTitle: 'Nhân viên bếp' };

/** A store task in progress, due at 17:00 on 15 June 2026. */
export const vaskTask = (changed: Partial<VaskTask> = {}): VaskTask => ({
  id: 'task-1',
  name: 'Vệ sinh bếp nướng',
  status: 'in_progress',
  source: 'auto_schedule',
  daily: false,
  closingMethod: 'approval',
  assignmentMode: 'named',
  important: false,
  assignee: lan,
  eligibleJobTitles: ['Nhân viên bếp'],
  location: { id: 'store-1', name: 'Velm Trần Hưng Đạo' },
  operatingDate: '2026-06-15',
  dueAt: '2026-06-15T17:00:00+07:00',
  createdAt: '2026-06-15T08:00:00+07:00',
  overdue: false,
  checklist: [],
  ...changed,
});

/**
 * Ticked by default, by the task's own assignee and two hours before `vaskTask` is due; it asks
 * for a photo but holds no evidence.
 */
export const vaskItem = (changed: Partial<VaskChecklistItem> = {}): VaskChecklistItem => ({
  id: 'item-1',
  name: 'Mặt bếp sạch dầu mỡ',
  order: 1,
  type: 'checkbox',
  requiredEvidenceTypes: ['photo'],
  outcome: { passed: true, recordedBy: lan, actedAt: '2026-06-15T15:00:00+07:00', locked: false },
  evidences: [],
  ...changed,
});
