/*
 * Edits the deadline of one task row and keeps none of the row's values itself: the row comes in
 * as a prop, and each edit goes out as a partial change with the row's index. The row is checked
 * on every render with the schema that the whole form also uses for its rows, and
 * `useTouchedErrors` supplies the message for a field. The anchor decides whether a clock field or
 * a minutes field is shown, and the due time under it is computed from the row and the event time.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { FieldFrame, HrmChipGroup, HrmIcon, HrmStatusPill, HrmTimeField } from '@/components/hrm';
import { formatVaskDue, NC, Text, VaskFormSection, vaskIctDay } from '@/components/vask';
import { hrmLayout } from '@/theme/hrmLayout';
import { formatClock } from '@/utils/calendarDays';
import { EVENT_DEADLINE_ANCHOR, TASK_CLOSING_METHOD } from '@/utils/vask/taskCodes';
import { CLOSING_METHOD_LABEL } from '@/utils/vask/taskLabels';
import { DigitsField } from '../create/DigitsField';
import { errorsAt } from '../create/formBlockers';
import { useTouchedErrors } from '../create/useTouchedErrors';
import { type DeadlineRow, EVENT_DEADLINE_ANCHOR_LABEL, resolveDueAt, taskDeadlineRowSchema } from './eventSetRules';

type Props = {
  row: DeadlineRow;
  index: number;
  /**
   * Until a time is chosen, no computed deadline is shown.
   */
  eventTime?: Date;
  /**
   * Gets only the changed fields, so the receiver has to merge them into the row at `index`. A new
   * function on each render would defeat the memoization.
   */
  onChange: (index: number, changed: Partial<DeadlineRow>) => void;
};

const { BEFORE_EVENT, AFTER_EVENT, FIXED_TIME } = EVENT_DEADLINE_ANCHOR;
const ANCHORS = [BEFORE_EVENT, AFTER_EVENT, FIXED_TIME] as const;

/** A time "HH:mm" as a `Date`, whose day doesn't matter. */
function clockOf(text: string | undefined): Date | undefined {
  if (!text) return undefined;
  // Only a missing part counts as 0: "07" gives 07:00.
  const [hours = 0, minutes = 0] = text.split(':').map(Number);
  return new Date(2000, 0, 1, hours, minutes);
}

/** The deadline of one task of an event's set. Memoized: typing for another task doesn't rerender it. */
export const EventDeadlineCard = memo(function EventDeadlineCard({ row, index, eventTime, onChange }: Props) {
  // `safeParse` returns failures instead of throwing, so an unfinished row, such as a fixed-time
  // one without a time, still renders.
  const { mark, errorOf } = useTouchedErrors(errorsAt(taskDeadlineRowSchema.safeParse(row)));
  // Switching the anchor sends the anchor alone. Minutes or a time entered before are not cleared
  // here.
  const change = (changed: Partial<DeadlineRow>) => {
    mark(changed);
    onChange(index, changed);
  };
  const needsApproval = row.closingMethod === TASK_CLOSING_METHOD.APPROVAL;
  // Undefined without an event time or with an incomplete row, which hides the line below. An
  // event at 18:00 and 30 minutes before it give 17:30.
  const dueAt = eventTime && resolveDueAt(row, eventTime);
  const id = `eventSet#deadline-${index}`;
  return (
    <VaskFormSection>
      <View style={[hrmLayout.spread, styles.head]}>
        <Text weight="semibold" size={14} numberOfLines={2} color={NC.text.primary} style={hrmLayout.fill}>
          {row.name}
        </Text>
        <HrmStatusPill
          tone={needsApproval ? 'info' : 'neutral'}
          label={CLOSING_METHOD_LABEL[row.closingMethod] ?? ''}
        />
      </View>
      <FieldFrame label="Hạn theo mốc sự kiện">
        <HrmChipGroup
          testID={`${id}-anchor`}
          items={ANCHORS.map((value) => ({ value, label: EVENT_DEADLINE_ANCHOR_LABEL[value] }))}
          value={row.anchor}
          onChange={(anchor) => change({ anchor })}
        />
      </FieldFrame>
      {row.anchor === FIXED_TIME ? (
        <HrmTimeField
          required
          label="Giờ cố định"
          testID={`${id}-time`}
          value={clockOf(row.fixedTime)}
          error={errorOf('fixedTime')}
          onChange={(clock) => change({ fixedTime: formatClock(clock) })}
        />
      ) : (
        <DigitsField
          required
          label={row.anchor === AFTER_EVENT ? 'Số phút sau giờ sự kiện' : 'Số phút trước giờ sự kiện'}
          placeholder="Số phút"
          testID={`${id}-offset`}
          value={row.offsetMinutes}
          error={errorOf('offsetMinutes')}
          onChange={(offsetMinutes) => change({ offsetMinutes })}
        />
      )}
      {!!dueAt && (
        <View style={[hrmLayout.row, styles.due]}>
          <HrmIcon name="time" size={16} color={NC.grey.g600} />
          <Text weight="medium" size={13} color={NC.text.secondary}>
            {formatVaskDue(dueAt, vaskIctDay(eventTime.getTime()), 'Hạn hoàn thành')}
          </Text>
        </View>
      )}
      {needsApproval && (
        <DigitsField
          required
          label="Hạn nghiệm thu (phút sau khi báo xong)"
          placeholder="Số phút sau khi báo xong"
          testID={`${id}-approval`}
          value={row.approvalDueMinutesAfterComplete}
          error={errorOf('approvalDueMinutesAfterComplete')}
          onChange={(minutes) => change({ approvalDueMinutesAfterComplete: minutes })}
        />
      )}
    </VaskFormSection>
  );
});

const styles = StyleSheet.create({
  head: { paddingHorizontal: 16, paddingTop: 12 },
  due: { paddingHorizontal: 16, paddingBottom: 10 },
});
