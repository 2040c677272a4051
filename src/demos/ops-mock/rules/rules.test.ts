/*
 * Checks the rules by applying them to a seeded scenario on 31 December 2026 and comparing the
 * data they return. Rules hand back new data, so a test chains actions by passing the result of
 * one call to the next, or uses `change` to set up a state directly. The first block plays random
 * actions on frozen data and checks what must hold in whatever order they come; the others expect
 * exact ids, texts and times. Those values depend on the seed, so a change to the scenario can
 * break many tests at once.
 */
import {
  addEvidence,
  amendEvidence,
  assignTask,
  buildSeed,
  cancelInstantiation,
  cancelTask,
  claimTask,
  closeShift,
  completionBlockers,
  coordinationCounts,
  createCustomTask,
  createFromTemplate,
  customTaskBlockers,
  describeAnchor,
  dropPersonFromShift,
  eventBundles,
  findBundle,
  findTask,
  finishTask,
  instantiateEventBundle,
  isClosedStatus,
  keepTaskOutOfBundle,
  myShiftBlocks,
  needsAttention,
  nextId,
  openCorrectionOf,
  type OpsAnchor,
  type OpsCustomTask,
  type OpsMockData,
  type OpsTask,
  recordStepResult,
  rescheduleBundle,
  resolveAnchor,
  returnTask,
  reviewQueue,
  reviewTask,
  shiftLogGroups,
  syncBundleStatus,
} from '..';

/**
 * This moment is noon in Vietnam, on the day that `at` uses.
 */
const seed = () => buildSeed(Date.parse('2026-12-31T05:00:00Z'));
/**
 * Vietnam is seven hours ahead of UTC, so `at('18:00')` equals 11:00 in the expected times that
 * end in Z.
 */
const at = (clock: string) => `2026-12-31T${clock}:00+07:00`;
/**
 * The shift ends at 14:00, so a correction opened at this time is due at 14:00.
 */
const NOW = at('10:30');
/**
 * The name of the person whose id is NV-01.
 */
const ME = 'Bùi Thanh Hằng';
const idsOf = (records: readonly { id: string }[]) => records.map(({ id }) => id);
const task = (data: OpsMockData, id: string) => findTask(data, id)!;
const story = (data: OpsMockData, id: string) => task(data, id).trail.at(-1)!.text;
/**
 * Sets fields directly, without a rule, to reach a state that could otherwise take several
 * actions. It copies what it changes, so it works on frozen data, and an unknown id changes no
 * task.
 */
const change = (data: OpsMockData, id: string, fields: Partial<OpsTask>): OpsMockData => ({
  ...data,
  tasks: data.tasks.map((each) => (each.id === id ? { ...each, ...fields } : each)),
});

/**
 * Freezes a value and what is inside it. Modules run in strict mode, so a rule that writes to its
 * input throws and the test fails. Parts that are already frozen are skipped with their contents,
 * so after each round only the new objects are walked.
 */
function freeze<Value>(value: Value): Value {
  if (typeof value === 'object' && value !== null && !Object.isFrozen(value)) {
    Object.freeze(value);
    Object.values(value).forEach(freeze);
  }
  return value;
}

