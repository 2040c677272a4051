/*
 * Checks the template picker's logic: grouping and searching by job title, the summary that
 * decides on the filter, and the text of a template's hours. Most cases share one small list of
 * templates, which covers each way a job title can be given: id and name, only one of them, or
 * neither. `grouped` shortens the groups to key, label and codes, so that a case can be read as a
 * table.
 */
import {
  groupTemplates,
  matchesJobTitle,
  summarizeTemplatePicker,
  templateTimeLabel,
  type JobTitleRef,
} from './shiftTemplateGroups';
import type { ShiftTemplate } from './rostersApi';

/**
 * Without `more` the template has no job title. `more` is spread last, so it can replace any
 * default, even the code.
 */
const template = (code: string, more: Partial<ShiftTemplate> = {}): ShiftTemplate => ({
  id: code,
  code,
  name: `Ca ${code}`,
  type: 'regular',
  ...more,
});
const waiter = { jobTitleId: 'w', jobTitleName: 'Phục vụ' };
const cook = { jobTitleId: 'c', jobTitleName: 'Đầu bếp' };

/**
 * Not in the order of codes, so that sorting shows: B2 stands before B1. X1 has a job title id but
 * no name, Q1 a name but no id, and T3 neither.
 */
const templates = [
  template('T3'),
  template('B2', cook),
  template('P1', { ...waiter, name: 'Ca sáng Đà Lạt' }),
  template('B1', cook),
  template('X1', { jobTitleId: 'x' }),
  template('Q1', { jobTitleName: 'Bảo vệ' }),
];

type Options = Partial<Parameters<typeof groupTemplates>[0]>;
/**
 * `options` come last, so a case can also bring its own templates. The codes are joined to one
 * string, 'B1,B2', which shows the order within a group as well.
 */
const grouped = (options: Options = {}) =>
  groupTemplates({ templates, preferred: [], mode: 'all', ...options }).map(({ key, label, items }) => [
    key,
    label,
    items.map(({ code }) => code).join(),
  ]);

/**
 * Named titles are sorted by name; then come titles without a name, and last the templates without
 * any title. Q1 has no title id, so its key is made from the name.
 */
const rest = [
  ['name:Bảo vệ', 'Bảo vệ', 'Q1'],
  ['c', 'Đầu bếp', 'B1,B2'],
  ['w', 'Phục vụ', 'P1'],
  ['__unnamed__', 'Chức danh khác', 'X1'],
  ['__untitled__', 'Chưa gắn chức danh', 'T3'],
];

// In the case with three names, the blank one is dropped and 'phục vụ' repeats 'PHỤC VỤ ', so one
// job title is left and the label speaks of a single employee. The key keeps the name as given,
// with its trailing space. An id that no template has still counts as a filter, because the
// templates have ids to compare; its empty group is left out. In the last case only a name is
// given and no template has one, so nothing can be compared and a flat list results.
test.each<[string, Options, unknown[]]>([
  ['one for each job title', {}, rest],
  ['a search without accents finds a name', { query: ' sang da lat ' }, [['w', 'Phục vụ', 'P1']]],
  ['a search finds a code', { query: 'b1' }, [['c', 'Đầu bếp', 'B1']]],
  [
    'a search works even if a template has no code',
    { query: 'b1', templates: [{ ...template(''), code: undefined as never }, ...templates] },
    [['c', 'Đầu bếp', 'B1']],
  ],
  [
    'the employee’s job title comes first',
    { preferred: [{ name: 'PHỤC VỤ ' }, { name: ' ' }, { name: 'phục vụ' }] },
    [['__pref__PHỤC VỤ ', 'Phục vụ · chức danh của nhân viên', 'P1'], ...rest.filter(([key]) => key !== 'w')],
  ],
  [
    'the job titles of two employees come first, in their order',
    { preferred: [{ id: 'c' }, { id: 'w' }] },
    [
      ['__pref__c', 'Đầu bếp · chức danh của người được chọn', 'B1,B2'],
      ['__pref__w', 'Phục vụ · chức danh của người được chọn', 'P1'],
      ...rest.filter(([key]) => key !== 'w' && key !== 'c'),
    ],
  ],
  [
    'the filter by job title keeps templates without a job title',
    { mode: 'same', preferred: [{ id: 'c' }] },
    [
      ['__own__', null, 'B1,B2'],
      ['__untitled__', 'Chưa gắn chức danh', 'T3'],
    ],
  ],
  [
    'the filter leaves only templates without a job title if the employee’s has none',
    { mode: 'same', preferred: [{ id: 'none' }] },
    [['__untitled__', 'Chưa gắn chức danh', 'T3']],
  ],
  [
    'only the employee’s job title if others aren’t allowed',
    { onlyPreferred: true, preferred: [{ id: 'c' }] },
    [['__own__', null, 'B1,B2']],
  ],
  [
    'none if others aren’t allowed and two job titles are given',
    { onlyPreferred: true, preferred: [{ id: 'c' }, { id: 'w' }] },
    [],
  ],
  [
    'a single one if no job title has a name',
    { templates: [template('B', { jobTitleId: 'x' }), template('A')], preferred: [{ name: 'Phục vụ' }], mode: 'same' },
    [['__flat__', null, 'A,B']],
  ],
])('template groups: %s', (_, options, expected) => expect(grouped(options)).toEqual(expected));

