/*
 * Leads from searching an applicant to recording the meeting with them, using one piece of state,
 * `picked`, to choose the step. The queries for the list stay in the outer component, so the
 * search is still there when the person comes back.
 */
import { useState } from 'react';
import { useDebounce } from '@/hooks/useDebounce';
import { defaultWindow, findOpenInterviewToday } from '../liveInterviews';
import { usePickApplicationsQuery, useRecruitJobTitlesQuery } from '../useApplicationsQueries';
import { useMyInterviewsQuery } from '../useInterviewQueries';
import { ApplicationPicker, type PickedApplication } from './ApplicationPicker';
import { WalkInMeetingStep } from './WalkInMeetingStep';

/** Records a meeting without an appointment, with somebody who has applied before. */
export function WalkInExistingScreen() {
  const [text, setText] = useState('');
  // Trimmed before the debounce, so a space typed at the end starts no new search.
  const searched = useDebounce(text.trim(), 300);
  const [picked, setPicked] = useState<PickedApplication>();
  const applications = usePickApplicationsQuery(searched);
  const titles = useRecruitJobTitlesQuery();
  if (picked) return <PickedMeetingStep picked={picked} onDone={() => setPicked(undefined)} />;
  return (
    <ApplicationPicker
      text={text}
      onSearch={setText}
      searched={searched}
      applications={applications}
      titles={titles.data}
      onPick={setPicked}
    />
  );
}

/**
 * Until the interviews arrive, or if they can't be fetched, an empty list is searched, so
 * recording isn't held up.
 */
function PickedMeetingStep({ picked: { id, fullName }, onDone }: { picked: PickedApplication; onDone: () => void }) {
  // Read once, so the window asked for doesn't move with each render.
  const [openedMs] = useState(Date.now);
  const { from, to } = defaultWindow(openedMs);
  // Fetched again, to find even a meeting that was recorded a moment ago but got no answer.
  const mine = useMyInterviewsQuery(from, to, undefined, { refetchOnMount: 'always' });
  return (
    <WalkInMeetingStep
      existing
      applicationId={id}
      candidateName={fullName}
      openInterview={findOpenInterviewToday(mine.data?.items ?? [], id, openedMs)}
      onDone={onDone}
    />
  );
}