describe('random actions', () => {
  /** Random numbers that are the same in each run. */
  function dice(state: number) {
    // The largest product is about 1.04e14, far below 2^53, so the arithmetic is exact. The state
    // must not start at 0, because it would stay there; the starts used here run from 7919 to
    // 63352.
    return (sides: number) => {
      state = (state * 48271) % 2147483647;
      return state % sides;
    };
  }

  // Each start gives its own sequence, and the test's name shows which one to replay after a
  // failure.
  test.each([1, 2, 3, 4, 5, 6, 7, 8])('no rule fails, changes its input or gives an id twice (%i)', (start) => {
    const roll = dice(start * 7919);
    // `items` must not be empty: a remainder by 0 is NaN, so the result would be undefined.
    const pick = <Item>(items: readonly Item[]): Item => items[roll(items.length)]!;
    let data = freeze(seed());
    let now = Date.parse(NOW);

    // An unknown id and an empty one are included because the rules have to cope with both.
    const person = () => pick([...idsOf(data.people), 'nobody', '']);
    // From 200 minutes before now to 399 minutes after, so starts and deadlines can lie in the
    // past.
    const time = () => new Date(now + (roll(600) - 200) * 60_000).toISOString();
    // '16:' and '25:70' aren't times of day, and 99,999 minutes are more than 69 days.
    const anchor = (): OpsAnchor => ({
      mode: pick(['truoc', 'sau', 'co-dinh']),
      minutes: pick([undefined, 30, 99_999]),
      fixedTime: pick([undefined, '', '16:', '16:30', '25:70']),
    });
    const custom = (): OpsCustomTask => ({
      name: 'Việc gấp',
      roleTitle: 'Phụ bếp',
      ownerId: person(),
      deadlineIso: time(),
      steps: [{ name: 'Làm', kind: 'danh-dau', important: !roll(2), closeMode: 'tu-dong', evidenceRequired: ['anh'] }],
    });
    const act = (nowIso: string): OpsMockData => {
      // The task, step and bundle are drawn without regard to the action, so an action can meet a
      // task in a state that doesn't suit it. The rule must then answer without throwing.
      const { id, steps } = pick(data.tasks);
      const stepId = pick([...idsOf(steps), 'none']);
      const bundleId = pick([...idsOf(data.bundles), 'none']);
      const signed = { kind: pick(['anh', 'video', 'danh-dau'] as const), label: 'Ảnh', byName: ME, atIso: nowIso };
      const verdict = pick(['dat', 'khong-dat', undefined] as const);
      const byName = pick(data.people).name;
      // Each action is a function, so only the one that is picked runs. Results are recorded in
      // two ways, under a random name and under the holder's, because only the holder can record a
      // result again.
      const actions = [
        () => claimTask(data, id, person(), nowIso).data,
        () => returnTask(data, id, nowIso),
        () => assignTask(data, id, { personId: person(), byName, startIso: time(), deadlineIso: time() }, nowIso),
        () => cancelTask(data, id, 'Trùng việc', byName, nowIso),
        () => recordStepResult(data, id, { stepId, verdict, measure: pick([undefined, 3, 9]), byName }, nowIso).data,
        () => recordStepResult(data, id, { stepId, verdict, byName: task(data, id).ownerName ?? ME }, nowIso).data,
        () => addEvidence(data, id, stepId, signed),
        () => amendEvidence(data, id, stepId, `${stepId}-bc-1`, signed, 'Chụp nhầm'),
        () => finishTask(data, id, nowIso).data,
        () => reviewTask(data, id, { verdict: verdict ?? 'dat', byName, correctionAssigneeId: person() }, nowIso).data,
        () =>
          createFromTemplate(data, { templateId: 'MAU-04', ownerId: person(), byName, deadlineIso: time() }, nowIso)
            .data,
        () => createCustomTask(data, { ...custom(), byName }, nowIso).data,
        () =>
          instantiateEventBundle(
            data,
            {
              eventTemplateId: pick(data.eventTemplates).id,
              eventTimeIso: time(),
              eventPlace: 'Sân sau',
              anchors: { 'MAU-05': anchor() },
              assignments: { 'MAU-06': person() },
              byName,
            },
            nowIso,
          ).data,
        () => rescheduleBundle(data, bundleId, { eventTimeIso: time(), eventPlace: 'Tầng 2', byName }, nowIso).data,
        () => cancelInstantiation(data, bundleId, 'Khách huỷ', byName, nowIso).data,
        () => keepTaskOutOfBundle(data, id, byName, nowIso, time()),
        () => syncBundleStatus(data, bundleId),
        () => dropPersonFromShift(data, person(), nowIso).data,
      ];
      return pick(actions)();
    };

    for (let round = 0; round < 400; round++) {
      // Time moves on by 0, 1 or 2 minutes a round, so a run can go past the end of the shift at
      // 14:00.
      now += roll(3) * 60_000;
      const nowIso = new Date(now).toISOString();
      data = freeze(act(nowIso));

      const { tasks, bundles } = data;
      const steps = tasks.flatMap((each) => each.steps);
      // Ids are compared within one kind but across all tasks: steps of two different tasks must
      // differ too.
      const ids = [tasks, bundles, steps, steps.flatMap((step) => step.evidences), tasks.flatMap((each) => each.trail)];
      for (const each of ids.map(idsOf)) expect(new Set(each).size).toBe(each.length);

      // Rounds 0, 20, 40 and so on also close the shift. The closed version isn't put back into
      // `data`, so the run goes on with the shift still open.
      if (round % 20) continue;
      const closed = freeze(closeShift(data, nowIso));
      // There is one clause for each task that is still open, in the order of the tasks, and none
      // for a closed one.
      expect(Object.keys(closed.clauses)).toEqual(idsOf(tasks.filter(({ status }) => !isClosedStatus(status))));
      // A task that isn't cancelled must be in exactly one group of the log; one in two groups
      // would make this list too long. Sorting takes the order of the groups out of the
      // comparison.
      const placed = Object.values(shiftLogGroups(closed.data)).flatMap(idsOf);
      expect(placed.sort()).toEqual(idsOf(closed.data.tasks.filter(({ status }) => status !== 'da-huy')).sort());
    }
  });
});

