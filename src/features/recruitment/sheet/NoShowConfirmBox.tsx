/*
 * Asks for a confirmation and an optional reason before a no-show is sent. The state lives in the
 * caller's `flow`, so the reason and a failure are still there when the person goes back and opens
 * the box again.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { useTapGuard } from '@/components/hurriedTaps';
import { fullNameOf } from '../interviewNotes';
import { RecruitButton } from '../kit/RecruitButton';
import { RecruitInput } from '../kit/RecruitField';
import { RC } from '../kit/recruitLook';
import type { Interview } from '../recruitmentApi';
import type { NoShowFlow } from './useNoShowFlow';

type Props = { iv: Interview; flow: NoShowFlow };

export function NoShowConfirmBox({ iv, flow }: Props) {
  const { failure, reason, setReason, submit, setConfirming, isBusy, errStatus } = flow;
  // A hurried second tap must not confirm: a no-show can't be undone.
  useTapGuard('no-show', 600);
  // A failure without a status, such as a lost connection, offers a retry; a refusal with a
  // status, such as 409, keeps the confirming label.
  const gotNoAnswer = !!failure && errStatus === undefined;
  // Going back only hides the box: a request already sent goes on, and still closes the sheet if
  // it succeeds.
  return (
    <View style={styles.box}>
      <Text weight="semibold" size={14} narrowSize={13} color={RC.text.primary}>
        {`Xác nhận ${fullNameOf(iv.candidate)} không đến buổi này? Không thể hoàn lại.`}
      </Text>
      <RecruitInput
        testID="no-show-reason"
        multiline
        value={reason}
        onChange={setReason}
        placeholder="Lý do (không bắt buộc)"
      />
      {!!failure && (
        <Text accessibilityLiveRegion="polite" size={13} color={RC.error.dark}>
          {failure}
        </Text>
      )}
      <RecruitButton testID="no-show-confirm" look="danger" busy={isBusy} onPress={() => void submit()}>
        {gotNoAnswer ? 'Thử lại' : 'Xác nhận không đến'}
      </RecruitButton>
      <RecruitButton look="outlined" onPress={() => setConfirming(false)}>
        Quay lại
      </RecruitButton>
    </View>
  );
}

const styles = StyleSheet.create({ box: { gap: 10 } });
