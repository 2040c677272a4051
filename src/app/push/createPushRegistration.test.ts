/*
 * Records the order in which createPushRegistration calls its three operations while people sign
 * in and out at chosen moments. A fake log-in takes 500 ms, so a change at 100 ms falls in the
 * middle of it. Fake timers drive both the changes and the operations.
 */
import { createPushRegistration } from './createPushRegistration';

const wait = (milliseconds: number) => new Promise<void>((done) => setTimeout(done, milliseconds));

function setUp(failing?: string) {
  const log: string[] = [];
  const step = (name: string, takes: number) => async () => {
    // Logged before the wait and before a failure, so the log lists the steps that were begun, not
    // those that succeeded.
    log.push(name);
    await wait(takes);
    if (name === failing) throw new Error(name);
  };
  const follow = createPushRegistration({
    loginUser: (userId) => step(`in ${userId}`, 500)(),
    logoutUser: step('out', 0),
    registerDevice: step('register', 0),
  });
  return { log, follow };
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

type Change = [at: number, userId: string | null];
test.each<[string, Change[], string[]]>([
  ['a restart with somebody signed in: no log-out', [[0, 'a']], ['in a', 'register']],
  ['a restart with nobody signed in: a log-out of the last person', [[0, null]], ['out']],
  [
    'a sign-out and the next person’s sign-in',
    [
      [0, 'a'],
      [1000, null],
      [1001, 'b'],
    ],
    ['in a', 'register', 'out', 'in b', 'register'],
  ],
  [
    'a change of person without a sign-out',
    [
      [0, 'a'],
      [1000, 'b'],
    ],
    ['in a', 'register', 'out', 'in b', 'register'],
  ],
  [
    'a sign-out during the log-in',
    [
      [0, 'a'],
      [100, null],
    ],
    ['in a', 'out'],
  ],
  [
    'a sign-out and another person’s sign-in during the log-in',
    [
      [0, 'a'],
      [100, null],
      [200, 'b'],
    ],
    ['in a', 'out', 'in b', 'register'],
  ],
  [
    'a sign-out and the same person’s sign-in during the log-in',
    [
      [0, 'a'],
      [100, null],
      [200, 'a'],
    ],
    ['in a', 'out', 'in a', 'register'],
  ],
])('the calls to the push service after %s', async (_case, changes, expected) => {
  const { log, follow } = setUp();
  // The calls aren't awaited, because a later one has to arrive while an earlier one is still
  // running.
  for (const [at, userId] of changes) setTimeout(() => void follow(userId), at);
  await jest.advanceTimersByTimeAsync(5000);
  expect(log).toEqual(expected);
});

test('a failed log-in doesn’t prevent the next person’s', async () => {
  const { log, follow } = setUp('in a');
  // The failed log-in of 'a' skips its registration, yet 'out' still precedes 'in b', because the
  // person is noted as known before the log-in starts.
  for (const userId of ['a', 'b']) {
    void follow(userId);
    await jest.advanceTimersByTimeAsync(1000);
  }
  expect(log).toEqual(['in a', 'out', 'in b', 'register']);
});

test('a sign-out during the pause after the app’s start prevents the registration', async () => {
  const { log, follow } = setUp();
  void follow('a', 1000);
  // The log-in ends at 500 ms and the pause at 1500 ms, so 1400 ms lies within the pause.
  await jest.advanceTimersByTimeAsync(1400);
  expect(log).toEqual(['in a']);
  void follow(null);
  // The pause ends during this second; the first call then finds that it is over, and the log-out
  // waiting behind it gets its turn.
  await jest.advanceTimersByTimeAsync(1000);
  expect(log).toEqual(['in a', 'out']);
});
