/*
 * Checks the rules for new tasks from the outside: form values go through the same chain of
 * adjusting, validating and converting that a form uses, and the tests compare the messages or the
 * request that comes out. The small builders at the top make a valid but untidy task, and each
 * case changes only the fields it is about. Messages are compared word for word and in order, so
 * rewording or reordering rules in the schema shows up here.
 */
import type { VaskWorkTemplate } from '@/utils/vask/operationRecords';
import { formBlockers, summarizeBlockers } from './formBlockers';
import {
  adhocTaskOf,
  adhocTaskSchema,
  adhocToTest,
  type AdhocValues,
  type ChecklistItemValues,
  EMPTY_RUN,
  emptyAdhocChecklistItem,
  emptyAdhocTask,
  runOf,
  runToTest,
  runWorkTemplateSchema,
  templateJobTitles,
} from './newTaskRules';

/**
 * Each date carries a misleading other half: the day has the time 23:59, and the time has a day in
 * 2031. Only taking the date from one and the time from the other gives 14:30 on 5 March 2025
 * (month 2 is March).
 */
const day = new Date(2025, 2, 5, 23, 59);
const time = new Date(2031, 0, 1, 14, 30);
/**
 * Untidy on purpose: the padded name and unit must be trimmed, "2." must be read as 2, and the
 * empty minimum must be left out.
 */
const item = (changed: Partial<ChecklistItemValues> = {}): ChecklistItemValues => ({
  ...emptyAdhocChecklistItem(),
  name: ' Vòi nước ',
  requiredEvidenceTypes: ['photo', 'checkbox'],
  acceptableRange: { min: '', max: '2.', unit: ' °C ' },
  ...changed,
});
/**
 * The changes replace whole fields, so a case that passes `checklist` has to give the full list.
 */
const task = (changed: Partial<AdhocValues> = {}): AdhocValues => ({
  ...emptyAdhocTask(),
  name: ' Sửa vòi ',
  checklist: [item()],
  dueDate: day,
  dueTime: time,
  eligibleJobTitleId: 'bep',
  ...changed,
});
const blockersOf = (values: AdhocValues) => formBlockers(adhocTaskSchema.safeParse(adhocToTest(values)));
const MINUTES = 'Có đầu việc nghiệm thu — cần khai hạn nghiệm thu';

test('an empty form lists everything that is missing, including rules about several fields', () => {
  const blockers = blockersOf(emptyAdhocTask());
  expect(blockers).toEqual([
    'Cần tên việc',
    'Đầu việc 1: Cần tên đầu việc',
    'Đầu việc 1: Chọn ít nhất một loại bằng chứng',
    'Đầu việc 1: Đầu việc tự đóng cần khai điều kiện đạt (Từ hoặc Đến)',
    'Chọn ngày hoàn thành',
    'Chọn giờ hoàn thành',
    'Chọn người chịu trách nhiệm, hoặc chọn chức danh cho diện chưa ai nhận',
  ]);
  // Seven messages with room for three: the first three are shown and the other four are only
  // counted. Exactly three, as in the next check, get no such ending.
  expect(summarizeBlockers(blockers)).toBe(`${blockers.slice(0, 3).join(' · ')} · và 4 phần nữa`);
  expect(summarizeBlockers(blockers.slice(0, 3))).toBe(blockers.slice(0, 3).join(' · '));
  expect(formBlockers(runWorkTemplateSchema.safeParse(EMPTY_RUN))).toEqual([
    'Chọn công việc mẫu',
    'Chọn ngày hoàn thành',
    'Chọn giờ hoàn thành',
  ]);
});

/**
 * `as const` keeps the type at the literal 'approval'; a plain string would not fit the closing
 * method of an item.
 */
