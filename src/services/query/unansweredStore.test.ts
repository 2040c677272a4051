/*
 * Checks which unanswered writes a form gets back after a restart, and what of them reaches the
 * phone's storage. A restart is played by loading the modules afresh over prepared storage. Forms
 * opened after the same start share one store, but each remembers for itself which requests it has
 * sent.
 */
import type * as KeyValueStore from '@/platform/keyValueStore';
import type * as AuthStore from '@/stores/useAuthStore';
import type * as UnansweredStore from './unansweredStore';

const KEY = 'unanswered_payments';
const MINUTE = 60_000;
const order = { kind: 'order', keptFor: 30 * MINUTE };
type Dish = { dish: string; address?: string };

/** Starts the app again, with `stored` on the phone. */
function start(stored: readonly object[], person = 1) {
  // The order matters: the store reads the phone while its module loads, so the entries must be
  // written before. The person can follow later, because the sender is looked up only when a form
  // opens.
  jest.resetModules();
  const { keyValueStore } = jest.requireActual<typeof KeyValueStore>('@/platform/keyValueStore');
  keyValueStore.setItem(KEY, JSON.stringify(stored));
  const { unansweredWrites } = jest.requireActual<typeof UnansweredStore>('./unansweredStore');
  jest.requireActual<typeof AuthStore>('@/stores/useAuthStore').useAuthStore.setState({ user: { id: person } });
  return {
    open: () =>
      unansweredWrites<Dish, undefined>(order, {
        isSame: (one, other) => one.dish === other.dish,
        fieldsOf: ({ dish }) => ({ trace: { dish } }),
      }),
    read: () => JSON.parse(keyValueStore.getItem(KEY)!) as object[],
  };
}

test('after a restart, a form finds only requests of the same person for the same thing, while they are recent', () => {
  const now = Date.now();
  const sent = (dish: string, fields: object = {}) => ({
    ...order,
    by: '1',
    at: now - MINUTE,
    request: { dish },
    ...fields,
  });
  const old = sent('lẩu', { at: now - 31 * MINUTE });
  const others = [sent('cơm'), sent('lẩu', { by: '2' }), sent('lẩu', { kind: 'creation' })];
  const { open, read } = start([sent('lẩu'), old, ...others]);
  expect(open().get({ dish: 'lẩu' })).toEqual([sent('lẩu')]);
  // Only the expired entry is gone, removed at the start; `get` merely leaves the others out.
  expect(read()).toEqual([sent('lẩu'), ...others]);
});

test('a form finds whatever it has sent itself, of which only what identifies it is stored', () => {
  const { open, read } = start([]);
  const form = open();
  const [soup, rice] = [{ dish: 'lẩu', address: '68 Nguyễn Huệ' }, { dish: 'cơm' }];
  const write = { request: soup, known: undefined, at: Date.now() - 40 * MINUTE, error: new Error() };
  form.set([{ ...write, at: Date.now() }], soup);
  expect(read()).toMatchObject([{ by: '1', request: { dish: 'lẩu' } }]);
  expect(JSON.stringify(read())).not.toMatch(/address|error/);
  // The write is now 40 minutes old, past its 30. This form still gets it, even when asking about
  // rice, because it passed `soup` to `set` itself.
  form.set([write], soup);
  expect([form.get(rice).length, open().get(soup).length]).toEqual([1, 0]);
  form.set([], rice);
  expect(read()).toEqual([]);
});
