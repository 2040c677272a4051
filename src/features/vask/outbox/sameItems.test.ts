/*
 * Plays a cook and a colleague measuring the same two fridges, in 12 seeded random runs over a
 * network that loses requests and answers. The fake service keeps `task`, the query cache holds
 * what the cook's screen shows, and the real outbox works between them. `arrived`, `read` and
 * `replacedUnread` record what happened, and the checks at the end compare them once the queue has
 * been emptied.
 */
import { vaskItem, vaskTask } from '../../../../test/vaskTask';
import { Alert, type AlertButton } from 'react-native';
import { queryClient } from '@/services/query/queryClient';
import { useAuthStore } from '@/stores/useAuthStore';
import type { VaskTask } from '@/utils/vask/taskRecords';
import * as api from '../data/tasksApi';
import { vaskTaskDetailKeys } from '../vaskKeys';
import { sendOrQueue } from './sendOrQueue';
import { flushVaskOutbox, getVaskOutboxSnapshot } from './vaskOutbox';

// A cook in a cellar with a bad network measures the same fridges as a colleague upstairs. A number of his that had to
// wait must not replace one of hers that he hasn't seen, and his last number for each fridge must arrive, or be shown
// to him beside hers.

jest.mock('react-native', () => ({ Alert: { alert: jest.fn() } }));
jest.mock('@/platform/files', () => ({}));
jest.mock('@/platform/toast');
jest.mock('../data/tasksApi');

const FRIDGES = ['1', '2'];
const COOK = { id: 'cook', fullName: 'Hùng' };
const COLLEAGUE = { id: 'colleague', fullName: 'Lan' };
/**
 * Waits on a real timer, so that pending promises get time to finish.
 */
const settled = () => new Promise((done) => setTimeout(done, 3));
const queryKey = vaskTaskDetailKeys.detail('task-1');

const waits = (fridge: string, value?: number) =>
  getVaskOutboxSnapshot().some(
    ({ payload }) =>
      'measuredValue' in payload &&
      payload.checklistItemId === fridge &&
      (value ?? payload.measuredValue) === payload.measuredValue,
  );

