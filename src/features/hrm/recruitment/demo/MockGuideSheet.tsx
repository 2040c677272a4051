/*
 * Fits a guide from the demo data into the sheet: position and unit become the subtitle, and the
 * footer names the job title, the person who last updated the guide, looked up by id, and the day
 * of that update.
 */
import { GuideBody, GuideSheet } from '../guide/GuideSheet';
import { fullDate } from '../interviewTimes';
import type { MockGuide, RecruitMockData } from './demoModel';
import { personName } from './mockInterviews';

type Props = {
  data: RecruitMockData;
  guide: MockGuide;
  titleName: string;
  position: string;
  unit: string;
  onClose: () => void;
};

/** The demo's form of `InterviewGuideSheet`. */
export const MockGuideSheet = ({ data, guide, titleName, position, unit, onClose }: Props) => (
  <GuideSheet subtitle={`${position} · ${unit}`} onClose={onClose}>
    <GuideBody
      html={guide.html}
      footer={`Soạn cho chức danh ${titleName} · ${personName(data, guide.updatedById)} cập nhật ${fullDate(guide.updatedIso)}`}
    />
  </GuideSheet>
);
