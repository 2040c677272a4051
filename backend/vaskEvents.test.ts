/*
 * Tests how a manager starts a set of tasks for an event, through the app's own API functions and
 * the event screen's rules. The sets are read from the back end and turned into an initiation by
 * `deadlineRowsOf` and `initiationOf`, then sent. Each test begins with a reset back end and the
 * manager signed in.
 */
import * as api from '@/features/vask/data/newWorkApi';
import { deadlineRowsOf, initiationOf } from '@/features/vask/events/eventSetRules';
import { unwrapHrmList } from '@/utils/hrm/hrmEnvelope';
import { resetBackEnd, signInAs, startBackEnd, stopBackEnd } from '../test/backEnd';
import { uuid } from './data/hrmEmployees';
import { storeNumber } from './data/vaskStores';

const [first, second] = [storeNumber(1), storeNumber(2)];
const [MANAGER, OF_SECOND_STORE] = [4, 27];
const setsAt = async (locationId: string) =>
  unwrapHrmList((await api.listActiveEventTaskTemplateSets({ locationId })).data);

beforeAll(startBackEnd);
afterAll(stopBackEnd);
beforeEach(async () => {
  await resetBackEnd();
  await signInAs(MANAGER);
});

test('a task set starts only at a store that has it, and with people of that store', async () => {
  const sets = await setsAt(first);
  // Resolves to `taken` or to the error's code, so that accepted and refused starts can be
  // compared in one list. Rows without an offset get 30 minutes, since some templates suggest
  // none.
  const start = (name: string, locationId: string, assignee?: number) => {
    const set = sets.find((each) => each.name.startsWith(name))!;
    const taskDeadlines = deadlineRowsOf(set).map((row) => ({
      ...row,
      offsetMinutes: row.offsetMinutes ?? 30,
      assigneeId: assignee === undefined ? undefined : uuid(assignee),
    }));
    const eventLocation = { type: 'store' as const, locationId };
    const input = { eventTaskTemplateSetId: set.id, eventTime: new Date(), eventLocation, taskDeadlines };
    return api.initEventTaskSet(initiationOf(input, locationId)).then(
      () => 'taken',
      ({ code }: { code: string }) => code,
    );
  };
  // The starts run one after the other. The second uses a set read at the first store, which the
  // other store doesn't have. The last two differ only in the store: the same employee is refused
  // at the first and accepted at the second.
  expect([
    await start('Liên hoan', first),
    await start('Liên hoan', second),
    await start('Tiệc cưới', first, OF_SECOND_STORE),
    await start('Tiệc cưới', second, OF_SECOND_STORE),
  ]).toEqual(['taken', 'EVENT_SET_NOT_FOUND', 'ASSIGNEE_NOT_ELIGIBLE', 'taken']);
  // Only the last start may have left an event here; the refused one at this store must leave
  // nothing.
  expect(unwrapHrmList((await api.listOpenEventInitiations({ locationId: second })).data)).toHaveLength(1);
});

test('some task sets have no tasks or lack a deadline', async () => {
  const sets = await setsAt(first);
  // A missing `tasks` becomes `null`, so that one check finds a set without tasks.
  expect(sets.map(({ tasks }) => tasks ?? null)).toContain(null);
  const deadlines = sets.flatMap(({ tasks }) => tasks ?? []).map((task) => task.suggestedDeadline);
  expect(deadlines).toContainEqual({ anchor: 'before_event', offsetMinutes: null, fixedTime: null });
});
