/*
 * Builds the warnings from two sources: the signed-in person's copies stored on the phone, and the
 * uploads that the query client is still running.
 */
import { queryClient } from '@/services/query/queryClient';
import { interruptedInterviews } from '@/stores/interruptedInterviews';
import { currentUserId } from '@/stores/useAuthStore';
import { recordingKeys } from './useUploadQueries';

/** Warnings before a sign-out, which deletes notes and recordings that have not reached the service. */
export function unsavedInterviewTexts(): string[] {
  const hasAny = (of: (person: string) => object) => Object.keys(of(String(currentUserId()))).length > 0;
  const { notes, takes } = interruptedInterviews;
  const texts: string[] = [];
  // Either source is enough, and a take found in both still gives a single warning.
  if (hasAny(takes.of) || queryClient.isMutating({ mutationKey: recordingKeys.uploading }))
    texts.push('Còn bản ghi âm phỏng vấn chưa tải lên, sẽ mất khi đăng xuất.');
  if (hasAny(notes.of)) texts.push('Còn nhận xét phỏng vấn chưa lưu, sẽ mất khi đăng xuất.');
  return texts;
}
