/*
 * Fetches the CV list of an application and offers a button for each entry. A press asks for the
 * address of that CV, then shows a picture in CvViewer or hands another file to the system.
 */
import { useState } from 'react';
import { Linking } from 'react-native';
import { useBusy } from '@/hooks/useBusy';
import { useIsUnmounted } from '@/hooks/useIsUnmounted';
import { FailureLine } from '../kit/FailureLine';
import { RecruitButton } from '../kit/RecruitButton';
import type { Interview } from '../recruitmentApi';
import { useApplicationCvQuery, useOpenCandidateCvMutation } from '../useApplicationsQueries';
import { isPicture } from './cvFiles';
import { CvViewer } from './CvViewer';

/** A button for each CV that came with the application; nothing without one. */
export function CandidateCvButton({ iv }: { iv: Interview }) {
  const { applicationId, applicationClosed, anonymized, candidate } = iv;
  // Guards both the query and the buttons, which is why onPress may assume a candidate.
  const mayShow = !applicationClosed && !anonymized && !!candidate;
  const cv = useApplicationCvQuery(applicationId, { enabled: mayShow });
  const [picture, setPicture] = useState<string | null>(null);
  const hasLeft = useIsUnmounted();
  const { mutateAsync, variables, error } = useOpenCandidateCvMutation(async (url, fileName) => {
    // Don't open another app if the person has left this screen by now.
    if (hasLeft()) return;
    // "cv.jpg" opens in the viewer, "cv.pdf" through the system.
    if (isPicture(fileName)) setPicture(url);
    else await Linking.openURL(url);
  });
  const { isBusy, run } = useBusy();

  // Checked again because a disabled or failed query can still hold earlier data.
  const attachments = mayShow && !cv.isError ? (cv.data?.attachments ?? []) : [];
  // Must stay below the hooks, which have to run on every render.
  if (!attachments.length) return null;
  // One busy flag disables all the buttons, but only the pressed one shows as busy.
  return (
    <>
      {attachments.map(({ id }, index) => (
        <RecruitButton
          key={id}
          testID={`cv-${index + 1}`}
          look="neutral"
          icon="document-text"
          busy={isBusy && variables?.attachmentId === id}
          disabled={isBusy}
          onPress={() => run(() => mutateAsync({ candidateId: candidate!.id, attachmentId: id }))}
        >
          {attachments.length > 1 ? `Xem CV ${index + 1}` : 'Xem CV'}
        </RecruitButton>
      ))}
      {error && (
        <FailureLine>
          {error.status === 403 || error.status === 404
            ? 'CV này không còn xem được.'
            : 'Chưa mở được CV, thử lại sau.'}
        </FailureLine>
      )}
      <CvViewer url={picture} onClose={() => setPicture(null)} />
    </>
  );
}
