import type { UseQueryResult } from '@tanstack/react-query';
import { useState } from 'react';
import { splitNotes } from '../interviewNotes';
import type { Interview, InterviewNotes } from '../recruitmentApi';
import { useInterviewNotesQuery, useInterviewQuery } from '../useInterviewQueries';

/** The data, if they have been fetched since the screen opened. */
const freshData = <T>({ data, isFetchedAfterMount, isSuccess }: UseQueryResult<T | null, unknown>): T | undefined =>
  // `isFetchedAfterMount` is also true after a failure.
  (isFetchedAfterMount && isSuccess && data) || undefined;

type Opened = {
  interview: Interview;
  notes: InterviewNotes;
  /** The person is one of the interviewers. Stays true if they are removed, so that they keep what they have typed. */
  takesPart: boolean;
};

/**
 * An interview with its notes, both fetched whenever the screen opens: a form filled from older data could lack the
 * latest draft, and saving it would replace the draft with nothing. Once loaded, both outlive failed fetches.
 */
export function useOpenedInterview(id: string) {
  const interviewQuery = useInterviewQuery(id, { refetchOnMount: 'always' });
  const notesQuery = useInterviewNotesQuery(id, { refetchOnMount: 'always' });
  const [opened, setOpened] = useState<Opened>();

  const interview = freshData(interviewQuery) ?? opened?.interview;
  const notes = freshData(notesQuery) ?? opened?.notes;
  if (interview && notes && (interview !== opened?.interview || notes !== opened?.notes)) {
    // The two requests run side by side: if only the interview knows of the person's note, the form would open empty.
    const isWhole = !interview.myNote || interview.myNote === 'none' || !!splitNotes(notes.items).mine;
    if (opened || isWhole) setOpened({ interview, notes, takesPart: !!opened?.takesPart || !!interview.myNote });
  }

  const { error } = interviewQuery.isError ? interviewQuery : notesQuery;
  const isFinal = !id || error?.status === 403 || error?.status === 404;
  return {
    opened,
    // A failure from before the screen opened doesn't count: that data is being fetched again.
    isLoading: [interviewQuery, notesQuery].some(
      ({ isError, isFetchedAfterMount, fetchStatus }) => !(isError && isFetchedAfterMount) && fetchStatus !== 'idle',
    ),
    error,
    onRetry: isFinal ? undefined : () => void Promise.all([interviewQuery.refetch(), notesQuery.refetch()]),
  };
}
