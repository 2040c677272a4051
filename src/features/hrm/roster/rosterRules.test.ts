/*
 * Checks plain roster functions by input and result: which templates are offered first, how hours
 * are shortened, when one template may go to several people, and how waiting requests are found
 * and labelled. Nothing is rendered or mocked; small builders make objects with just the fields
 * that a case needs. The Vietnamese texts are compared word for word, so a changed wording fails
 * here too.
 */
import type { PendingException, Roster, ShiftTemplate } from '../shifts/rostersApi';
import type { Shift } from '../shifts/shiftsApi';
import { bulkAssignGate } from './bulkAssignGate';
import { pendingChangeLabel, pendingChangeOf, pendingCreateLabel, pendingCreateOf } from './pendingExceptions';
import { historyWeekStarts, quickTemplates, shortHoursLabel } from './quickTemplates';

// The 14 days end on the day before the given one, and a week is named by its Monday. For Monday
// 10 June they run from 27 May to 9 June and fill two weeks; for Tuesday 11 June they run from 28
// May to 10 June and touch three.
test.each([
  ['2024-06-10', ['2024-05-27', '2024-06-03']],
  ['2024-06-11', ['2024-05-27', '2024-06-03', '2024-06-10']],
  ['2024-06-16', ['2024-05-27', '2024-06-03', '2024-06-10']],
])('the fortnight before %s lies in these weeks', (day, mondays) => expect(historyWeekStarts(day)).toEqual(mondays));

describe('quick templates', () => {
  const DATE = '2024-06-15';
  const template = (id: string, jobTitleName = 'Phục vụ') => ({ id, code: id, jobTitleName }) as ShiftTemplate;
  const templates = ['A', 'B', 'C', 'D'].map((id) => template(id));
  /** "A12": template A on the 12th. */
  const history = (...shifts: string[]): Roster => ({
    rows: [
      {
        employeeId: 'lan',
        employeeName: 'Lan',
        cells: shifts.map((text) => {
          // Splits after the first character and at a colon: "A12:cancelled" gives "A", "12" and
          // "cancelled", while "A12" leaves the state at "completed".
          const [id = '', day, state = 'completed'] = text.split(/(?<=^.)|:/);
          const date = `2024-06-${day}T00:00:00+07:00`;
          // The whole text is the id, so "A02" in two rosters is one and the same shift. Counted
          // twice, A would wrongly beat B.
          return { date, shift: { id: text, state, shiftTemplateId: id, date } as Shift };
        }),
      },
    ],
  });
  // K has another job title and must not turn up in a result. The wanted title differs from that
  // of the other templates in case and by a trailing space, so the comparison has to ignore both.
  const pick = (histories: (Roster | undefined)[], dayCounts: Map<string, number> | null = null) =>
    quickTemplates({
      histories,
      employeeId: 'lan',
      date: DATE,
      templates: [...templates, template('K', 'Bếp')],
      dayCounts,
      jobTitle: { name: 'phục vụ ' },
    }).map(({ id }) => id);

  // With 15 June as the planned day, A15 is too late, while B01 is the earliest day that still
  // counts.
  test.each([
    ['of two used equally often, the one used last comes first', [history('A02', 'B03')], ['B', 'A']],
    ['the most used comes first', [history('A02', 'A04', 'B14')], ['A', 'B']],
    ['a shift that is in two rosters counts once', [history('A02', 'B03'), history('A02')], ['B', 'A']],
    ['only shifts in the 14 days before the planned day count', [history('A15', 'B01')], ['B']],
    ['cancelled shifts don’t count', [history('A12:cancelled', 'B11')], ['B']],
    ['a template that the location doesn’t have isn’t offered', [history('Z12', 'B11')], ['B']],
    ['a week whose roster is missing is skipped', [undefined, history('C11')], ['C']],
  ])('quick templates: %s', (_case, histories, picks) => expect(pick(histories)).toEqual(picks));

  test('too few usual templates are filled up with the busiest ones of the day and the same job title', () => {
    // K is the busiest but has the wrong job title, and A with its 0 isn't used as a filler.
    const counts = new Map([
      ['K', 9],
      ['D', 2],
      ['C', 2],
      ['A', 0],
    ]);
    expect(pick([history('D12')], counts)).toEqual(['D', 'C']);
    // C and D tie at 2. D stands first in the map, so the expected order can't come from there.
    expect(pick([], counts)).toEqual(['C', 'D']);
  });
});

