import type * as SecureStore from '@/platform/secureStore';
import type * as Auth from './useAuthStore';
import type * as Interviews from './interruptedInterviews';

const KEY = 'interrupted_interviews';
const [take, notes] = [{ uri: 'file:///kept/1.m4a' }, { values: {}, seen: {} }];

/** The app from its beginning, with what its encrypted store holds. */
function startApp(stored?: string | null) {
  jest.resetModules();
  const store = jest.requireActual<typeof SecureStore>('@/platform/secureStore');
  if (stored) store.setItem(KEY, stored);
  const { interruptedInterviews } = jest.requireActual<typeof Interviews>('./interruptedInterviews');
  const { useAuthStore } = jest.requireActual<typeof Auth>('./useAuthStore');
  return {
    ...interruptedInterviews,
    stored: () => store.getItem(KEY),
    signIn: (id: number) => useAuthStore.getState().setUserProfile({ user: { id } as never }),
  };
}

test.each([
  ['their own', 1, true],
  ['nobody else’s', 2, false],
])('what a dead app has left of an interview is %s', (_whose, next, isTheirs) => {
  const first = startApp();
  first.signIn(1);
  first.set('1', 'takes', 'i1', take);
  first.set('1', 'notes', 'i1', notes);

  const app = startApp(first.stored());
  app.signIn(next);
  expect([app.get('1', 'takes'), app.get('1', 'notes')]).toEqual(isTheirs ? [{ i1: take }, { i1: notes }] : [{}, {}]);
});
