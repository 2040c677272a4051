/*
 * Looks up the interview guide for an application's job title and shows it in the shared guide
 * sheet, with a footer naming who last updated it and when.
 */
import { GuideBody, GuideSheet } from '@/features/recruitment/guide/GuideSheet';
import { fullDate } from '@/features/recruitment/interviewTimes';
import type { MockApplication, RecruitMockData } from './demoModel';
import { guideFor, personName, titleOf, unitName } from './mockInterviews';

type Props = { data: RecruitMockData; application: MockApplication | undefined; onClose: () => void };

/** The demo's variant of `InterviewGuideSheet`. Renders nothing if the job title has no guide. */
export function MockGuideSheet({ data, application, onClose }: Props) {
  // Both lookups run before the check below, so they also receive an application that is
  // undefined.
  const guide = guideFor(data, application);
  const title = titleOf(data, application);
  if (!application || !guide || !title) return null;
  return (
    <GuideSheet subtitle={`${application.position} · ${unitName(data, application.unitId)}`} onClose={onClose}>
      <GuideBody
        html={guide.html}
        footer={`Soạn cho chức danh ${title.name} · ${personName(data, guide.updatedById)} cập nhật ${fullDate(guide.updatedIso)}`}
      />
    </GuideSheet>
  );
}
