import { getShiftSessions } from '@/features/vask/data/operationsApi';
import { resetBackEnd, signInAs, startBackEnd, stopBackEnd } from '../test/backEnd';
import { vnDay } from './data/hrmEmployees';
import { shifts } from './data/hrmShifts';
import { sessionsOn, storeNumber } from './data/vaskStores';
import { tasks } from './data/vaskTasks';
import { placeTask } from './data/vaskTaskMaking';

const store = storeNumber(1);
const [waiter, manager] = [1, 4];

beforeAll(startBackEnd);
afterAll(stopBackEnd);
beforeEach(async () => {
  await resetBackEnd();
  await signInAs(manager);
});

test('a day has the sessions in which somebody works or something is to be done', async () => {
  const day = vnDay(2);
  const sessions = async () =>
    (await getShiftSessions({ locationId: store, operatingDate: day })).data.data?.map(({ groupName }) => groupName);
  tasks.value = [];
  shifts.value = [];
  expect(await sessions()).toEqual([]);
  tasks.value.push({ ...placeTask({}), session: sessionsOn(store, day)[2] });
  expect(await sessions()).toEqual(['Ca đêm']);
});

test('only who may read the closing ledger sees the sessions', async () => {
  await signInAs(waiter);
  await expect(getShiftSessions({ locationId: store, operatingDate: vnDay() })).rejects.toMatchObject({ status: 403 });
});