const approval = { closingMethod: 'approval' } as const;
// Each row has a title, the values and the complete list of messages. Several rows come in pairs:
// the same bad input counts where its field applies and is ignored where it doesn't, such as a
// wrong range on an item that is closed by approval.
test.each<[string, AdhocValues, string[]]>([
  ['only “Đến” filled in, as “2.”', task(), []],
  [
    'a range that isn’t a number',
    task({ checklist: [item({ acceptableRange: { min: '2,5', max: '' } })] }),
    ['Đầu việc 1: Nhập một số, phần lẻ sau dấu chấm'],
  ],
  [
    'a hidden range that isn’t a number',
    task({
      checklist: [item({ ...approval, acceptableRange: { min: '2,5', max: '' } })],
    }),
    [],
  ],
  [
    'a unit that is too long',
    task({ checklist: [item({ acceptableRange: { min: '1', max: '', unit: 'x'.repeat(21) } })] }),
    ['Đầu việc 1: Tối đa 20 ký tự'],
  ],
  [
    '0 minutes for the approval',
    task({ checklist: [item(approval)], approvalDueAtMinutes: 0 }),
    ['Số phút phải lớn hơn 0', MINUTES],
  ],
  ['0 minutes for an approval that it doesn’t need', task({ approvalDueAtMinutes: 0 }), []],
  ['no minutes for the approval', task({ checklist: [item(approval)], approvalDueAtMinutes: undefined }), [MINUTES]],
  [
    'an important item that closes by itself',
    task({ checklist: [item(), item({ important: true })] }),
    ['Đầu việc 2: Đầu việc quan trọng bắt buộc đóng theo nghiệm thu'],
  ],
])('the errors of a hand-written task with %s', (_case, values, expected) =>
  expect(blockersOf(values)).toEqual(expected),
);

test('a picked deadline is sent in Vietnamese time, and fields that don’t apply are left out', () => {
  const sent = (values: AdhocValues) => adhocTaskOf(adhocTaskSchema.parse(adhocToTest(values)), 'store');
  expect(sent(task())).toEqual({
    name: 'Sửa vòi',
    locationId: 'store',
    dueAt: '2025-03-05T14:30:00+07:00',
    eligibleJobTitles: ['bep'],
    checklist: [
      {
        name: 'Vòi nước',
        closingMethod: 'auto',
        requiredEvidenceTypes: ['photo', 'checkbox'],
        acceptableRange: { max: 2, unit: '°C' },
        important: false,
      },
    ],
  });
  // The task still has the job title 'bep', but a named assignee makes it irrelevant, so it must
  // not be sent. The 120 minutes are the default of an empty task.
  expect(sent(task({ assigneeId: 'lan', checklist: [item(approval)] }))).toMatchObject({
    assigneeId: 'lan',
    eligibleJobTitles: undefined,
    approvalDueMinutes: 120,
  });
});

test('for a template that closes by itself, no acceptance minutes are sent', () => {
  const values = { ...EMPTY_RUN, dueDate: day, dueTime: time };
  // No template is chosen in the values, so parsing succeeds only because `runToTest` takes the id
  // from the template it is given.
  const sent = (template: Partial<VaskWorkTemplate>) =>
    runOf(runWorkTemplateSchema.parse(runToTest(values, { id: 'w', name: '', ...template })), 's').approvalDueMinutes;
  // A template that doesn't state its closing method keeps the minutes; only one known to close by
  // itself drops them.
  expect([sent({ closingMethod: 'auto' }), sent({}), sent({ closingMethod: 'approval' })]).toEqual([
    undefined,
    120,
    120,
  ]);
});

test('job titles are shown by name', () => {
  const id = '0a1b2c3d-0000-4000-8000-00000000000F';
  const titles = (more: object) => templateJobTitles({ id: 'w', name: '', ...more });
  // Entries that look like ids are dropped from the plain list, as they mean nothing to a reader.
  expect(titles({ eligibleJobTitles: [id, 'Bếp', id] })).toBe('Bếp');
  // When names are given they are used instead of the plain list and shown as they are, even one
  // that looks like an id.
  expect(titles({ eligibleJobTitles: ['Bếp'], eligibleJobTitleNames: [id, 'Thu ngân'] })).toBe(`${id}, Thu ngân`);
  expect(templateJobTitles(undefined)).toBe('');
});
