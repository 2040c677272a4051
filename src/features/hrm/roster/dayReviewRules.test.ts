/*
 * Follows the review of a day's drafts from the dry run to the result of the write. `draft` and
 * `answer` build the two inputs, `reviewEntries` joins them, and the joined entries feed the
 * tallies, groups, details, request items and outcomes. One test runs 2000 generated rounds and
 * compares the request with the tally; the others use small cases written by hand. `confirmLabel`
 * and `summaryMessage` are tested on bare counts.
 */
import type { RosterDraft } from '@/stores/useRosterDayStore';
import type { Roster, RosterAssignOutcome, RosterBulkItem, RosterBulkResult } from '../shifts/rostersApi';
import {
  canConfirmReview,
  confirmLabel,
  outcomesInRoster,
  reviewDetail,
  reviewEntries,
  reviewGroups,
  reviewTally,
  sentEntries,
  submitItems,
  submitOutcomes,
  summaryMessage,
} from './dayReviewRules';

const NEEDS = 'SHIFT_COMPLIANCE_WARNING_NEEDS_APPROVER';
const DAY = '2024-06-15';
const draft = (employeeId: string, template = 'A'): RosterDraft => ({
  employeeId,
  employeeName: employeeId,
  jobTitleName: 'Bếp',
  locationId: 'here',
  template: { id: template, code: template, name: template, timeLabel: '' },
});
/**
 * A plain string is the outcome. An object starts from `blocked` and its own fields win, because
 * the spread comes later: `{ violationCode: NEEDS }` is a blocked item with that code. An id that
 * is not in the map gets no item at all.
 */
const answer = (items: Record<string, string | Partial<RosterBulkItem>>): RosterBulkResult => ({
  success: 0,
  blocked: 0,
  items: Object.entries(items).map(([employeeId, item]) => ({
    employeeId,
    ...(typeof item === 'string' ? { outcome: item as RosterAssignOutcome } : { outcome: 'blocked', ...item }),
  })),
});
const nobody = new Set<string>();
const none = new Map<string, string>();

test('the request holds everybody whom the button counts, exactly once, and nobody else', () => {
  // A fixed seed gives the same rounds on every run, so a failure can be repeated. The product
  // stays below 2^53 and is therefore exact. The first draw is 7 * 48271 = 337897, and 337897 % 6
  // = 1, so round 0 has one draft.
  let seed = 7;
  const random = (below: number) => (seed = (seed * 48_271) % 2_147_483_647) % below;
  const outcomes = ['valid', 'warned', 'blocked', 'dropped', 'awaiting_approval', 'unheard of', ''];
  const enough = 'Thiếu người cho tiệc lớn';
  // Only the last text is long enough. The third has 11 characters with its spaces but 8 without
  // them, so it catches a check that forgets to trim.
  const reasonTexts = ['', 'ngắn', '  ngắn quá ', ` ${enough} `];
  let confirmed = 0;
  for (let round = 0; round < 2000; round++) {
    const drafts = Array.from({ length: random(6) }, (_, index) => draft(`e${index}`, 'AB'[random(2)]));
    // About one draft in eight gets no verdict, as if the answer had skipped that person.
    const known = drafts.filter(() => random(8) > 0);
    const verdicts = answer(
      Object.fromEntries(
        known.map(({ employeeId }) => [
          employeeId,
          {
            outcome: outcomes[random(outcomes.length)] as RosterAssignOutcome,
            violationCode: random(4) ? null : NEEDS,
          },
        ]),
      ),
    );
    const entries = reviewEntries(drafts, verdicts);
    // Takes out about a third of the warned people. Nobody else is dropped in these rounds.
    const dropped = new Set(
      entries.filter(({ kind }) => kind === 'warned' && !random(3)).map((entry) => entry.draft.employeeId),
    );
    const reasons = new Map(drafts.map(({ employeeId }) => [employeeId, reasonTexts[random(4)]!]));
    const { ok, warned } = reviewTally(entries, dropped);
    const items = submitItems(entries, dropped, reasons, DAY);
    // The set proves that enough different people are in the request, and the length below proves
    // that none of them is there twice.
    expect(new Set(items.map(({ employeeId }) => employeeId)).size).toBe(ok + warned);
    expect(items).toHaveLength(ok + warned);
    // `in` looks for the key, not its value: a warned person's item has the key even if the reason
    // is still too short, and an ok person's item must not have it at all.
    expect(items.filter((item) => 'exceptionReason' in item)).toHaveLength(warned);
    expect(items.some(({ employeeId }) => dropped.has(employeeId))).toBe(false);
    for (const { employeeId, shiftTemplateId } of items)
      expect(drafts.find((each) => each.employeeId === employeeId)!.template.id).toBe(shiftTemplateId);
    // The checks above hold for every round; those below need a review that can be confirmed.
    if (!canConfirmReview(entries, dropped, reasons)) continue;
    confirmed++;
    expect(items.length).toBeGreaterThan(0);
    // The default lets items without a reason pass. The others must hold the trimmed text, though
    // the map has it with a space on each side.
    expect(items.every(({ exceptionReason = enough }) => exceptionReason === enough)).toBe(true);
  }
  // Without this the two checks above could pass by never running.
  expect(confirmed).toBeGreaterThan(200);
});