describe('the scenario', () => {
  test('the scenario is the same all day in Vietnam, and its next day can be in the next year', () => {
    // 17:00 UTC is midnight in Vietnam, so these are the first and the last millisecond of 31
    // December there.
    expect(buildSeed(Date.parse('2026-12-30T17:00:00Z'))).toEqual(buildSeed(Date.parse('2026-12-31T16:59:59.999Z')));
    expect(task(seed(), 'CV-07').startIso).toBe('2027-01-01T08:00:00+07:00');
  });

  test('a new scenario has tasks in every state', () => {
    const data = freeze(seed());
    // Overdue isn't a state of its own. Unclaimed, working and awaiting review add up to 19, the
    // number of open tasks that closing the shift sorts in the last test, and the 3 overdue ones
    // are among them.
    expect(coordinationCounts(data)).toEqual({ unclaimed: 8, working: 9, awaitingReview: 2, overdue: 3, closed: 4 });
    const { importantWaiting, overdue, dropped } = needsAttention(data);
    expect([importantWaiting, overdue, dropped].map(idsOf)).toEqual([
      ['CV-03', 'CV-14'],
      ['CV-02', 'CV-08', 'CV-09'],
      ['CV-10'],
    ]);
    const { mine, unclaimed, upcoming, others } = myShiftBlocks(data, 'NV-01');
    expect([mine, unclaimed, upcoming, others].map(idsOf)).toEqual([
      ['CV-09', 'CV-01', 'CV-06'],
      ['CV-21', 'CV-22'],
      ['CV-07'],
      ['CV-02', 'CV-08', 'CV-13', 'CV-KP-1', 'CV-20', 'CV-15'],
    ]);
    // CV-09 is in `mine` above, so it can't be in this queue, which leaves out a person's own
    // tasks.
    expect(idsOf(reviewQueue(data, 'NV-01'))).toEqual(['CV-08']);
  });

  test('people who aren’t in the shift are offered only event tasks for their job title', () => {
    expect(idsOf(myShiftBlocks(seed(), 'NV-06').unclaimed)).toEqual(['CV-16']);
    // An unknown person has no job title to narrow the list, and gets three tasks of the event.
    expect(idsOf(myShiftBlocks(seed(), 'nobody').unclaimed)).toEqual(['CV-14', 'CV-16', 'CV-17']);
  });
});

test('the number of a new id counts all ids, whatever their prefix', () => {
  expect(nextId(['CV-KP-4', 'CV-01', 'CV-02'], 'CV-KP')).toBe('CV-KP-5');
  const run = createFromTemplate(seed(), { templateId: 'MAU-02', byName: ME, deadlineIso: NOW }, NOW);
  expect(run.taskId).toBe('CV-NL-24');
  const event = { eventTimeIso: at('18:00'), eventPlace: 'Sân sau', anchors: {}, byName: ME };
  // Numbers rise within a single call, so the four tasks of the event get 24 to 27. The bundle
  // gets 3, so the numbers of tasks don't raise those of bundles.
  const { data, bundleId } = instantiateEventBundle(seed(), { ...event, eventTemplateId: 'BMAU-01' }, NOW);
  expect(bundleId).toBe('BO-SK-3');
  expect(idsOf(data.tasks.slice(-4))).toEqual(['CV-SK-24', 'CV-SK-25', 'CV-SK-26', 'CV-SK-27']);
});