// Two ids settle the matter: 'w2' and 'w' differ, so the equal names aren't looked at. Without an
// id in the reference the names decide, whatever their case.
test('a template whose job title has another id isn’t matched by the title’s name', () => {
  const other = template('P2', { jobTitleId: 'w2', jobTitleName: 'Phục vụ' });
  expect(matchesJobTitle(other, { id: 'w', name: 'Phục vụ' })).toBe(false);
  expect(matchesJobTitle(other, { name: 'phục vụ' })).toBe(true);
});

// `allCount` is 6 in each case, as it counts the whole list. For ' Kho ' no template matches, so
// the label is the trimmed name from the reference, and the count of 0 makes 'all' the default.
test.each<[string, JobTitleRef[], object]>([
  [
    'filters by the employee’s job title',
    [{ id: 'c' }],
    { filterable: true, ownLabel: 'Đầu bếp', ownCount: 2, defaultMode: 'same' },
  ],
  [
    'offers the filter but shows all templates if the job title has none',
    [{ name: ' Kho ' }],
    { filterable: true, ownLabel: 'Kho', ownCount: 0, defaultMode: 'all' },
  ],
  [
    'offers no filter for two job titles',
    [{ id: 'c' }, { id: 'w' }],
    { filterable: false, ownLabel: null, ownCount: 0, defaultMode: 'all' },
  ],
])('the template picker %s', (_, refs, expected) =>
  expect(summarizeTemplatePicker(templates, refs)).toEqual({ allCount: 6, ...expected }),
);

/**
 * One bare clock time and one full timestamp, as both forms must give "HH:mm".
 */
const day = { start: '08:00:00', end: '2024-05-01T17:00:00+07:00' };
// A split template falls back to `timeMarkers` only if its list of parts is empty. Two parts
// without a start still count as parts, so the text is empty, without the hours of `day` or the
// note.
test.each<[string, Partial<ShiftTemplate>, string]>([
  ['from start to end', { timeMarkers: day }, '08:00 – 17:00'],
  ['a note if the start is missing', { timeMarkers: { end: '17:00' } }, 'Giờ đang cập nhật'],
  [
    'those of the whole shift if a split shift has no parts',
    { type: 'split', splitParts: [], timeMarkers: day },
    '08:00 – 17:00',
  ],
  [
    'those of each part of a split shift',
    { type: 'split', splitParts: [{ start: '10:00', end: '14:00' }, { start: '17:00' }] },
    '10:00 – 14:00 · 17:00',
  ],
  ['nothing if no part of a split shift has a start', { type: 'split', splitParts: [{}, {}], timeMarkers: day }, ''],
])('the hours of a template: %s', (_, more, expected) => expect(templateTimeLabel(template('A', more))).toBe(expected));
