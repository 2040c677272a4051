/*
 * Lists the facts of a task as rows of label and value. The rows are first gathered in one array,
 * in which an absent fact leaves false, then filtered and drawn. The viewer's identity is needed
 * just to mark the assignee as oneself.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { HrmAvatarInitials, HrmInfoRow } from '@/components/hrm';
import { NC, Text, VaskMoreInfo, vaskReadableJobTitles, vaskTaskFrameLabel } from '@/components/vask';
import { joinWithDots } from '@/utils/joinWithDots';
import { isOverdueOpen } from '@/utils/vask/dispatchLists';
import { CLOSING_METHOD_LABEL, taskSourceLabel } from '@/utils/vask/taskLabels';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { formatVnDate, formatVnDateTime } from '@/utils/vietnamTime';
import { useIsMe } from '../useIsMe';

function frameText(task: VaskTask): string | undefined {
  const label = vaskTaskFrameLabel(task);
  // Keeps the day and month of a date written like 15/06/2026, which gives 15/06. The day is added
  // in brackets only for a task without a shift session, and an empty date leaves the label as it
  // is.
  const day = formatVnDate(task.operatingDate).slice(0, 5);
  return label && day && !task.shiftSession ? `${label} (${day})` : label;
}

/** The details of a task. */
export function TaskInfoBlock({ task }: { task: VaskTask }) {
  const isMe = useIsMe();
  const { dueAt, approvalDueAt, assignee, assignedBy, closingMethod, eligibleJobTitles, approverJobTitle } = task;
  const titles = vaskReadableJobTitles(eligibleJobTitles);
  const frame = frameText(task);
  // The order here is the order on the screen. Optional rows start with !! because the filter
  // below removes nothing but false itself: a bare empty string or undefined would slip through
  // and be drawn as a row. Labels also serve as keys, so they must differ.
  const rows: (ComponentProps<typeof HrmInfoRow> | false)[] = [
    {
      label: 'Hạn hoàn thành',
      value: formatVnDateTime(dueAt),
      valueTone: isOverdueOpen(task) ? 'danger' : 'strong',
    },
    !!approvalDueAt && { label: 'Hạn duyệt', value: formatVnDateTime(approvalDueAt) },
    {
      label: 'Người làm',
      value: assignee ? (
        <PersonValue name={assignee.fullName} suffix={isMe(assignee.id) && 'Bạn'} />
      ) : (
        <Text size={14} color={NC.grey.g500}>
          Chưa ai nhận
        </Text>
      ),
    },
    !!assignedBy && { label: 'Người giao', value: <PersonValue name={assignedBy.fullName} /> },
    { label: 'Cách tạo', value: taskSourceLabel(task) },
    { label: 'Cách đóng', value: CLOSING_METHOD_LABEL[closingMethod] },
    !!titles && { label: 'Chức danh thực hiện', value: titles },
    !!approverJobTitle && { label: 'Chức danh nghiệm thu', value: approverJobTitle },
    { label: 'Địa điểm', value: task.location.name },
    !!frame && { label: 'Ca', value: frame },
  ];
  // Filtering comes before drawing so that the index tells which row is last. If just the frame is
  // absent, nine of the ten rows remain, and the location at index 8 gets the mark.
  const shown = rows.filter((row) => row !== false);
  return (
    <VaskMoreInfo testID="task-more-info">
      {shown.map((row, index) => (
        <HrmInfoRow key={row.label} {...row} last={index === shown.length - 1} />
      ))}
    </VaskMoreInfo>
  );
}

/**
 * The suffix may be false, so a caller can write a condition in front of the word and needs no
 * separate case for other people.
 */
const PersonValue = ({ name, suffix }: { name?: string | null; suffix?: string | false }) => (
  <View style={styles.person}>
    <HrmAvatarInitials name={name} size={24} />
    <Text weight="medium" size={14} numberOfLines={2} style={styles.name}>
      {joinWithDots(name, suffix)}
    </Text>
  </View>
);

/**
 * In React Native a text doesn't shrink by default. flexShrink lets a long name wrap beside the
 * avatar where it would otherwise push past the row.
 */
const styles = StyleSheet.create({
  person: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 8 },
  name: { flexShrink: 1, textAlign: 'right' },
});