describe('the holder of a task', () => {
  // A refusal gives a reason, the present holder or, for an unknown id, neither.
  test.each([
    ['CV-04', { reason: 'Việc dành cho chức danh Tạp vụ' }],
    ['CV-02', { holderName: 'Trần Văn Lộc' }],
    ['none', {}],
  ])('claiming %s is refused', (id, refusal) => {
    const data = seed();
    expect(claimTask(data, id, 'NV-01', NOW)).toEqual({ data, ok: false, ...refusal });
  });

  test('only a task that was claimed and not begun can be returned', () => {
    // The task is claimed at 10:30 and returned at 11:00, and its time in the pool starts anew at
    // the return.
    const claimed = claimTask(seed(), 'CV-21', 'NV-01', NOW).data;
    expect(task(returnTask(claimed, 'CV-21', at('11:00')), 'CV-21')).toMatchObject({
      ownerId: null,
      status: 'chua-ai-nhan',
      enteredPoolIso: at('11:00'),
    });
    // One piece of evidence is enough for the task to count as begun. `toBe` asks for the same
    // object, so a refused return must not even add to the trail.
    const proved = addEvidence(claimed, 'CV-21', 'CV-21-dv-1', { kind: 'anh', label: '', byName: ME, atIso: NOW });
    expect(returnTask(proved, 'CV-21', NOW)).toBe(proved);
    const data = seed();
    expect(returnTask(data, 'CV-06', NOW)).toBe(data);
  });

  test('a task in review that is assigned for later is in progress again', () => {
    // CV-08 is waiting for review. A start at this very moment doesn't count as later, so the
    // status stays; a start 30 minutes on changes it.
    const assign = (startIso: string) =>
      task(assignTask(seed(), 'CV-08', { personId: 'NV-02', byName: ME, startIso }, NOW), 'CV-08').status;
    expect([assign(NOW), assign(at('11:00'))]).toEqual(['cho-duyet', 'dang-lam']);
  });
});

