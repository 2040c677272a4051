/*
 * Opens the interview named in the route and shows the form, a notice for someone who does not
 * take part, a spinner, or an error with a way to retry. RecordForm reports a pending recording up
 * through Content; the screen keeps that as its only state and uses it to switch on the guard that
 * asks before leaving.
 */
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { EmptyState } from '@/components/design';
import { goBack } from '@/components/goBack';
import { HrmHeader, Text } from '@/components/hrm';
import { Page } from '@/components/layout';
import { useUnsavedChangesGuard } from '@/hooks/useUnsavedChangesGuard';
import { getToastMessage } from '@/services/query/getToastMessage';
import { hrmLayout } from '@/theme/hrmLayout';
import { useRouteParam } from '@/hooks/useRouteParam';
import { RC } from '../kit/recruitLook';
import { confirmLeaveWithRecording } from './confirmLeaveWithRecording';
import { RecordForm } from './RecordForm';
import { useOpenedInterview } from './useOpenedInterview';

/** Where an interviewer records how an interview went. */
export function RecordInterviewLiveScreen() {
  // Also the key of Content: a different id mounts the form afresh, so text typed for one
  // interview is not carried into another.
  const id = useRouteParam('id');
  const [hasRecording, setHasRecording] = useState(false);
  useUnsavedChangesGuard(hasRecording, (leave) => void confirmLeaveWithRecording(leave));
  return (
    <Page edges={[]} style={hrmLayout.screen}>
      <HrmHeader title="Ghi buổi phỏng vấn" />
      <Content key={id} id={id} onRecordingPending={setHasRecording} />
    </Page>
  );
}

type Props = { id: string; onRecordingPending: (isPending: boolean) => void };

function Content({ id, onRecordingPending }: Props) {
  const { opened, isLoading, error, onRetry } = useOpenedInterview(id);
  // Data comes before isLoading and error: as long as the hook still returns `opened`, a repeated
  // or failed fetch does not replace the form, which would lose what was typed.
  if (opened && !opened.takesPart)
    return (
      <Centered>
        <EmptyState
          iconName="solar:shield-warning-bold-duotone"
          title="Bạn không tham gia buổi này"
          description="Chỉ người tham gia buổi mới ghi được nhận xét và kết quả."
          action={{ label: 'Quay lại', onPress: goBack }}
        />
      </Centered>
    );
  if (opened) return <RecordForm iv={opened.interview} notes={opened.notes} onRecordingPending={onRecordingPending} />;
  if (isLoading)
    return (
      <Centered>
        <ActivityIndicator size="large" color={RC.primary.main} />
        <Text size={14} color={RC.grey.g600}>
          Đang tải buổi phỏng vấn…
        </Text>
      </Centered>
    );
  // Reached when there is no data and nothing is loading. Without onRetry the action is undefined.
  return (
    <Centered>
      <EmptyState
        iconName="solar:danger-triangle-bold-duotone"
        title="Chưa mở được buổi phỏng vấn"
        description={failureText(error)}
        action={onRetry && { label: 'Tải lại', onPress: onRetry }}
      />
    </Centered>
  );
}

/**
 * 403 and 404 are explained in terms of this interview; anything else, also a missing error, gets
 * the general text of getToastMessage.
 */
function failureText(error: { status?: number } | null | undefined): string {
  if (error?.status === 403) return 'Bạn không có quyền xem buổi này.';
  return error?.status === 404 ? 'Không tìm thấy buổi phỏng vấn.' : getToastMessage(error);
}

const Centered = ({ children }: { children: React.ReactNode }) => <View style={styles.centered}>{children}</View>;

const styles = StyleSheet.create({
  centered: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12 },
});
