import { createPushRegistration } from './createPushRegistration';

const wait = (milliseconds: number) => new Promise<void>((done) => setTimeout(done, milliseconds));

function setUp(failing?: string) {
  const log: string[] = [];
  const step = (name: string, takes: number) => async () => {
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
  ['a person who opens the app again keeps the tray', [[0, 'a']], ['in a', 'register']],
  ['nobody signed in: the last run’s person gets no more pushes here', [[0, null]], ['out']],
  [
    'sign-out and the next person',
    [
      [0, 'a'],
      [1000, null],
      [1001, 'b'],
    ],
    ['in a', 'register', 'out', 'in b', 'register'],
  ],
  [
    'straight from one person to another',
    [
      [0, 'a'],
      [1000, 'b'],
    ],
    ['in a', 'register', 'out', 'in b', 'register'],
  ],
  [
    'a sign-out while the log-in runs',
    [
      [0, 'a'],
      [100, null],
    ],
    ['in a', 'out'],
  ],
  [
    'two changes while the log-in runs',
    [
      [0, 'a'],
      [100, null],
      [200, 'b'],
    ],
    ['in a', 'out', 'in b', 'register'],
  ],
  [
    'the same person back at once',
    [
      [0, 'a'],
      [100, null],
      [200, 'a'],
    ],
    ['in a', 'out', 'in a', 'register'],
  ],
])('%s', async (_case, changes, expected) => {
  const { log, follow } = setUp();
  for (const [at, userId] of changes) setTimeout(() => void follow(userId), at);
  await jest.advanceTimersByTimeAsync(5000);
  expect(log).toEqual(expected);
});

test('a service that fails holds up nobody', async () => {
  const { log, follow } = setUp('in a');
  for (const userId of ['a', 'b']) {
    void follow(userId);
    await jest.advanceTimersByTimeAsync(1000);
  }
  expect(log).toEqual(['in a', 'out', 'in b', 'register']);
});

test('a sign-out in the pause after the start ends the registration', async () => {
  const { log, follow } = setUp();
  void follow('a', 1000);
  await jest.advanceTimersByTimeAsync(1400);
  expect(log).toEqual(['in a']);
  void follow(null);
  await jest.advanceTimersByTimeAsync(1000);
  expect(log).toEqual(['in a', 'out']);
});