describe('the result of a step', () => {
  // Records under the name of the task's holder, which lets the tests record the same step several
  // times.
  const measure = (data: OpsMockData, value?: number) =>
    recordStepResult(data, 'CV-01', { stepId: 'CV-01-dv-1', measure: value, byName: ME }, NOW);

  // Both limits belong to the range. A missing number fails and isn't read as 0.
  test.each([
    [0, 'dat'],
    [4, 'dat'],
    [4.01, 'khong-dat'],
    [undefined, 'khong-dat'],
  ])('%s °C in a fridge of 0 to 4: %s', (value, verdict) => {
    expect(measure(seed(), value).verdict).toBe(verdict);
  });

  test('a failed measurement opens one correction, and the step can’t be passed afterwards', () => {
    // The 3 passes. The 9, which the holder records over it, fails and opens the correction.
    const first = measure(measure(seed(), 3).data, 9);
    const correction = task(first.data, first.correctionTaskId!);
    expect(correction).toMatchObject({
      id: 'CV-KP-24',
      name: 'Xử lý tủ mát lệch nhiệt độ',
      ownerName: ME,
      deadlineIso: at('14:00'),
      sourceMeasure: '9 °C',
    });
    // Nobody gave this correction to the holder, unlike one that comes from a review, which has
    // 'giao' here.
    expect(correction.ownedVia).toBeUndefined();
    // A 3 is within the range, but it can't replace the failure once a correction has been opened.
    expect(measure(first.data, 3)).toMatchObject({
      data: first.data,
      verdict: 'khong-dat',
      rejected: expect.stringContaining('đã mở việc khắc phục'),
    });

    // Another failure goes into the trail of the open correction, and the step keeps the number
    // that failed first, 9.
    const second = measure(first.data, 8);
    expect(second).toMatchObject({ correctionTaskId: 'CV-KP-24', mergedIntoOpenCorrection: true });
    expect(task(second.data, 'CV-01').steps[0]!.result!.measure).toBe(9);
    expect(story(second.data, 'CV-KP-24')).toBe('Ghi nhận thêm số đo 8 °C ngoài vùng đạt — dồn về việc khắc phục này');

    // Once the correction is closed, a passing number is still refused, while a failing one opens
    // a second correction.
    const closed = change(second.data, 'CV-KP-24', { status: 'xong' });
    expect(measure(closed, 3).rejected).toBeDefined();
    const third = measure(closed, 7);
    expect(third.correctionTaskId).toBe('CV-KP-25');
    expect(task(third.data, 'CV-01').steps[0]!.result!.measure).toBe(9);
  });

  test('only the holder of the task can record a result again', () => {
    const { data } = measure(seed(), 3);
    const other = { stepId: 'CV-01-dv-1', measure: 2, byName: 'Trần Văn Lộc' };
    expect(recordStepResult(data, 'CV-01', other, NOW).rejected).toBe(
      `Đầu việc đã có kết quả — chỉ ${ME} ghi lại được.`,
    );
  });

  test('a task can be finished once every step has its result and evidence', () => {
    // The first step has its result but no photo, and the second has no result. Each gives one
    // text.
    const { data } = measure(seed(), 3);
    expect(completionBlockers(task(data, 'CV-01'))).toEqual([
      '“Nhiệt độ tủ mát khu hải sản sống” còn thiếu ảnh',
      '“Kiểm tra nắp đậy và nhãn ngày nhập” chưa ghi kết quả',
    ]);
    expect(finishTask(data, 'CV-01', NOW)).toEqual({ data, status: 'dang-lam', note: 'Còn đầu việc chưa trọn' });
    // The steps of CV-11 are complete, so borrowing them saves recording results and evidence
    // here.
    const done = change(data, 'CV-01', { steps: task(data, 'CV-11').steps });
    expect(finishTask(done, 'CV-01', NOW).status).toBe('xong');
    // The review deadline counts from the finish: 10:30 is 03:30 UTC, and 60 minutes later it is
    // 04:30 UTC.
    const reviewed = change(done, 'CV-01', { closeMode: 'nghiem-thu', reviewAfterFinishMinutes: 60 });
    expect(task(finishTask(reviewed, 'CV-01', NOW).data, 'CV-01').reviewDeadlineIso).toBe('2026-12-31T04:30:00.000Z');
  });
});

describe('a review', () => {
  const fail = (data: OpsMockData, correctionAssigneeId?: string, nowIso = NOW) =>
    reviewTask(data, 'CV-08', { verdict: 'khong-dat', reason: 'Còn mùi', byName: ME, correctionAssigneeId }, nowIso);

  test('a failed review gives a correction to the holder, and later failures are added to it', () => {
    // The shift ended at 14:00, so a correction opened at 14:01 is due an hour later, at 15:01 or
    // 08:01 UTC. No assignee is given, so it goes to NV-03, who holds CV-08.
    const { data, correctionTaskId } = fail(seed(), undefined, at('14:01'));
    expect(task(data, correctionTaskId!)).toMatchObject({
      ownerId: 'NV-03',
      ownedVia: 'giao',
      assignedByName: ME,
      closeMode: 'nghiem-thu',
      reviewAfterFinishMinutes: 60,
      sourceStepId: 'CV-08-dv-1',
      deadlineIso: '2026-12-31T08:01:00.000Z',
    });
    // CV-08 has already failed and fails again. The reviewer asks for NV-02, but the open
    // correction stays with NV-03.
    const again = fail(data, 'NV-02');
    expect(again).toMatchObject({ correctionTaskId, mergedIntoOpenCorrection: true });
    expect(task(again.data, correctionTaskId!).ownerId).toBe('NV-03');
    expect(story(again.data, correctionTaskId!)).toContain('vẫn do Lê Quốc Dũng giữ');
    // Without a step id nothing is found, although CV-08 has an open correction.
    expect(openCorrectionOf(data, 'CV-08')).toBeUndefined();
  });

  test('an event’s tasks are reviewed by its creator, and the creator’s own tasks by anybody else', () => {
    const waiting = (ownerId: string, ownerName: string) =>
      change(seed(), 'CV-15', { status: 'cho-duyet', ownerId, ownerName });
    const reviewers = (data: OpsMockData) =>
      idsOf(data.people.filter(({ id }) => idsOf(reviewQueue(data, id)).includes('CV-15')));
    expect(reviewers(waiting('NV-02', 'Trần Văn Lộc'))).toEqual(['NV-01']);
    // The creator holds the task here, so these 6 are all the people except NV-01.
    expect(reviewers(waiting('NV-01', ME))).toHaveLength(6);
  });
});

