/*
 * Lets a manager keep or cancel one task, in two steps. The first press chooses the decision and
 * opens its fields, the second sends it; after a success the row shrinks to a line saying that it
 * is decided. `mode` says which fields are visible, while the form holds the values that are
 * checked and sent. Whether the task belongs to a bulk cancel selects the schema, the texts and
 * the mutation.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { HrmFormField, HrmIcon, HrmStatusPill, Text, TextInput } from '@/components/hrm';
import { useTapGuard } from '@/components/hurriedTaps';
import { DateTimePairField } from '@/components/vask';
import { hrmLayout } from '@/theme/hrmLayout';
import { NC } from '@/theme/NC';
import { useFormFields } from '@/hooks/useFormFields';
import { CASCADE_DECISION, type CascadeDecision } from '@/utils/vask/taskCodes';
import type { VaskTask } from '@/utils/vask/taskRecords';
import {
  reviewChanged,
  useDecideBulkCancelTaskMutation,
  useDecideCascadedTaskMutation,
} from '../data/useReviewQueries';
import { useKnowsMe } from '../useIsMe';
import { cascadeDecisionBulkSchema, cascadedDecisionOf, cascadeDecisionSchema } from './decisionRules';
import { useCascadeDecision } from './useCascadeDecision';

type Props = {
  task: VaskTask;
  /** The bulk cancel that the task belongs to. Without it, an event was cancelled. */
  bulkRequestId?: string;
};

/**
 * Turns off the error toasts of both mutations, as a failed call may turn out to have been decided
 * after all.
 */
const silent = { showToastError: false };

/**
 * Sends the decision to the endpoint that fits the cause of the cancellation. Both mutations are
 * created on every render, because hooks can't be called conditionally; `requestId` picks one at
 * the time of sending.
 */
function useRowDecision(requestId: string | undefined) {
  const cascaded = useDecideCascadedTaskMutation(reviewChanged, silent);
  const ofBulk = useDecideBulkCancelTaskMutation(silent);
  return useCascadeDecision((decision) =>
    requestId ? ofBulk.mutateAsync({ ...decision, requestId }) : cascaded.mutateAsync(decision),
  );
}

