/*
 * Turns the route parameters into either the recording form or a refusal. The id names a stored
 * interview and apply an application for a new walk-in; Content looks them up in the store and
 * hands the form what it found.
 */
import { StyleSheet, View } from 'react-native';
import { EmptyState } from '@/components/design';
import { goBack } from '@/components/goBack';
import { HrmHeader } from '@/components/hrm';
import { Page } from '@/components/layout';
import { hrmLayout } from '@/theme/hrmLayout';
import { useRouteParam } from '@/hooks/useRouteParam';
import { applicationOf, isParticipant, walkInScope } from '../mockInterviews';
import { useRecruitStore } from '../useRecruitStore';
import { RecordForm } from './RecordForm';

/** The demo's screen for recording an interview, or a walk-in of an applicant. */
export const RecordInterviewScreen = () => (
  <Page edges={[]} style={hrmLayout.screen}>
    <HrmHeader title="Ghi buổi phỏng vấn" />
    <Content />
  </Page>
);

function Content() {
  const id = useRouteParam('id');
  const apply = useRouteParam('apply');
  const { data, meId } = useRecruitStore();
  const interview = data.interviews.find((each) => each.id === id);
  // An id takes precedence: if it matches no interview, the search by apply is blocked by !id, so
  // a stale id ends in a refusal and not in a new walk-in.
  const application = interview
    ? applicationOf(data, interview)
    : walkInScope(data, meId).find((each) => !id && each.id === apply);

  if (!application)
    return (
      <Refusal
        icon="solar:inbox-bold-duotone"
        title="Không tìm thấy buổi phỏng vấn"
        text={
          apply
            ? 'Lần ứng tuyển này không còn mở hoặc không thuộc phạm vi bạn được xem.'
            : 'Buổi có thể đã được gieo lại trong bản demo.'
        }
      />
    );
  // Applies to stored interviews only; a walk-in has already been narrowed down by walkInScope.
  if (interview && !isParticipant(interview, meId))
    return (
      <Refusal
        icon="solar:shield-warning-bold-duotone"
        title="Bạn không tham gia buổi này"
        text="Chỉ người tham gia buổi mới ghi được nhận xét và kết quả."
      />
    );
  // The key holds interview and user. When either changes, React mounts a new form, so unsaved
  // input isn't carried over to another interview or person.
  return (
    <RecordForm
      key={`${interview?.id ?? application.id} ${meId}`}
      data={data}
      meId={meId}
      interview={interview}
      application={application}
    />
  );
}

const Refusal = ({ icon, title, text }: { icon: string; title: string; text: string }) => (
  <View style={styles.centered}>
    <EmptyState iconName={icon} title={title} description={text} action={{ label: 'Quay lại', onPress: goBack }} />
  </View>
);

const styles = StyleSheet.create({ centered: { flex: 1, justifyContent: 'center' } });