test('a hand-written task lists everything that is missing', () => {
  const empty = { name: ' ', deadlineIso: '', roleTitle: '', steps: [] };
  expect(customTaskBlockers(empty)).toEqual([
    'Chưa đặt tên công việc',
    'Cần ít nhất một đầu việc',
    'Chưa khai hạn hoàn thành',
    'Chưa chọn người chịu trách nhiệm hoặc chức danh',
  ]);
  const step = { kind: 'danh-dau', important: false, closeMode: 'nghiem-thu', evidenceRequired: ['anh'] } as const;
  // The first step closes by itself and lacks a pass condition. The second closes by review, which
  // needs none.
  const steps = [
    { ...step, name: ' Rửa ', closeMode: 'tu-dong' as const, important: true },
    { ...step, name: ' ', evidenceRequired: [] },
  ];
  const named = { name: 'Rửa sân', deadlineIso: NOW, roleTitle: 'Tạp vụ', steps };
  // Both steps call for a review window, the first because it is important and the second because
  // of how it closes, but only one text is given.
  expect(customTaskBlockers(named)).toEqual([
    '“Rửa” đặt tự đóng nên phải khai điều kiện đạt',
    'Đầu việc 2 chưa có tên',
    'Đầu việc 2 chưa chọn bộ bằng chứng',
    'Có đầu việc Quan trọng nên phải khai hạn nghiệm thu',
  ]);
  // The empty `ownerId` counts as nobody, and one important step makes the whole task important.
  const { data, taskId } = createCustomTask(seed(), { ...named, ownerId: '', byName: ME }, NOW);
  expect(task(data, taskId)).toMatchObject({ ownerId: null, important: true, closeMode: 'nghiem-thu' });
});

describe('an event', () => {
  // The event is at 18:00, or 11:00 UTC, so 120 minutes before is 09:00 UTC. Missing minutes count
  // as 0. An impossible time such as 25:70 falls back to the time of the event and is shown as
  // --:--.
  test.each<[OpsAnchor, string, string]>([
    [{ mode: 'truoc', minutes: 120 }, '2026-12-31T09:00:00.000Z', 'Trước giờ sự kiện 120 phút'],
    [{ mode: 'sau' }, '2026-12-31T11:00:00.000Z', 'Sau giờ sự kiện 0 phút'],
    [{ mode: 'co-dinh', fixedTime: '16:30' }, '2026-12-31T09:30:00.000Z', 'Giờ cố định 16:30'],
    [{ mode: 'co-dinh', fixedTime: '25:70' }, '2026-12-31T11:00:00.000Z', 'Giờ cố định --:--'],
  ])('the deadline of %j', (anchor, deadline, text) => {
    expect(resolveAnchor(anchor, at('18:00'))).toBe(deadline);
    expect(describeAnchor(anchor)).toBe(text);
  });

  test('a deadline at a fixed time is on the day that the event has in Vietnam', () => {
    // 17:30 UTC on the 30th is 00:30 on the 31st in Vietnam. Going by the UTC day would put the
    // deadline a day too early.
    const early = '2026-12-30T17:30:00.000Z';
    expect(resolveAnchor({ mode: 'co-dinh', fixedTime: '16:30' }, early)).toBe('2026-12-31T09:30:00.000Z');
  });

  test('moving an event moves its deadlines by as much, even those set by hand', () => {
    const event = { eventTemplateId: 'BMAU-01', eventTimeIso: at('18:00'), eventPlace: 'Sân sau', anchors: {} };
    const { data, bundleId } = instantiateEventBundle(seed(), { ...event, byName: ME }, NOW);
    const byHand = { personId: 'NV-05', byName: ME, deadlineIso: at('12:00') };
    const assigned = assignTask(data, 'CV-SK-27', byHand, NOW);
    // Each call starts from `assigned`, so the two moves don't add up. The slice cuts out hours
    // and minutes in UTC, so the 12:00 set by hand reads 05:00.
    const deadlines = (eventTimeIso: string) => {
      const moved = rescheduleBundle(assigned, bundleId, { eventTimeIso, eventPlace: 'Tầng 2', byName: ME }, NOW);
      expect(findBundle(moved.data, bundleId)!.name).toBe('Bộ tiệc ngoài 100 khách — Tầng 2');
      return ['CV-SK-24', 'CV-SK-27'].map((id) => task(moved.data, id).deadlineIso.slice(11, 16));
    };
    // An unchanged time leaves both deadlines alone, and half an hour later moves both by half an
    // hour.
    expect(deadlines(at('18:00'))).toEqual(['09:00', '05:00']);
    expect(deadlines(at('18:30'))).toEqual(['09:30', '05:30']);
  });

  test('cancelling an event leaves its important and begun tasks to a decision', () => {
    const { data, ...answer } = cancelInstantiation(seed(), 'BO-SK-1', 'Khách huỷ', ME, NOW);
    expect(answer).toEqual({ autoCancelledIds: ['CV-16', 'CV-17'], pendingDecisionIds: ['CV-14', 'CV-15'] });
    expect(task(data, 'CV-16').cancel!.byName).toBe('Tự động theo sự kiện');
    // The event still has open tasks, yet its status must stay 'da-huy': working it out again
    // doesn't revive a cancelled event.
    expect(syncBundleStatus(data, 'BO-SK-1')).toBe(data);
    expect(eventBundles(data)[0]!.status).toBe('da-huy');
  });
});