// Minutes of 00 are dropped. Without a start the label is empty, and a split part without an end
// is left out.
test.each([
  [{ timeMarkers: { start: '08:00:00', end: '17:00:00' } }, '08–17'],
  [{ timeMarkers: { start: '08:30', end: '17:15' } }, '08:30–17:15'],
  [{ timeMarkers: { end: '17:15' } }, ''],
  [{ type: 'split', splitParts: [{ start: '10:00', end: '14:00' }, { start: '17:00' }] }, '10–14'],
])('the short hours of %j are “%s”', (template, label) =>
  expect(shortHoursLabel({ type: 'regular', ...template })).toBe(label),
);

describe('one template for several people', () => {
  const person = (name: string, jobTitleName?: string, locationId?: string, locationName?: string) => ({
    employeeName: name,
    jobTitleName,
    locationId,
    locationName,
  });
  // A blank job title counts as missing, and people are named by the last word of their name.
  // Titles are compared before locations: the third case has no locations at all, yet is refused
  // for its titles. An unknown location is refused even if it is unknown for everybody.
  test.each([
    [[person('Lan')], 'Tick ít nhất 2 người để gán cùng ca.'],
    [
      [person('Trần Lan', ' '), person('Lê Minh'), person('Hoa', 'Bếp')],
      'Chưa rõ chức danh của Lan và Minh nên không gán chung được.',
    ],
    [
      [person('Lan', 'Bếp'), person('Hoa', 'Thu ngân'), person('Tú', 'bếp ')],
      'Chỉ gán chung cho người cùng chức danh. Đang tick Bếp và Thu ngân.',
    ],
    [
      [person('Lan', 'Bếp', '1', 'Quán A'), person('Hoa', 'Bếp', '1', 'Quán A'), person('Tú', 'Bếp')],
      'Chỉ gán chung cho người cùng địa điểm. Đang tick Quán A và chưa rõ địa điểm.',
    ],
    [
      [person('Lan', 'Bếp'), person('Hoa', 'Bếp')],
      'Chỉ gán chung cho người cùng địa điểm. Đang tick chưa rõ địa điểm.',
    ],
  ])('one template for several people is refused, case %#', (people, reason) =>
    expect(bulkAssignGate(people)).toMatchObject({ enabled: false, reason }),
  );

  // The title is returned trimmed, in the first person's spelling.
  test('one template can be given to several people with the same job title and location', () =>
    expect(bulkAssignGate([person('Lan', ' Bếp', '1'), person('Hoa', 'BẾP ', '1')])).toEqual({
      enabled: true,
      reason: null,
      jobTitleName: 'Bếp',
      locationId: '1',
    }));
});

test('pending requests are found by day or shift, and their labels name the template and the sender', () => {
  const create: PendingException = {
    action: 'tao_ca',
    date: '2024-06-15T00:00:00Z',
    templateCode: '',
    templateName: 'Ca sáng',
    requestedByEmployeeId: 'minh',
    requestedByName: 'Minh',
  };
  const change: PendingException = { action: 'thay_the_ca', targetShiftId: 's1' };
  const cell = { pendingExceptions: [change, create] };
  expect(pendingCreateOf(cell, '2024-06-15')).toBe(create);
  expect(pendingCreateOf(cell, '2024-06-16')).toBeNull();
  // A change is found by its shift id alone: nothing in the cell is dated the 16th.
  expect(pendingChangeOf(cell, '2024-06-16', 's1')).toBe(change);
  expect(pendingChangeOf(cell, '2024-06-16', 's2')).toBeNull();
  // The sender is named only to somebody else, and not while it is unknown who is looking.
  expect(['me', 'minh', undefined].map((me) => pendingCreateLabel(create, me))).toEqual([
    'Chờ phê chuẩn · Ca sáng · Minh gửi',
    'Chờ phê chuẩn · Ca sáng',
    'Chờ phê chuẩn · Ca sáng',
  ]);
  expect([change, create].map(pendingChangeLabel)).toEqual(['Chờ phê chuẩn đổi ca', 'Chờ phê chuẩn đổi sang Ca sáng']);
});
