/*
 * Draws where the confirmation of one person stands: a spinner while the answer is awaited, then
 * one of three views chosen by the outcome's `kind`. The component keeps no state, so the parent
 * supplies the outcome and learns through `onRetry` that the user wants another try. A confirmed
 * answer first passes through `summarizeConfirmed` for its wording, and its steps then go to
 * `ArrivalStepPills`.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { HrmIcon, HrmStatusPill, PressableView, Text } from '@/components/hrm';
import { hrmPalette } from '@/theme/hrmPalette';
import type { ArrivalConfirmResult } from '../confirmArrivalsOneByOne';
import type { ArrivalConfirmation } from '../employeesApi';
import { summarizeConfirmed } from './arrivalRules';
import { ArrivalStepPills } from './ArrivalStepPills';

type Props = { outcome?: ArrivalConfirmResult; pending: boolean; retrying: boolean; onRetry: () => void };

/** The result of confirming one person's arrival. */
export function OutcomeBlock({ outcome, pending, retrying, onRetry }: Props) {
  // An outcome takes precedence over `pending`. With neither, the expression is `false`, which
  // React draws as nothing.
  if (!outcome)
    return (
      pending && (
        <View style={styles.row}>
          <ActivityIndicator size="small" color={hrmPalette.primary} />
          <Text size={13} color="on-surface-variant">
            Đang xác nhận…
          </Text>
        </View>
      )
    );
  if (outcome.kind === 'confirmed') return <Confirmed answer={outcome.result} />;
  // Once this case is handled only `unknown` is left, so a new kind added to the union would end
  // up in the retry view below.
  if (outcome.kind === 'rejected')
    return (
      <View style={styles.block}>
        <HrmStatusPill tone="danger" icon="close-circle-outline" label="Chưa xác nhận được" />
        <Text size={13} color="error-strong">
          {outcome.message}
        </Text>
      </View>
    );
  // A retry is offered here and not for a rejection: a rejection is an answer, whereas here the
  // service may already have confirmed the person.
  return (
    <View style={styles.block}>
      <HrmStatusPill tone="warning" icon="cloud-offline-outline" label="Chưa rõ kết quả" />
      <Text size={12} color="on-surface-variant">
        Chưa nhận được phản hồi từ hệ thống (sóng yếu hoặc hệ thống bận). Kiểm tra lại sẽ gửi lại xác nhận — nếu đã xác
        nhận trước đó thì không tạo thêm gì.
      </Text>
      <PressableView
        testID="ConfirmArrivalSheet#retry"
        disabled={retrying}
        onPress={onRetry}
        style={[styles.retry, retrying && styles.dimmed]}
        pressedStyle={styles.dimmed}
      >
        <HrmIcon name="refresh" size={16} color="primary" />
        <Text weight="medium" size={13} color="primary">
          Kiểm tra lại
        </Text>
      </PressableView>
    </View>
  );
}

/**
 * `tone` is either success or warning, so two icons cover it. `note` is undefined or a non-empty
 * text, so `note &&` can't leave a bare empty string inside the View.
 */
function Confirmed({ answer }: { answer: ArrivalConfirmation }) {
  const { tone, headline, note } = summarizeConfirmed(answer);
  return (
    <View style={styles.block}>
      <HrmStatusPill
        tone={tone}
        icon={tone === 'success' ? 'checkmark-circle-outline' : 'alert-circle-outline'}
        label={headline}
      />
      {note && (
        <Text size={12} color="on-surface-variant">
          {note}
        </Text>
      )}
      <ArrivalStepPills steps={answer.steps} />
    </View>
  );
}

/**
 * The radius of 24 is half the minimum height of 48, which gives the retry button fully round
 * ends.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  block: { gap: 6 },
  retry: {
    minHeight: 48,
    alignSelf: 'flex-start',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 16,
    borderRadius: 24,
    borderWidth: 1,
    borderColor: hrmPalette.primary,
  },
  dimmed: { opacity: 0.5 },
});
