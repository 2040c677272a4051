/*
 * Checks the warnings shown before a sign-out, for copies stored on the phone and for an upload
 * that is still running.
 */
import { queryClient } from '@/services/query/queryClient';
import { interruptedInterviews } from '@/stores/interruptedInterviews';
import { useAuthStore } from '@/stores/useAuthStore';
import { unsavedInterviewTexts } from './unsavedInterviewTexts';
import { recordingKeys } from './useUploadQueries';

jest.mock('@/platform/files', () => ({}));

const { notes, takes } = interruptedInterviews;
const recording = 'Còn bản ghi âm phỏng vấn chưa tải lên, sẽ mất khi đăng xuất.';

test('before signing out, people are shown which of their own interview notes and recordings would be lost', () => {
  useAuthStore.setState({ user: { id: 4 } as never });
  // Stored for person 5 while person 4 is signed in, so it must not cause a warning.
  notes.set('5', 'a', { values: {} });
  expect(unsavedInterviewTexts()).toEqual([]);
  notes.set('4', 'a', { values: {} });
  takes.set('4', 'a', { uri: 'file:///take.m4a' });
  expect(unsavedInterviewTexts()).toEqual([recording, 'Còn nhận xét phỏng vấn chưa lưu, sẽ mất khi đăng xuất.']);
  notes.set('4', 'a');
  takes.set('4', 'a');
  // This promise never settles, so the mutation stays pending and causes the warning by itself,
  // with the stored copies already deleted.
  const upload = { mutationKey: recordingKeys.uploading, mutationFn: () => new Promise(() => {}) };
  void queryClient.getMutationCache().build(queryClient, upload).execute(undefined);
  expect(unsavedInterviewTexts()).toEqual([recording]);
});