test('a person who needs an approval must get a reason of ten characters, or be dropped, before the rest can be sent', () => {
  const entries = reviewEntries([draft('lan'), draft('minh')], answer({ lan: 'valid', minh: 'warned' }));
  const because = (reason: string) => new Map([['minh', reason]]);
  // Nine characters between two spaces: 11 in all, but 9 count. The next line has exactly ten and
  // passes.
  expect(canConfirmReview(entries, nobody, because(' 123456789 '))).toBe(false);
  expect(canConfirmReview(entries, nobody, because(' 1234567890'))).toBe(true);
  expect(canConfirmReview(entries, new Set(['minh']), none)).toBe(true);
  // `slice(1)` leaves only minh, who is dropped. Nobody is left without a reason, yet there is
  // nobody to send either, so the answer must be false.
  expect(canConfirmReview(entries.slice(1), new Set(['minh']), none)).toBe(false);
});

test('the review counts the people of each template before and after, and those who wait for approval', () => {
  const drafts = [draft('a'), draft('b', 'B'), draft('c'), draft('d'), draft('e'), draft('f', 'C')];
  const entries = reviewEntries(
    drafts,
    answer({ a: 'valid', b: 'blocked', c: 'success', d: 'warned', e: 'warned', f: 'warned' }),
  );
  // A starts at 2 and gains a and c, which makes 4; d waits and e is dropped. B keeps its group
  // though its only person is blocked, and starts at 0 because the map lacks it. C has nobody but
  // f, who is dropped, so it gets no group.
  const groups = reviewGroups(entries, new Set(['e', 'f']), new Map([['A', 2]]));
  expect(groups.map(({ template, before, after, pendingCount }) => [template.id, before, after, pendingCount])).toEqual(
    [
      ['A', 2, 4, 1],
      ['B', 0, 0, 0],
    ],
  );
});

