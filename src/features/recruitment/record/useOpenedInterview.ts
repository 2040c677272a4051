import type { UseQueryResult } from '@tanstack/react-query';
import { useState } from 'react';
import { splitNotes } from '../interviewNotes';
import type { Interview, InterviewNotes } from '../recruitmentApi';
import { useInterviewNotesQuery, useInterviewQuery } from '../useInterviewQueries';

/** The last answer that has come since the screen opened. */
const freshData = <T>({ data, isFetchedAfterMount, isSuccess }: UseQueryResult<T | null, unknown>): T | undefined =>
  // After a failure, too, it counts as fetched.
  (isFetchedAfterMount && isSuccess && data) || undefined;

type Opened = {
  interview: Interview;
  notes: InterviewNotes;
  /** The reader is one of the interviewers; who no longer is still keeps what they have typed. */
  takesPart: boolean;
};

/**
 * An interview with its notes, both asked for at every opening: over an older answer a form would lack the draft, and
 * saving it would replace the draft with nothing. Once they are there, no failure takes them away.
 */
export function useOpenedInterview(id: string) {
  const interviewQuery = useInterviewQuery(id, { refetchOnMount: 'always' });
  const notesQuery = useInterviewNotesQuery(id, { refetchOnMount: 'always' });
  const [opened, setOpened] = useState<Opened>();

  const interview = freshData(interviewQuery) ?? opened?.interview;
  const notes = freshData(notesQuery) ?? opened?.notes;
  if (interview && notes && (interview !== opened?.interview || notes !== opened?.notes)) {
    // The two were asked for side by side: a form for a note that only one of them knows would be empty.
    const isWhole = !interview.myNote || interview.myNote === 'none' || !!splitNotes(notes.items).mine;
    if (opened || isWhole) setOpened({ interview, notes, takesPart: !!opened?.takesPart || !!interview.myNote });
  }

  const { error } = interviewQuery.isError ? interviewQuery : notesQuery;
  const isFinal = !id || error?.status === 403 || error?.status === 404;
  return {
    opened,
    // What failed before the screen opened is being asked for anew.
    isLoading: [interviewQuery, notesQuery].some(
      ({ isError, isFetchedAfterMount, fetchStatus }) => !(isError && isFetchedAfterMount) && fetchStatus !== 'idle',
    ),
    error,
    onRetry: isFinal ? undefined : () => void Promise.all([interviewQuery.refetch(), notesQuery.refetch()]),
  };
}
