/*
 * Presses its way through the mock-up screens to show that their controls cause no network request
 * and open no unknown key, then tests the placeholder, the key prefix and the uniqueness of keys.
 * The router, `fetch` and `XMLHttpRequest` are watched by mocks, whose recorded calls are compared
 * at the end of a run. Controls are recognised by name, because their elements are replaced
 * whenever the screen is mounted again.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { router } from 'expo-router';
import type { ReactTestInstance } from 'react-test-renderer';
import { PROTO_COMPONENTS } from './protoComponents';
import { goProto, protoShort } from './protoNavigation';
import { PROTO_BY_SHORT, PROTO_SCREENS } from './protoScreens';
import { ProtoScreenHost } from './ProtoScreenHost';

jest.mock('expo-router', () => ({ router: { push: jest.fn(), back: jest.fn(), canGoBack: () => true } }));
const push = jest.mocked(router.push);
const fetch = jest.spyOn(globalThis, 'fetch');
const request = jest.fn();
// Creating a request object is enough to be recorded, even if it is never sent.
Object.assign(globalThis, { XMLHttpRequest: request });

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/**
 * An address without this exact beginning stays whole and so fails the check for known keys.
 */
const pushedKeys = () => push.mock.calls.map(([address]) => String(address).replace('/(screens)/hrm-proto/', ''));

/** Keys that mock-ups open although no such screen exists. */
const UNDRAWN = ['STAFF-ORDERS', 'STAFF-APPS', 'MANAGER-MORE', 'MANAGER-EMPLOYEE-DETAIL'];

/**
 * Host elements have a string as their type. Leaving out the components around them keeps a
 * control from being found more than once.
 */
const hosts = () => screen.UNSAFE_root.findAll(({ type }) => typeof type === 'string');
/**
 * `Pressable` hands `onClick` to its host view, which marks it as a control. A disabled one is
 * left out until the screen enables it, for example after its fields are filled.
 */
const controls = () => hosts().filter(({ props }) => props.onClick && !props.accessibilityState?.disabled);
/** Identifies a control by its texts, in which all numbers count as the same. */
const nameOf = (control: ReactTestInstance) =>
  [
    control.props.accessibilityLabel,
    ...control.findAll(({ type }) => String(type) === 'Text').flatMap(({ props }) => props.children),
  ]
    .filter((part) => typeof part === 'string')
    .join(' ')
    .replace(/\d+/g, '0');

test.each(Object.keys(PROTO_COMPONENTS))('%s sends nothing and opens only known screens', (short) => {
  render(<ProtoScreenHost short={short} />);
  // Names enter `pressed` only after they entered `known`, so equal sizes mean that nothing is
  // left to press.
  const pressed = new Set<string>();
  const known = new Set<string>();
  let dice = 1;
  // Presses controls in a random but repeatable order until each was pressed. Every 40 steps a new screen brings back
  // what was read, removed or sent. Its fields are empty at first, and filled in later.
  for (let step = 1; step < 1000; step++) {
    if (step % 40 === 0) {
      screen.unmount();
      render(<ProtoScreenHost short={short} />);
    }
    for (const input of hosts().filter(({ type }) => String(type) === 'TextInput')) {
      // Remainders 0 to 11 of each 40 steps keep the fields empty, the rest fill them. At
      // remainder 1 even an empty field gets a change event, so its handler also runs with an
      // empty text.
      if (step % 40 < 12) {
        if (input.props.value || step % 40 === 1) fireEvent.changeText(input, '');
      } else if (!input.props.value)
        fireEvent.changeText(input, input.props.maxLength === 5 ? '15:00' : 'Lý do đủ dài để gửi');
    }
    // Read after the fields have changed, since their content can enable or add controls.
    const all = controls();
    const names = all.map(nameOf);
    names.forEach((name) => known.add(name));
    // Waits until one full round has passed, so the run can't end before the filled fields and a
    // fresh screen were tried.
    if (step > 40 && known.size === pressed.size) break;
    const fresh = names.flatMap((name, i) => (pressed.has(name) ? [] : [i]));
    // With nothing new in sight any control may be pressed, as that can lead to a state which
    // shows others.
    const from = fresh.length ? fresh : names.map((_, i) => i);
    // The same start gives the same sequence, so a failing run can be repeated press for press.
    // The product stays below 2^53 and is therefore exact.
    const chosen = from[(dice = (dice * 16807) % 2147483647) % from.length]!;
    pressed.add(names[chosen]!);
    fireEvent.press(all[chosen]!);
    // Every third step waits 3 seconds so that longer timers finish too. The short waits press
    // controls while such timers still run.
    act(() => jest.advanceTimersByTime(step % 3 ? 100 : 3000));
  }
  expect([...known].filter((name) => !pressed.has(name))).toEqual([]);
  expect(pushedKeys().filter((key) => !PROTO_BY_SHORT[key] && !UNDRAWN.includes(key))).toEqual([]);
  expect([fetch.mock.calls, request.mock.calls]).toEqual([[], []]);
});

test('a key without a screen shows a placeholder with the key as its title', () => {
  render(<ProtoScreenHost short="STAFF-ORDERS" />);
  expect(screen.getByText('STAFF-ORDERS')).toBeTruthy();
  expect(screen.getByText('prototypes/html/PROTOTYPE-SCREEN-STAFF-ORDERS.html')).toBeTruthy();
});

test('the prefix of a key is removed once, and only at the start', () => {
  expect(protoShort('PROTOTYPE-SCREEN-PROTOTYPE-SCREEN-A')).toBe('PROTOTYPE-SCREEN-A');
  expect(protoShort('A-PROTOTYPE-SCREEN-B')).toBe('A-PROTOTYPE-SCREEN-B');
  goProto('PROTOTYPE-SCREEN-MANAGER-HOME');
  expect(push).toHaveBeenLastCalledWith('/(screens)/hrm-proto/MANAGER-HOME');
});

test('each screen has a key of its own', () => {
  // A duplicate key would make the set smaller than the list. The number has to follow when a
  // screen is added or removed.
  expect(new Set(PROTO_SCREENS.map(({ short }) => short)).size).toBe(37);
  expect(PROTO_BY_SHORT.constructor).toBeUndefined();
});