test('the detail under each name gives the job title, the violated rules or the reason of the refusal', () => {
  const rule = { ruleName: 'Giờ tuần', actualValue: 52, thresholdLimit: 48 };
  const entries = reviewEntries(
    ['ok', 'warned', 'bare', 'blocked', 'coded', 'worded', 'gone'].map((name) => draft(name)),
    answer({
      ok: 'valid',
      warned: { outcome: 'warned', violations: [rule, { reason: 'Nghỉ quá ít' }] },
      bare: { violationCode: NEEDS },
      blocked: { violations: [{ ...rule, actualValue: 0 }] },
      coded: { violationCode: 'SHIFT_CONFLICT_OVERLAP' },
      worded: { reason: 'overlap' },
    }),
  );
  // `bare` is a blocked item, but its code turns it into a warning. `blocked` loses its actual
  // value because 0 is left out. `gone` has no verdict and therefore counts as blocked.
  expect(entries.map(reviewDetail)).toEqual([
    'Bếp',
    'Giờ tuần: thực tế 52, thiết lập 48; Nghỉ quá ít',
    'Chạm mức cảnh báo của luật',
    'Giờ tuần: thiết lập 48 · sẽ không xếp',
    'Trùng giờ với ca khác · sẽ không xếp',
    'Trùng lịch ca · sẽ không xếp',
    'Không xếp được · sẽ không xếp',
  ]);
});

describe('after the write', () => {
  const entries = reviewEntries(
    [draft('lan'), draft('minh'), draft('hoa')],
    answer({ lan: 'valid', minh: 'warned', hoa: 'valid' }),
  );
  const sent = sentEntries(entries, nobody);
  const outcomes = (result: ReturnType<typeof submitOutcomes>) => [
    result.mismatch,
    ...result.perPerson.map(({ outcome }) => outcome),
  ];

  // The first value is `mismatch`. In the first row `warned` means created, as expected for hoa.
  // In the second, minh was created where a request was expected. In the third, `valid` means that
  // nothing was written for lan, and hoa is missing from the answer.
  test.each([
    [{ lan: 'success', minh: 'awaiting_approval', hoa: 'warned' }, [false, 'created', 'pending', 'created']],
    [{ lan: 'success', minh: 'success', hoa: 'success' }, [true, 'created', 'created', 'created']],
    [{ lan: 'valid', minh: 'awaiting_approval' }, [true, 'failed', 'pending', 'failed']],
  ])('each person’s outcome according to the answer %j', (items, expected) =>
    expect(outcomes(submitOutcomes(sent, answer(items)))).toEqual(expected),
  );

  test('an unreadable answer counts as failed for everybody', () =>
    expect(outcomes(submitOutcomes(sent, null))).toEqual([true, 'failed', 'failed', 'failed']));

  test('after a lost answer, the roster shows each person’s outcome', () => {
    const shift = (state: string) => ({ id: 's', state }) as never;
    const roster: Roster = {
      rows: [
        {
          employeeId: 'lan',
          employeeName: '',
          cells: [{ date: DAY, shifts: [shift('cancelled'), shift('scheduled')] }],
        },
        { employeeId: 'minh', employeeName: '', cells: [{ date: DAY, pendingExceptions: [{ action: 'tao_ca' }] }] },
        { employeeId: 'hoa', employeeName: '', cells: [{ date: DAY, shift: shift('cancelled') }] },
      ],
    };
    // A cancelled shift does not count: lan is done because of the scheduled one beside it, while
    // hoa has nothing else and has failed. That failure is what sets `mismatch`.
    expect(outcomes(outcomesInRoster(sent, roster, DAY))).toEqual([true, 'created', 'pending', 'failed']);
  });
});

test('the confirm button and the summary leave out counts of 0', () => {
  expect([confirmLabel(2, 1), confirmLabel(0, 2), confirmLabel(0, 0)]).toEqual([
    'Xếp 2 ca · xin phê chuẩn 1 ca',
    'Xin phê chuẩn 2 ca',
    'Không còn ca để xếp',
  ]);
  // The first part that remains gets the capital letter, whichever it is, and the full stop is
  // added once at the end.
  expect(summaryMessage({ created: 3, pending: 0, blocked: 1 })).toBe('Đã xếp 3 ca · 1 người bị chặn chưa xếp.');
  expect(summaryMessage({ created: 0, pending: 2, blocked: 0 })).toBe('Đã gửi xin phê chuẩn 2 ca.');
  expect(summaryMessage({ created: 0, pending: 0, blocked: 0 })).toBe('Chưa xếp được ca nào.');
});