test('a person who leaves the shift keeps only the tasks assigned to them by name', () => {
  // Three tasks of NV-02 end differently: CV-02 is returned, CV-KP-1 is listed as exposed, and
  // CV-15 is in no list and keeps its holder.
  const { data, ...answer } = dropPersonFromShift(seed(), 'NV-02', NOW);
  expect(answer).toEqual({ returnedIds: ['CV-02'], exposedIds: ['CV-KP-1'], autoCancelledIds: [] });
  expect(task(data, 'CV-15').ownerId).toBe('NV-02');
  // CV-21 gets a holder by a direct change, with no work done on it, and is then cancelled rather
  // than returned.
  const untouched = dropPersonFromShift(change(seed(), 'CV-21', { ownerId: 'NV-05' }), 'NV-05', NOW);
  expect(untouched).toMatchObject({ returnedIds: ['CV-13'], autoCancelledIds: ['CV-21'] });
});

test('closing the shift decides what happens to each open task', () => {
  const { data, clauses } = closeShift(seed(), NOW);
  // Turns the clauses around: from a clause to the ids of the tasks that it applies to.
  const placed = (clause: string) => Object.keys(clauses).filter((id) => clauses[id] === clause);
  expect(placed('cho-duyet-di-tiep')).toEqual(['CV-08', 'CV-09']);
  expect(placed('quan-trong-treo')).toEqual(['CV-02', 'CV-03', 'CV-14']);
  expect(placed('khong-theo-ca-treo')).toEqual(['CV-07', 'CV-15', 'CV-16', 'CV-17', 'CV-KP-1']);
  expect(placed('khep')).toEqual(['CV-01', 'CV-04', 'CV-05', 'CV-06', 'CV-10', 'CV-13', 'CV-21', 'CV-22']);
  expect(placed('ban-giao')).toEqual(['CV-20']);
  // The task loses its holder on handover, but the next shift can see that one of its two steps
  // already has a result.
  expect(task(data, 'CV-20')).toMatchObject({
    ownerId: null,
    handover: { fromShift: 'Ca sáng', doneSummary: 'Ca trước đã ghi kết quả 1/2 đầu việc' },
  });
  // If it were due exactly at the end of the shift, the same task would be missed, not handed over.
  expect(closeShift(change(seed(), 'CV-20', { deadlineIso: at('14:00') }), NOW).clauses['CV-20']).toBe('khep');
});
