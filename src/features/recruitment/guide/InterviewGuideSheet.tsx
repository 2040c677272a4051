/*
 * Fetches the guide for one application and shows it in the guide sheet. The query runs in
 * `Guide`, inside the frame, so the sheet stays in place while its content changes from loading to
 * a guide or a message.
 */
import { ActivityIndicator, StyleSheet } from 'react-native';
import { Button } from '@/components/design';
import { getToastMessage } from '@/services/query/getToastMessage';
import { joinWithDots } from '@/utils/joinWithDots';
import { fullDate } from '../interviewTimes';
import { RC } from '../kit/recruitLook';
import { RecruitNote } from '../kit/RecruitNote';
import type { InterviewGuide } from '../recruitmentApi';
import { useInterviewGuideQuery } from '../useInterviewQueries';
import { GuideBody, GuideLine, GuideSheet } from './GuideSheet';

type Props = { applicationId: string; onClose: () => void };

/** The HR department's guide for interviews with applicants for this position. */
export const InterviewGuideSheet = ({ applicationId, onClose }: Props) => (
  <GuideSheet onClose={onClose}>
    <Guide applicationId={applicationId} />
  </GuideSheet>
);

/**
 * A status listed here gets its own text and no button to try again; other failures get the
 * general message and the button.
 */
const WITHHELD: Partial<Record<number, string>> = {
  403: 'Bạn không có quyền xem hướng dẫn phỏng vấn.',
  404: 'Không tìm thấy lần ứng tuyển này hoặc bạn không được xem.',
};

/**
 * Without `updatedByName` the second part begins with "Cập nhật"; without `updatedAt` it is left
 * empty, and the name is not shown either.
 */
function footerOf({ jobTitleName, updatedAt, updatedByName }: InterviewGuide): string {
  const update = updatedAt && `${updatedByName ? `${updatedByName} cập nhật` : 'Cập nhật'} ${fullDate(updatedAt)}`;
  return joinWithDots(jobTitleName && `Soạn cho chức danh ${jobTitleName}`, update);
}

function Guide({ applicationId }: Pick<Props, 'applicationId'>) {
  const { data: guide, error, isError, isFetching, refetch } = useInterviewGuideQuery(applicationId);
  // Tested before the data, so a failure is shown even if a guide is at hand.
  if (isError) {
    // An error without a status is looked up as 0, which has no entry, and so can be retried.
    const withheld = WITHHELD[error.status ?? 0];
    return (
      <>
        <RecruitNote tone="warning" title="Chưa tải được hướng dẫn phỏng vấn">
          {withheld ?? getToastMessage(error)}
        </RecruitNote>
        {!withheld && (
          <Button variant="outlined" loading={isFetching} onPress={() => void refetch()}>
            Tải lại
          </Button>
        )}
      </>
    );
  }
  // Only undefined means still loading; null goes on to the next test and counts as having no
  // guide.
  if (guide === undefined) return <ActivityIndicator color={RC.primary.main} style={styles.loading} />;
  if (!guide?.hasGuide || !guide.contentHtml)
    return <GuideLine>Chưa có hướng dẫn phỏng vấn cho chức danh này</GuideLine>;
  return <GuideBody html={guide.contentHtml} footer={footerOf(guide)} />;
}

const styles = StyleSheet.create({ loading: { marginVertical: 24 } });
