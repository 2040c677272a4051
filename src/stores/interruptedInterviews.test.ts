/*
 * Carries stored text from one app start into a second one and checks whose unfinished work is
 * still there. Each start loads fresh modules, so only that text connects them. The sign-in of the
 * second start triggers the deletion.
 */
import type * as KeyValueStore from '@/platform/keyValueStore';
import type * as SecureStore from '@/platform/secureStore';
import type * as Interviews from './interruptedInterviews';
import type * as Auth from './useAuthStore';

const [take, notes] = [{ uri: 'file:///kept/1.m4a' }, { values: { comment: 'Nhanh nhẹn' } }];

/** Starts the app again with what the phone has stored, plain and encrypted. */
function startApp([plain, secret]: readonly (string | null)[] = []) {
  jest.resetModules();
  const { keyValueStore } = jest.requireActual<typeof KeyValueStore>('@/platform/keyValueStore');
  const secureStore = jest.requireActual<typeof SecureStore>('@/platform/secureStore');
  // `ownWork` reads its key on first use and then answers from memory, so the text must be there
  // before that.
  if (plain) keyValueStore.setItem('interrupted_interview_takes', plain);
  if (secret) secureStore.setItem('interrupted_interview_notes', secret);
  const { interruptedInterviews } = jest.requireActual<typeof Interviews>('./interruptedInterviews');
  const { useAuthStore } = jest.requireActual<typeof Auth>('./useAuthStore');
  return {
    ...interruptedInterviews,
    stored: () => [
      keyValueStore.getItem('interrupted_interview_takes'),
      secureStore.getItem('interrupted_interview_notes'),
    ],
    signIn: (id: number) => useAuthStore.getState().setUserProfile({ user: { id } as never }),
  };
}

test.each([
  ['restored for the same person', 1, true],
  ['deleted when another person signs in', 2, false],
])('after a restart, unfinished interview work is %s', (_whose, next, isTheirs) => {
  const first = startApp();
  first.signIn(1);
  first.takes.set('1', 'i1', take);
  first.notes.set('1', 'i1', notes);
  expect(first.stored()[0]).not.toContain('Nhanh nhẹn');

  const app = startApp(first.stored());
  // After a restart `lastUserId` is undefined, so this goes through `forgetOthers`. Owner '1'
  // differs from '2' but not from '1'. Both records are emptied before the first `await`, so the
  // checks can follow at once.
  app.signIn(next);
  expect([app.takes.of('1'), app.notes.of('1')]).toEqual(isTheirs ? [{ i1: take }, { i1: notes }] : [{}, {}]);
  expect(app.stored().map((text) => text!.includes('i1'))).toEqual([isTheirs, isTheirs]);
});
