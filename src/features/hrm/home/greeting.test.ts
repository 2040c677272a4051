/*
 * Fakes the clock at the edges of the greeting's hours, with +07:00 written out so the machine's
 * zone doesn't matter.
 */
import { greeting } from './greeting';

test.each([
  ['04:59', 'tối'],
  ['05:00', 'sáng'],
  ['10:59', 'sáng'],
  ['11:00', 'trưa'],
  ['13:00', 'chiều'],
  ['18:00', 'tối'],
])('at %s in Vietnam it is %s', (time, part) => {
  jest.useFakeTimers({ now: Date.parse(`2026-03-10T${time}:00+07:00`) });
  expect(greeting()).toBe(`Chào buổi ${part}`);
  jest.useRealTimers();
});
