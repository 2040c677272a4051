import { Linking } from 'react-native';
import type { HrmApiError } from '@/services/apis/apiErrors';
import { enabledIf, useHrmQuery, type HrmReadOptions } from '@/services/hrm/hrmRequest';
import { queryClient } from '@/services/query/queryClient';
import { useAppMutation } from '@/services/query/useAppMutation';
import { currentSession } from '@/stores/useAuthStore';
import { unwrapHrmDetail, type HrmDetailEnvelope } from '@/utils/hrm/hrmEnvelope';
import { useIsUnmounted } from '@/hooks/useIsUnmounted';
import * as api from '../recruitmentApi';
import type { InterviewNote, InterviewNotes, InterviewRecording, NoteAttachment } from '../recruitmentApi';
import { interviewKeys, silentWrite } from '../useInterviewQueries';
import { uploadEvaluationSheet, uploadRecording, type RecordingUpload, type SheetUpload } from './uploadSteps';

export const recordingKeys = {
  // Invalidated together with everything else about interviews.
  list: (interviewId: string) => [...interviewKeys.all, 'recordings', interviewId],
  uploading: ['uploading a recording'],
};

const readRecordings = async (interviewId: string) =>
  unwrapHrmDetail((await api.listInterviewRecordings(interviewId)).data)?.items ?? [];

export const useInterviewRecordingsQuery = (interviewId: string, options?: HrmReadOptions) =>
  useHrmQuery(recordingKeys.list(interviewId), () => readRecordings(interviewId), {
    keepData: false,
    staleTime: 0,
    ...enabledIf(interviewId, options),
  });

/** Fetches the recordings now, even if they are cached, and updates the screens that show them. */
export const fetchRecordings = (interviewId: string) =>
  queryClient.fetchQuery({
    queryKey: recordingKeys.list(interviewId),
    queryFn: () => readRecordings(interviewId),
    staleTime: 0,
  });

/** The same for notes, but always with a new request: an earlier one that never ends must not block it. */
export async function fetchNotes(interviewId: string): Promise<InterviewNotes | null | undefined> {
  const { hasEnded } = currentSession();
  const notes = unwrapHrmDetail((await api.listInterviewNotes(interviewId)).data);
  // Not cached for the next person: `mine` marks the notes of the person who has fetched them.
  if (notes && !hasEnded()) queryClient.setQueryData(interviewKeys.notes(interviewId), notes);
  return notes;
}

const renew = (queryKey: readonly unknown[]) => queryClient.invalidateQueries({ queryKey });

type Upload<TKnown, TVariables, TData> = {
  queryKey: readonly unknown[];
  mutationKey?: readonly unknown[];
  write: (variables: TVariables) => Promise<TData>;
  /** Applies the write to the cached data, in case they can't be fetched again just now. */
  change: (known: TKnown, data: TData, variables: TVariables) => TKnown;
  /** Statuses of refusals that show that the cached data are out of date. */
  outdated: readonly number[];
};

const useUpload = <TKnown, TVariables, TData>({
  queryKey,
  mutationKey,
  write,
  change,
  outdated,
}: Upload<TKnown, TVariables, TData>) =>
  useAppMutation<TData, TVariables, unknown, HrmApiError>({
    ...silentWrite,
    mutationKey,
    mutationFn: write,
    onSuccess: (data, variables) => {
      queryClient.setQueryData<TKnown>(queryKey, (known) => known && change(known, data, variables));
      return renew(queryKey);
    },
    onError: ({ status }) => (status && outdated.includes(status) ? renew(queryKey) : undefined),
  });

/** Fetches a file's address, which expires soon, and lets the system open it, unless the screen has been left. */
function useOpener(
  queryKey: readonly unknown[],
  readAddress: (id: string) => Promise<{ data: HrmDetailEnvelope<{ url: string }> }>,
) {
  const hasLeft = useIsUnmounted();
  return useAppMutation<void, string, unknown, HrmApiError>({
    ...silentWrite,
    mutationFn: async (id) => {
      const address = unwrapHrmDetail((await readAddress(id)).data);
      if (!address) throw new Error('The service told no address');
      if (!hasLeft()) await Linking.openURL(address.url);
    },
    onError: ({ status }) => (status === 404 ? renew(queryKey) : undefined),
  });
}

export const useUploadRecordingMutation = (interviewId: string) =>
  useUpload({
    queryKey: recordingKeys.list(interviewId),
    mutationKey: recordingKeys.uploading,
    write: (upload: Omit<RecordingUpload, 'interviewId'>) => uploadRecording({ interviewId, ...upload }),
    change: (known: InterviewRecording[], own) => (own?.mine ? [own, ...known.filter(({ mine }) => !mine)] : known),
    outdated: [409],
  });

export const useDeleteRecordingMutation = (interviewId: string) =>
  useUpload({
    queryKey: recordingKeys.list(interviewId),
    write: (recordingId: string) => api.deleteInterviewRecording(interviewId, recordingId),
    change: (known: InterviewRecording[], _answer, recordingId) => known.filter(({ id }) => id !== recordingId),
    outdated: [404],
  });

export const useListenRecordingMutation = (interviewId: string) =>
  useOpener(recordingKeys.list(interviewId), (id) => api.getInterviewRecordingDownloadUrl(interviewId, id));

const withSheet = (note: InterviewNote, sheet: NoteAttachment): InterviewNote => ({
  ...note,
  attachments: [...(note.attachments ?? []), sheet],
});

export const useAttachSheetMutation = (interviewId: string, authorEmployeeId: string) =>
  useUpload({
    queryKey: interviewKeys.notes(interviewId),
    write: (upload: Pick<SheetUpload, 'file' | 'onStored'>) =>
      uploadEvaluationSheet({ interviewId, authorEmployeeId, ...upload }),
    change: (known: InterviewNotes, sheet) => ({
      ...known,
      items: known.items?.map((note) => (note.mine && sheet?.id ? withSheet(note, sheet) : note)),
    }),
    outdated: [404, 409],
  });

export const useOpenSheetMutation = (interviewId: string, authorEmployeeId: string) =>
  useOpener(interviewKeys.notes(interviewId), (id) =>
    api.getInterviewNoteSheetDownloadUrl(interviewId, authorEmployeeId, id),
  );