test.each(Array.from({ length: 12 }, (_, seed) => seed + 1))('no number gets lost, random run %i', async (seed) => {
  let state = seed * 7919;
  // A seeded generator, so a failing run can be repeated with the same numbers. For seed 1 the
  // state goes from 7919 to 382258049; shifted by 4 that is 23891128, and modulo 3 it gives 1, so
  // the first round has a bad network.
  const random = (below: number) => ((state = (state * 48271) % 2147483647) >> 4) % below;
  let task: VaskTask = vaskTask({
    checklist: FRIDGES.map((id) => vaskItem({ id, type: 'measurement', outcome: null })),
  });
  const arrived = new Set<number>();
  const read = new Set<number>();
  const replacedUnread: number[] = [];
  let isBad = false;
  /** The number that is sent at once, without fetching the task first. */
  let sentAtOnce: number | undefined;
  let now = Date.parse('2026-06-15T10:00:00Z');

  const measure = (fridge: string, measuredValue: number, recordedBy: typeof COOK, actedAt: string) => {
    // The service keeps whole seconds only: 10:00:00.450 is stored as 10:00:00, so its times can
    // be earlier than those in the outbox.
    const at = `${actedAt.slice(0, 19)}Z`;
    const outcome = { passed: true, measuredValue, recordedBy, actedAt: at, locked: false };
    task = { ...task, checklist: task.checklist.map((item) => (item.id === fridge ? { ...item, outcome } : item)) };
    arrived.add(measuredValue);
  };
  const overNetwork = async <Answer>(work: () => Answer): Promise<Answer> => {
    // On a bad network, 0 loses the request before the work is done and 1 loses the answer after
    // it, so the service may hold a number that the app believes unsent. 2 and 3 succeed, and a
    // good network always takes 3.
    const fate = isBad ? random(4) : 3;
    if (fate === 0) throw { message: 'No answer' };
    const answer = work();
    if (fate === 1) throw { message: 'No answer' };
    return answer;
  };
  jest.mocked(api.getTaskDetail).mockImplementation(() => overNetwork(() => ({ data: { data: task } }) as never));
  jest.mocked(api.recordChecklistItemResult).mockImplementation(({ checklistItemId, actedAt, ...result }) => {
    const { measuredValue } = result as { measuredValue: number };
    const isFirst = measuredValue === sentAtOnce;
    // Cleared at the first call, so a later retry of the same number is no longer exempt and must
    // not replace an unread one.
    sentAtOnce = undefined;
    return overNetwork(() => {
      const before = task.checklist.find(({ id }) => id === checklistItemId)!.outcome;
      const isUnread = before?.recordedBy.id === COLLEAGUE.id && !read.has(before.measuredValue!);
      if (isUnread && !isFirst) replacedUnread.push(before.measuredValue!);
      measure(checklistItemId, measuredValue, COOK, actedAt);
      return { data: { data: null } } as never;
    });
  });
  jest.mocked(Alert.alert).mockImplementation((_title, text, buttons) => {
    // Both numbers in the question stand behind an opening quote mark and now count as read,
    // whichever button is pressed.
    for (const [, value] of text!.matchAll(/“(\d+)/g)) read.add(Number(value));
    const choices = buttons as AlertButton[];
    void settled().then(() => choices[random(choices.length)]!.onPress!());
  });
  /** The cook sees the numbers on the screen, except where his own waiting number covers the colleague's. */
  const look = () => {
    for (const { id, outcome } of queryClient.getQueryData<VaskTask>(queryKey)!.checklist)
      if (outcome && !waits(id)) read.add(outcome.measuredValue!);
  };

  useAuthStore.setState({ accessToken: '1', isAuthorized: true, user: { id: 1, full_name: 'Hùng' } as never });
  queryClient.setQueryData(queryKey, task);
  const last = new Map<string, number>();
  // Each number is used at most once, by the cook or the colleague, so a number alone identifies
  // its measurement.
  for (let value = 1; value <= 40; value++) {
    isBad = random(3) > 0;
    // Steps are either 0 to 89 whole seconds or 0 to 899 milliseconds, so some measurements fall
    // within the same second.
    now += random(3) ? 1000 * random(90) : random(900);
    const fridge = FRIDGES[random(2)]!;
    const actedAt = new Date(now).toISOString();
    const act = random(8);
    // Of 8 values, 0 and 1 let the colleague measure, 2 flushes the queue and 3 refreshes the
    // screen if the network is good. The rest, and 3 on a bad network, let the cook measure.
    if (act < 2) measure(fridge, value, COLLEAGUE, actedAt);
    else if (act === 2) await flushVaskOutbox();
    else if (act === 3 && !isBad) queryClient.setQueryData(queryKey, task);
    else {
      look();
      // Only a number with none waiting for its fridge is sent directly; the others have to queue.
      if (!waits(fridge)) sentAtOnce = value;
      const payload = { checklistItemId: fridge, measuredValue: value };
      await sendOrQueue({ taskId: 'task-1', operation: 'record_result', payload, actedAt });
      last.set(fridge, value);
    }
    // The first wait gives time for an alert's button to be pressed, the second for the work that
    // follows.
    await settled();
    await settled();
  }
  isBad = false;
  // The limit ends the loop if the queue never empties, and the next check then fails.
  for (let tries = 0; getVaskOutboxSnapshot().length && tries < 60; tries++) {
    await flushVaskOutbox();
    await settled();
    await settled();
  }
  expect(getVaskOutboxSnapshot()).toEqual([]);
  expect(replacedUnread).toEqual([]);
  // The cook's last number for each fridge must have reached the service or been shown to him in a
  // question.
  for (const value of last.values()) expect(arrived.has(value) || read.has(value)).toBe(true);
  queryClient.clear();
});
