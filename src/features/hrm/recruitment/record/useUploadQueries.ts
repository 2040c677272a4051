/*
 * Reads and writes the recordings and evaluation sheets of an interview. Queries and one-off
 * fetches share their cache keys, so a fetch made before a decision also refreshes the lists on
 * screen. Writes go through `useUpload`, which renews the list concerned after a success and after
 * the refusals that show it to be outdated. `useOpener` gets a fresh address for each opening and
 * hands it to the system.
 */
import { useEffect, useRef } from 'react';
import { Linking } from 'react-native';
import type { HrmApiError } from '@/services/apis/apiErrors';
import { queryClient } from '@/services/query/queryClient';
import { useAppMutation } from '@/services/query/useAppMutation';
import { unwrapHrmDetail, type HrmDetailEnvelope } from '@/utils/hrm/hrmEnvelope';
import { withoutNulls } from '@/utils/withoutNulls';
import { readyIf, useHrmQuery, type HrmReadOptions } from '../../hrmRequest';
import * as api from '../recruitmentApi';
import type { InterviewRecording } from '../recruitmentApi';
import { interviewKeys, silentWrite } from '../useInterviewQueries';
import { uploadEvaluationSheet, uploadRecording, type RecordingUpload, type SheetUpload } from './uploadSteps';

export const recordingKeys = {
  // Renewed with everything else about interviews.
  list: (interviewId: string) => [...interviewKeys.all, 'recordings', interviewId],
};

/**
 * An answer without a detail counts as an empty list, not as an error.
 */
const readRecordings = async (interviewId: string) =>
  withoutNulls(unwrapHrmDetail((await api.listInterviewRecordings(interviewId)).data)?.items ?? []);

export const useInterviewRecordingsQuery = (interviewId: string, options?: HrmReadOptions) =>
  useHrmQuery(recordingKeys.list(interviewId), () => readRecordings(interviewId), {
    keepData: false,
    staleTime: 0,
    ...readyIf(interviewId, options),
  });

/** Asks the service now; whoever shows the list learns of it, too. */
export const fetchRecordings = (interviewId: string) =>
  queryClient.fetchQuery({
    queryKey: recordingKeys.list(interviewId),
    queryFn: () => readRecordings(interviewId),
    staleTime: 0,
  });

/**
 * With a `staleTime` of 0 a cached answer is never good enough, which `useNoteForm` relies on when
 * it compares notes before a save.
 */
export const fetchNotes = (interviewId: string) =>
  queryClient.fetchQuery({
    queryKey: interviewKeys.notes(interviewId),
    queryFn: async () => unwrapHrmDetail((await api.listInterviewNotes(interviewId)).data),
    staleTime: 0,
  });

const renew = (queryKey: readonly unknown[]) => queryClient.invalidateQueries({ queryKey });

/** A write that renews `queryKey`, also after the refusals that say that it is out of date. */
const useUpload = <TData, TVariables>(
  queryKey: readonly unknown[],
  write: (variables: TVariables) => Promise<TData>,
  outdated: readonly number[],
  onSuccess?: (data: TData) => void,
) =>
  useAppMutation<TData, TVariables, unknown, HrmApiError>({
    ...silentWrite,
    mutationFn: write,
    onSuccess: (data) => {
      // Runs before the renewal, so that the refetch has the last word over what this puts into
      // the cache.
      onSuccess?.(data);
      return renew(queryKey);
    },
    // A failure without a status says nothing about the list, so nothing is fetched again.
    onError: ({ status }) => (status && outdated.includes(status) ? renew(queryKey) : undefined),
  });

/** Asks for a file's address, which runs out soon, and lets the system open it: for whoever is still there. */
function useOpener(
  queryKey: readonly unknown[],
  readAddress: (id: string) => Promise<{ data: HrmDetailEnvelope<{ url: string }> }>,
) {
  // A ref and not state, because the mutation reads it after its wait and nothing on screen
  // depends on it.
  const isHere = useRef(false);
  useEffect(() => {
    isHere.current = true;
    return () => void (isHere.current = false);
  }, []);
  return useAppMutation<void, string, unknown, HrmApiError>({
    ...silentWrite,
    mutationFn: async (id) => {
      const address = unwrapHrmDetail((await readAddress(id)).data);
      // This error has no status, so `onError` below leaves the list as it is.
      if (!address) throw new Error('The service told no address');
      // Fetching the address takes time; whoever has left the screen by then isn't pulled out of
      // the app.
      if (isHere.current) await Linking.openURL(address.url);
    },
    // The file is gone, so the list that offered it has to be read again.
    onError: ({ status }) => (status === 404 ? renew(queryKey) : undefined),
  });
}

export const useUploadRecordingMutation = (interviewId: string) =>
  useUpload(
    recordingKeys.list(interviewId),
    (upload: Omit<RecordingUpload, 'interviewId'>) => uploadRecording({ interviewId, ...upload }),
    [409],
    // It stands there also when the list can't be fetched just now.
    (own) => {
      // Puts the new recording first and drops the reader's former one, so that the list holds one
      // of their own: from theirs A and another's B, uploading C makes C, B. A list not yet loaded
      // starts as empty.
      if (own?.mine)
        queryClient.setQueryData<InterviewRecording[]>(recordingKeys.list(interviewId), (known = []) => [
          own,
          ...known.filter(({ mine }) => !mine),
        ]);
    },
  );

/**
 * A 404 means that the recording had already been deleted, and the list still showing it is
 * renewed.
 */
export const useDeleteRecordingMutation = (interviewId: string) =>
  useUpload(recordingKeys.list(interviewId), (id: string) => api.deleteInterviewRecording(interviewId, id), [404]);

export const useListenRecordingMutation = (interviewId: string) =>
  useOpener(recordingKeys.list(interviewId), (id) => api.getInterviewRecordingDownloadUrl(interviewId, id));

/**
 * Sheets belong to the notes, so it is the notes that are renewed, also when the note is missing
 * (404) or conflicts with the upload (409).
 */
export const useAttachSheetMutation = (interviewId: string, authorEmployeeId: string) =>
  useUpload(
    interviewKeys.notes(interviewId),
    (upload: Pick<SheetUpload, 'file' | 'onStored'>) =>
      uploadEvaluationSheet({ interviewId, authorEmployeeId, ...upload }),
    [404, 409],
  );

/**
 * The id passed to the mutation is the sheet's; interview and author are fixed when the hook is
 * called.
 */
export const useOpenSheetMutation = (interviewId: string, authorEmployeeId: string) =>
  useOpener(interviewKeys.notes(interviewId), (id) =>
    api.getInterviewNoteSheetDownloadUrl(interviewId, authorEmployeeId, id),
  );
