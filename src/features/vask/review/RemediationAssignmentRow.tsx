/*
 * Draws the form for one failed item without keeping any input itself: the verdict supplies the
 * values, and typed text and chosen times go to onFill as partial changes. An item that joins an
 * open remediation task asks only for the reason, any other also for a person and two deadlines.
 * The person is chosen in the parent's picker and comes back in a changed verdict. When a press
 * finds something missing, `incomplete` pulls the focus into the row.
 */
import { memo, useEffect, useRef } from 'react';
import { StyleSheet, type TextInput as Input, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { HrmCallout, HrmFormField } from '@/components/hrm';
import { DateTimePairField, NC, Text, TextInput, VASK_BOX } from '@/components/vask';
import { hrmLayout } from '@/theme/hrmLayout';
import type { ItemVerdict } from './conclusionRules';

type Props = {
  /**
   * The only source of the shown values, so a person assigned to the whole group appears here with
   * the next render.
   */
  verdict: ItemVerdict;
  /**
   * The item's position among all verdicts, not among the failed ones: if items 3 and 5 failed,
   * the two rows get 3 and 5.
   */
  index: number;
  errorAt: (list: 'items', index: number, field: keyof ItemVerdict) => string | undefined;
  /** A new object each time a press finds something missing here: the row, perhaps off-screen, then takes the focus. */
  incomplete?: object;
  /**
   * Gets only the fields that changed, such as { dueAt }, so the receiver has to keep the others.
   */
  onFill: (index: number, changed: Partial<ItemVerdict>) => void;
  /** Opens the choice of a person for this item. */
  onPickPerson: (index: number) => void;
};

/** Why an item failed, who has to put it right, and by when. */
export const RemediationAssignmentRow = memo(function RemediationAssignmentRow({
  verdict: { name, failReason, alreadyMerging, assigneeId, assigneeName, dueAt, approvalDueAt },
  index,
  errorAt,
  incomplete,
  onFill,
  onPickPerson,
}: Props) {
  const reason = useRef<Input>(null);
  // The effect depends on the object's identity. A second press that finds the same gap brings a
  // new object and focuses again, whereas renders caused by typing pass the same object and leave
  // the focus alone. The focus goes to the reason whichever field is missing, as it is the one
  // input present in both forms of the row.
  useEffect(() => {
    if (incomplete) reason.current?.focus();
  }, [incomplete]);
  // An error belongs to a field of this very item, so the list and the index are fixed here.
  const errorOf = (field: keyof ItemVerdict) => errorAt('items', index, field);
  // The index keeps the ids of several rows apart: the reason of item 3 is
  // “RemediationAssignmentRow#failReason-3”.
  const idOf = (field: string) => `RemediationAssignmentRow#${field}-${index}`;
  return (
    <View style={styles.card}>
      <Text weight="bold" size={14} narrowSize={13} color={NC.text.primary} numberOfLines={2}>
        {`Khắc phục: ${name}`}
      </Text>
      {alreadyMerging && (
        <View style={styles.notice}>
          <HrmCallout icon="git-merge-outline">Dồn về bản khắc phục đang mở — không mở bản trùng.</HrmCallout>
        </View>
      )}
      <HrmFormField label="Lý do không đạt" required error={errorOf('failReason')} style={null}>
        <TextInput
          ref={reason}
          multiline
          testID={idOf('failReason')}
          value={failReason}
          onChangeText={(text) => onFill(index, { failReason: text })}
          placeholder="Vì sao đầu việc này không đạt"
          style={styles.reason}
        />
      </HrmFormField>
      {!alreadyMerging && (
        <>
          <HrmFormField
            label="Giao cho"
            required
            error={errorOf('assigneeId')}
            helper="Mặc định người chịu trách nhiệm cũ — Đổi người để tách riêng dòng này"
            style={null}
          >
            <View style={styles.person}>
              <Text size={14} numberOfLines={2} style={hrmLayout.fill}>
                {assigneeName || assigneeId || '—'}
              </Text>
              <CButton
                title="Đổi người"
                variant="outline"
                size="small"
                hitSlop={{ top: 6, bottom: 6 }}
                testID={idOf('assignee')}
                onPress={() => onPickPerson(index)}
              />
            </View>
          </HrmFormField>
          <DateTimePairField
            required
            style={null}
            dayLabel="Ngày hoàn thành"
            timeLabel="Giờ hoàn thành"
            value={dueAt}
            error={errorOf('dueAt')}
            onChange={(at) => onFill(index, { dueAt: at })}
            testID={idOf('dueAt')}
          />
          <DateTimePairField
            required
            style={null}
            dayLabel="Ngày nghiệm thu"
            timeLabel="Giờ nghiệm thu"
            value={approvalDueAt}
            error={errorOf('approvalDueAt')}
            onChange={(at) => onFill(index, { approvalDueAt: at })}
            testID={idOf('approvalDueAt')}
          />
        </>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  card: { ...VASK_BOX, gap: 12, marginHorizontal: 16, marginBottom: 12, padding: 12 },
  // As wide as the fields below it.
  notice: { marginHorizontal: -16, marginBottom: -12 },
  reason: { minHeight: 60 },
  person: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 8 },
});