/** A task that a cancellation has left open, for a manager to keep or cancel. */
export function CascadeRow({ task, bulkRequestId }: Props) {
  // In a bulk cancel the reason for cancelling is optional and keeping changes nothing. After a
  // cancelled event the reason is required, and a kept task may get a new deadline.
  const isBulk = !!bulkRequestId;
  // Known to this row only, and forgotten when it unmounts.
  const [isDecided, setIsDecided] = useState(false);
  // Undefined while the row shows the two buttons to choose from.
  const [mode, setMode] = useState<CascadeDecision>();
  // The initial decision is just a starting value: `open` sets the real one before anything can be
  // submitted.
  const { values, errors, accepted, change, check } = useFormFields(
    isBulk ? cascadeDecisionBulkSchema : cascadeDecisionSchema,
    { decision: CASCADE_DECISION.KEEP as CascadeDecision, reason: '', newDueAt: undefined as string | undefined },
  );
  const { isBusy, decide } = useRowDecision(bulkRequestId);
  const knowsMe = useKnowsMe();
  // A change of mode puts other buttons under the finger, and "Giữ lại" even keeps its title.
  // Without the guard, a hurried second tap could confirm what the first one merely opened.
  useTapGuard(mode, 400);

  // Has to stay below the hooks, whose number may not change between renders.
  if (isDecided)
    return (
      <View style={[hrmLayout.row, styles.decided]}>
        <Text size={14} numberOfLines={1} color={NC.text.secondary} style={hrmLayout.fill}>
          {task.name}
        </Text>
        <HrmIcon name="checkmark-circle" size={18} color={NC.status.approved} />
        <Text weight="medium" size={13} color={NC.status.approved}>
          Đã quyết
        </Text>
      </View>
    );

  // Sets the decision twice: in the form, which is what gets checked and sent, and as the mode,
  // which is what is shown. They must agree.
  const open = (decision: CascadeDecision) => {
    change({ decision });
    setMode(decision);
  };
  // Clears what was typed, so that a reason for cancelling isn't sent along when the manager then
  // keeps the task. The decision needn't be reset, as `open` overwrites it.
  const goBack = () => {
    change({ reason: '', newDueAt: undefined });
    setMode(undefined);
  };
  const submit = async () => {
    if (!check() || !accepted) return;
    // Without a result the row stays open with its values, and the same button sends the decision
    // again.
    if (await decide(cascadedDecisionOf(task.id, accepted))) setIsDecided(true);
  };

  const isCancel = mode === CASCADE_DECISION.CANCEL;
  // Both decisions edit the same `reason`. When keeping a task, the field appears only after a new
  // deadline has been set, and is then required.
  const reasonField = (label: string, helper: string, required: boolean) => (
    <HrmFormField label={label} helper={helper} required={required} error={errors.reason} style={styles.bare}>
      <TextInput
        multiline
        placeholder="Nhập lý do"
        value={values.reason}
        onChangeText={(reason) => change({ reason })}
      />
    </HrmFormField>
  );
  return (
    <View style={[hrmLayout.card, styles.card]}>
      <Text weight="semibold" size={15} numberOfLines={2} color={NC.text.primary}>
        {task.name}
      </Text>
      {task.important && <HrmStatusPill tone="danger" icon="flag" label="Có đầu việc quan trọng" />}

      {isCancel &&
        reasonField(
          'Lý do huỷ',
          isBulk ? 'Tuỳ chọn — mặc định huỷ theo lý do gốc của đề nghị' : 'Bắt buộc — dòng này không mở lại được',
          !isBulk,
        )}
      {mode === CASCADE_DECISION.KEEP && (
        <>
          <Text size={13} color={NC.text.secondary}>
            {isBulk
              ? 'Giữ lại — việc đi tiếp bình thường, không đổi gì.'
              : 'Rời bộ, đi tiếp vòng đời riêng — người và kết quả giữ nguyên.'}
          </Text>
          {!isBulk && (
            <View style={styles.wide}>
              <DateTimePairField
                dayLabel="Ngày hạn mới"
                timeLabel="Giờ hạn mới"
                value={values.newDueAt}
                onChange={(newDueAt) => change({ newDueAt })}
                testID="CascadeRow#newDueAt"
              />
            </View>
          )}
          {!!values.newDueAt && reasonField('Lý do đặt lại hạn', 'Bắt buộc khi đặt hạn mới — ghi vết nới hạn', true)}
        </>
      )}

      {mode ? (
        <View style={hrmLayout.row}>
          <CButton size="small" flex={1} variant="ghost" title="Bỏ" disabled={isBusy} onPress={goBack} />
          <CButton
            size="small"
            flex={2}
            variant={isCancel ? 'danger' : 'primary'}
            title={isCancel ? 'Xác nhận huỷ' : 'Giữ lại'}
            loading={isBusy}
            disabled={!accepted || !knowsMe}
            onPress={() => void submit()}
          />
        </View>
      ) : (
        <View style={hrmLayout.row}>
          <CButton
            size="small"
            flex={1}
            variant="danger"
            title="Huỷ với lý do"
            onPress={() => open(CASCADE_DECISION.CANCEL)}
          />
          <CButton
            size="small"
            flex={1}
            variant="outline"
            title="Giữ lại"
            onPress={() => open(CASCADE_DECISION.KEEP)}
          />
        </View>
      )}
    </View>
  );
}

/**
 * The negative margin in `wide` widens the deadline fields by 16 on both sides, beyond the content
 * of the card.
 */
const styles = StyleSheet.create({
  card: { gap: 10, borderWidth: 1, borderColor: NC.grey.g300, backgroundColor: NC.bg.paper },
  // Replaces the margins of a form field: the card has its own.
  bare: {},
  wide: { marginHorizontal: -16 },
  decided: {
    marginHorizontal: 16,
    marginBottom: 12,
    paddingHorizontal: 12,
    paddingVertical: 10,
    borderRadius: 12,
    backgroundColor: NC.grey.g200,
  },
});
