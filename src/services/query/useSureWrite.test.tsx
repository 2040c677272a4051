/*
 * Presses the buttons of `useSureWrite` against an in-memory service that can lose a request, lose
 * its answer or refuse it. A test queues troubles, presses through the rendered hook, then
 * compares the reported outcome with what the service really holds. That comparison matters
 * because a lost answer and a lost request look the same to the sender. The later tests hold a
 * promise open at one step, so that a timeout, a closed screen or a new session falls exactly
 * there.
 */
import { act, renderHook } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { useAuthStore } from '@/stores/useAuthStore';
import { useSureWrite } from './useSureWrite';

/** A service that stores what it is sent. `trouble` says what happens to the next requests, `cut` stops look-ups. */
function service() {
  const held: string[] = [];
  const trouble: ('lost' | 'never arrived' | 'refused' | 'refused politely')[] = [];
  let isReachable = true;
  return {
    held,
    trouble,
    cut: (cut: boolean) => (isReachable = !cut),
    send: jest.fn(async (item: string) => {
      // Each send uses up one entry; with the list empty, `now` is undefined and the item is
      // stored and answered.
      const now = trouble.shift();
      if (now === 'refused') throw { error_code: 409, message: 'Đã có' };
      if (now === 'refused politely') return { data: { success: false, message: 'Đã có' } };
      if (now === 'never arrived') throw { message: 'Mất mạng' };
      held.push(item);
      // The item is already stored here, yet the error equals that of 'never arrived', so only a
      // look-up can tell the two apart.
      if (now === 'lost') throw { message: 'Mất mạng' };
      return { data: {} };
    }),
    lookUp: jest.fn(async (item: string, known: number) => {
      if (!isReachable) throw { message: 'Mất mạng' };
      // Skips what was there before the send: with one old 'đơn' and `known` 1, the slice is empty
      // and nothing matches.
      return held.slice(known).find((each) => each === item);
    }),
    known: () => held.length,
  };
}

const open = (steps: Parameters<typeof useSureWrite<string, unknown, string, number, undefined>>[0]) => {
  const { result, unmount } = renderHook(() => useSureWrite(steps));
  const press = async (item = 'đơn') => {
    let outcome: Awaited<ReturnType<typeof result.current.press>>;
    // `outcome` is set inside `act`, so the state updates of the press are applied before a test
    // looks at `isBusy`.
    await act(async () => (outcome = await result.current.press(item)));
    return outcome;
  };
  return { result, unmount, press };
};

test.each([
  [undefined, 'done', 1],
  ['lost', 'found', 1],
  ['never arrived', 'notDone', 0],
  ['refused', 'refused', 0],
  ['refused politely', 'refused', 0],
] as const)('with the trouble “%s” the outcome is “%s”', async (what, kind, count) => {
  const there = service();
  if (what) there.trouble.push(what);
  const renew = jest.fn();
  const { press, result } = open({ ...there, renew });
  expect(await press()).toMatchObject({ kind, request: 'đơn' });
  // A plain 'done' must not call `renew`: only a write discovered by the look-up needs it.
  expect(renew.mock.calls).toEqual(kind === 'found' ? [['đơn']] : []);
  expect(there.held).toHaveLength(count);
  expect(result.current.isBusy).toBe(false);
});

test('an equal record from before does not count as the request that was just lost', async () => {
  const there = service();
  there.held.push('đơn');
  there.trouble.push('never arrived');
  expect(await open(there).press()).toMatchObject({ kind: 'notDone' });
});

test('after a lost answer each press looks first, and the same request is not sent twice', async () => {
  const there = service();
  there.trouble.push('lost');
  there.cut(true);
  const { press } = open(there);
  expect(await press()).toMatchObject({ kind: 'unknown' });
  // The new item is not sent while the fate of the first is open, and the outcome names the old
  // request, not the one just pressed.
  expect(await press('đơn khác')).toMatchObject({ kind: 'unknown', request: 'đơn' });
  there.cut(false);
  expect(await press()).toMatchObject({ kind: 'found', found: 'đơn' });
  expect(there.send).toHaveBeenCalledTimes(1);
  expect(await press('đơn sau')).toMatchObject({ kind: 'done' });
});

// 'bàn 1' is stored but unanswered, and the look-up works again by the second press. So `held`
// shows whether 'bàn 2' was sent after the earlier request was found.
test.each([
  ['press reports it instead of sending the new one', 'press', 'earlierInstead', ['bàn 1']],
  ['pressThrough sends the new one as well', 'pressThrough', 'done', ['bàn 1', 'bàn 2']],
] as const)('when an earlier request has arrived after all, %s', async (_, way, kind, held) => {
  const there = service();
  there.trouble.push('lost');
  there.cut(true);
  const { result, press } = open(there);
  await press('bàn 1');
  there.cut(false);
  let outcome;
  await act(async () => (outcome = await result.current[way]('bàn 2')));
  expect(outcome).toMatchObject({ kind });
  expect(there.held).toEqual(held);
});

