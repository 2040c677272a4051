/*
 * Tests the rules behind a day's roster: which drafts count, where the day's figures come from,
 * when a roster spans several locations, how a week is labelled, and how units are grouped. The
 * builders make minimal shifts and rows for one fixed day, and splitRosterDay divides those rows
 * into scheduled and unscheduled before the draft and figure rules see them.
 */
import type { RosterDraft } from '@/stores/useRosterDayStore';
import type { OrgUnit } from '../employees/employeesApi';
import { splitRosterDay } from '../shifts/rosterCells';
import type { Roster, RosterRow } from '../shifts/rostersApi';
import type { Shift } from '../shifts/shiftsApi';
import { groupByOrgUnit, orgUnitItems, orgUnitLookups } from './orgUnitGroups';
import { effectiveDrafts, pendingCreations, rosterFigures, spansLocations, weekLabel } from './rosterDayRules';

const DAY = '2025-01-06';
/**
 * The id comes from the state and an overridden location, so two plain shifts in the same state
 * share an id unless `more` sets one.
 */
const shift = (state = 'scheduled', more: Partial<Shift> = {}) =>
  ({ id: `${state}${more.locationId ?? ''}`, state, locationId: 'here', ...more }) as Shift;
const row = (employeeId: string, shifts: Shift[] = [], more: Partial<RosterRow> = {}): RosterRow => ({
  employeeId,
  employeeName: employeeId,
  locationId: 'here',
  cells: [{ date: `${DAY}T00:00:00+07:00`, shifts }],
  ...more,
});

test('a draft counts only while the person can be planned and has neither a shift nor a pending request', () => {
  const asked = row('asked');
  asked.cells[0]!.pendingExceptions = [{ action: 'tao_ca', date: DAY }];
  const rows = [row('free'), row('busy', [shift()]), row('freed', [shift('cancelled')]), asked, row('exempt')];
  const { unscheduled } = splitRosterDay(rows, DAY);
  // 'gone' gets a draft but has no row that day, so it has to drop out although it is schedulable.
  // 'exempt' is the reverse: it has a free row but isn't in the schedulable set.
  const drafts = Object.fromEntries(
    [...rows, row('gone')].map(({ employeeId }) => [employeeId, { employeeId } as RosterDraft]),
  );
  const schedulable = new Set(['free', 'busy', 'freed', 'asked', 'gone']);
  const counting = (who: ReadonlySet<string> | null) =>
    effectiveDrafts(drafts, unscheduled, pendingCreations(unscheduled, DAY), who).map(({ employeeId }) => employeeId);
  expect(counting(schedulable)).toEqual(['free', 'freed']);
  // Null instead of a set lets no draft count, so nothing can be sent on the strength of an
  // unknown list.
  expect(counting(null)).toEqual([]);
  expect(effectiveDrafts(undefined, unscheduled, new Map(), schedulable)).toEqual([]);
});

test('the figures of a day are the service’s own, even if 0, else counted in the roster', () => {
  const warned = shift('scheduled', { flags: { late_check_in: true } });
  const roster: Roster = {
    rows: [row('a', [shift(), warned]), row('b', [shift('cancelled')]), row('c', [shift('needs_review')])],
  };
  const figures = (summary?: Roster['summary']) => {
    const { people, working, emptySlots, warnings } = rosterFigures(
      { ...roster, summary },
      splitRosterDay(roster.rows, DAY),
    );
    return [people, working, emptySlots, warnings];
  };
  // Row a has two live shifts and c has one, which makes 3 working. The cancelled shift leaves b
  // as the one empty slot, and only the late check-in gives a warning.
  expect(figures()).toEqual([3, 3, 1, 1]);
  // `assigned: 0` wins over `scheduled: 5`, because ?? passes over null and undefined but not 0.
  expect(figures({ assigned: 0, scheduled: 5, emptySlots: 0 })).toEqual([3, 0, 0, 1]);
  expect(figures({ scheduled: 5 })).toEqual([3, 5, 1, 1]);
});

test('a cancelled shift at another location doesn’t make the roster span two', () => {
  const there = { locationId: 'there' };
  // The row itself is at 'here'. The cancelled shift is ignored, which leaves one location; the
  // scheduled one adds 'there' as a second.
  expect(spansLocations([row('a', [shift('cancelled', there)])])).toBe(false);
  expect(spansLocations([row('a', [shift('scheduled', there)])])).toBe(true);
});

// The second week crosses the year: 30 December plus six days is 05/01/2025, and the Monday shows
// only its day number.
test('the label of a week gives its Monday and its Sunday', () =>
  expect(['2025-01-06', '2024-12-30'].map(weekLabel)).toEqual(['Tuần 6 – 12/01/2025', 'Tuần 30 – 05/01/2025']));

describe('organisational units', () => {
  const unit = (id: string, name: string, parentId: string | null, level: number): OrgUnit => ({
    id,
    name,
    code: id,
    parentId,
    level,
  });
  // The parents 'chain' and 'b' aren't in the list, so the climb stops below them: 'a' and 'b1'
  // count as top units. 'x' and 'y' name each other as parent.
  const units = [
    unit('a', 'Quán A', 'chain', 2),
    unit('a1', 'Bếp', 'a', 3),
    unit('b1', 'Bếp', 'b', 3),
    unit('x', 'Vòng', 'y', 3),
    unit('y', 'Tròn', 'x', 3),
    unit('blank', '', null, 2),
  ];
  const lookups = orgUnitLookups(units);

  test('groups follow the order of the units, and units with the same name are told apart by their top unit', () => {
    // '?' is unknown and 'blank' has an empty name, so both land in the last group. Both kitchens
    // share a name, but only a1 has a known top unit to add.
    const groups = groupByOrgUnit(['b1', '?', 'a1', 'a', 'blank', 'b1'], (id) => id, lookups);
    expect(groups.map(({ name, items }) => [name, items.length])).toEqual([
      ['Quán A', 1],
      ['Bếp · Quán A', 1],
      ['Bếp', 2],
      ['Chưa rõ bộ phận', 2],
    ]);
  });

  // From x the climb reaches y and stops there, as x was already seen, so x shows 'Tròn'. Levels
  // are relative to the lowest in the list: 2 becomes 0 and 3 becomes 1.
  test('units that are each other’s parents don’t cause an endless search for the top unit', () =>
    expect(orgUnitItems(units, lookups).map(({ subtitle, level }) => [subtitle, level])).toEqual([
      ['a', 0],
      ['Quán A · a1', 1],
      ['b1', 1],
      ['Tròn · x', 1],
      ['Vòng · y', 1],
      ['blank', 0],
    ]));
});