test('a person who may send but not look is asked before the request is sent again', async () => {
  const there = service();
  // The first send is lost after storing, the second never arrives and the third succeeds, which
  // gives the send counts 1, 2 and 3 below.
  there.trouble.push('lost', 'never arrived');
  there.lookUp.mockRejectedValue({ status: 403 });
  const dialog = jest.spyOn(Alert, 'alert').mockImplementation();
  const { result, press } = open(there);
  expect(await press()).toMatchObject({ kind: 'unknown' });
  expect(dialog).not.toHaveBeenCalled();

  for (const [answer, sent, kind] of [
    ['Không gửi', 1, undefined],
    ['Gửi lần nữa', 2, 'unknown'],
    ['Gửi lần nữa', 3, 'done'],
  ] as const) {
    // Presses the button with the wanted label as soon as the dialog opens; a missing label makes
    // the test throw.
    dialog.mockImplementation((_title, _text, buttons) => buttons!.find(({ text }) => text === answer)!.onPress!());
    expect((await press())?.kind).toBe(kind);
    expect(there.send).toHaveBeenCalledTimes(sent);
  }
  expect(result.current.isBusy).toBe(false);
});

test('matches are offered one after another; once the person has declined all of them, the next press sends', async () => {
  const there = service();
  there.held.push('của Hùng', 'của Thảo');
  there.trouble.push('never arrived');
  const offered: string[] = [];
  const { press } = open({
    ...there,
    lookUp: async () => there.held.find((each) => !offered.includes(each)),
    // `push` returns the new length, so the first three offers are declined and the fourth is
    // accepted: Hùng and Thảo in the first press, Lan in the second, 'đơn' in the third.
    isTheirs: (found) => offered.push(found) > 3,
  });
  expect(await press()).toMatchObject({ kind: 'notDone' });
  expect(offered).toEqual(['của Hùng', 'của Thảo']);
  there.held.push('của Lan');
  expect(await press()).toBeUndefined();
  expect(there.send).toHaveBeenCalledTimes(1);
  there.held.push('đơn');
  expect(await press()).toMatchObject({ kind: 'found', found: 'đơn' });
  expect(await press('đơn sau')).toMatchObject({ kind: 'done' });
});

test('a look-up without an answer is given up after 10 seconds', async () => {
  jest.useFakeTimers();
  const there = service();
  there.trouble.push('lost');
  there.lookUp.mockReturnValue(new Promise(() => {}));
  const { result } = open(there);
  let outcome;
  await act(async () => {
    // The press is not awaited: its look-up never answers, so it can end only once the fake clock
    // has been moved on below.
    void result.current.press('đơn').then((each) => (outcome = each));
    await jest.advanceTimersByTimeAsync(10_000);
  });
  expect(outcome).toMatchObject({ kind: 'unknown' });
  jest.useRealTimers();
});

test('two hurried taps send one request', async () => {
  const there = service();
  const { result } = open(there);
  // Both calls come from the same render, where `isBusy` is still false, so only the ref in the
  // hook can stop the second.
  await act(async () => void (await Promise.all([result.current.press('đơn'), result.current.press('đơn')])));
  expect(there.held).toHaveLength(1);
});

test('nothing is sent if the person leaves the screen during the uploads', async () => {
  const there = service();
  let uploaded = () => {};
  const { result, unmount } = open({
    ...there,
    prepare: () => new Promise((done) => (uploaded = () => done(undefined))),
  });
  // A start value other than undefined shows that the press really resolved to undefined and isn't
  // merely still waiting.
  let outcome: unknown = 'none yet';
  await act(async () => void result.current.press('đơn').then((each) => (outcome = each)));
  unmount();
  await act(async () => uploaded());
  expect(outcome).toBeUndefined();
  expect(there.send).not.toHaveBeenCalled();
});

test('once another person has signed in, a write is neither sent nor reported to them', async () => {
  const there = service();
  let goOn = () => {};
  // Each call replaces `goOn`, so `goOn` always releases the step that began to wait last.
  const wait = () => new Promise<undefined>((done) => (goOn = () => done(undefined)));
  const outcomes: unknown[] = [];
  const pressAndPassOn = async (steps: Parameters<typeof open>[0]) => {
    useAuthStore.setState({ accessToken: 'Thảo' });
    const { result } = open(steps);
    await act(async () => void result.current.press('đơn').then((each) => outcomes.push(each)));
    useAuthStore.setState({ accessToken: 'Hùng' });
    await act(async () => goOn());
  };
  // `goesOn` lets a write outlive its screen, but it doesn't outweigh the end of the session.
  await pressAndPassOn({ ...there, prepare: wait, goesOn: () => true });
  expect(there.send).not.toHaveBeenCalled();
  await pressAndPassOn({ ...there, send: wait });
  const isTheirs = jest.fn();
  there.trouble.push('lost');
  // `wait` yields undefined, so the look-up returns the match 'đơn' only after the change of
  // person, when `isTheirs` must no longer be asked.
  await pressAndPassOn({ ...there, lookUp: async () => (await wait()) ?? 'đơn', isTheirs });
  expect(isTheirs).not.toHaveBeenCalled();
  expect(outcomes).toEqual([undefined, undefined, undefined]);
});
