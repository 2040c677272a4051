/*
 * Lets a manager judge each checklist item of a finished task, then accept it whole or close it as
 * failed with repairs assigned. The verdicts live in useConclusion and are matched to the items by
 * index: cards turn a verdict over, rows fill in its details, and the footer button submits
 * through the same form. One person picker serves the group field and the single rows, and
 * `picking` remembers which of them asked. The button's title, colour and most of its locks follow
 * from the verdicts.
 */
import { useDeferredValue, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { Avatar } from '@/components/design';
import { HrmCallout, HrmInfoRow, HrmSelectField, HrmSelectSheet, HrmSheet } from '@/components/hrm';
import { NC, TaskMarks, Text, VaskFormSection, VaskMoreInfo, VaskSectionHeader } from '@/components/vask';
import { hrmLayout } from '@/theme/hrmLayout';
import { isApprovalOverdue } from '@/utils/vask/acceptance';
import { CLOSING_METHOD_LABEL, taskSourceLabel } from '@/utils/vask/taskLabels';
import type { VaskApprovalQueueItem } from '@/utils/vask/taskRecords';
import { useForAMoment } from '@/hooks/useForAMoment';
import { formatVnDateTime } from '@/utils/vietnamTime';
import { useEligibleAssigneesQuery } from '../data/useAssignmentQueries';
import { useKnowsMe } from '../useIsMe';
import { checklistOf, needsRepair, reportSummary } from './conclusionRules';
import { RemediationAssignmentRow } from './RemediationAssignmentRow';
import { ReviewItemCard } from './ReviewItemCard';
import { useConclusion } from './useConclusion';

type Props = {
  /** The task as it was when the manager opened it, but with the remediation tasks that are open now. */
  task: VaskApprovalQueueItem;
  /**
   * Goes both to the sheet and to useConclusion, so either of them can close it.
   */
  onClose: () => void;
};

/**
 * With 12 items the first render draws 3 cards and the deferred one all 12, while the section
 * header counts 12 from the start. A list of two simply shows both, since slice stops at its end.
 */
const FIRST_CARDS = 3;

/** The sheet in which a manager accepts a finished task, or has failed items put right. */
export function ApprovalConcludeSheet({ task, onClose }: Props) {
  const form = useConclusion(task, onClose);
  const { verdicts, isSending } = form;
  // The position in this list ties an item to its verdict: card 3 shows verdicts[3] and hands 3 to
  // turnOver. Sorting or filtering the items here would put verdicts on the wrong cards.
  const items = checklistOf(task);
  // The first cards appear with the sheet, the others after it: a long checklist must not delay the opening.
  const count = useDeferredValue(items.length, FIRST_CARDS);
  // The filter depends on the task and not on an item, so one list of people serves the group
  // field and all rows. A task without eligible job titles asks with an empty list.
  const people = useEligibleAssigneesQuery({
    locationId: task.location.id,
    jobTitleIds: task.eligibleJobTitles ?? [],
    ngayCa: task.operatingDate,
    nguonViec: task.daily ? 'theo_ngay' : undefined,
  });
  // Serves only the group field's label and the picker's selected mark; the people actually
  // assigned are in the verdicts. Changing the person of a single row leaves it as it is, so the
  // field can name one person while row 3 has another.
  const [everybody, setEverybody] = useState<{ id: string; fullName: string } | null>(null);
  /** The item for which a person is being chosen, or "all". */
  const [picking, setPicking] = useState<number | 'all' | null>(null);
  const pick = (which: number | 'all') => {
    // Opening the picker doubles as the retry after a failed load. It isn't awaited: the picker
    // opens at once with its empty text and fills when the people arrive.
    if (people.isError) void people.refetch();
    setPicking(which);
  };
  const choose = (id: string) => {
    const person = people.data?.find((each) => each.id === id);
    // An id that the current list doesn't contain, or a choice when no picker is open, changes
    // nothing.
    if (!person || picking === null) return;
    const { fullName } = person;
    // For row 3 this fills only verdict 3. The name goes along with the id because the row
    // displays it and would otherwise fall back to the bare id.
    if (picking !== 'all') return form.fill(picking, { assigneeId: id, assigneeName: fullName });
    setEverybody(person);
    // The group's choice is stored twice on purpose: above for the field's label, here for the
    // verdicts.
    form.assignAll(id, fullName);
  };

  // The second of two hurried taps on the queue's card must not accept a task that nobody has looked at.
  const isNew = useForAMoment(true, 1000);
  // Unlike the one-second hold, which a failed item lifts, this keeps the button disabled for both
  // outcomes until it is true.
  const knowsMe = useKnowsMe();
  const hasFailed = verdicts.some(({ failed }) => failed);
  // At 0 the section title drops its count and the group field isn't shown, even if failed rows
  // are listed below.
  const repairs = verdicts.filter(needsRepair).length;
  // An open remediation task stands in the way of full acceptance only. If item 0 has one and item
  // 1 is failed, the task can be closed as failed; once item 1 is passed again, the lock and its
  // notice return.
  const isBlocked = !hasFailed && verdicts.some(({ alreadyMerging }) => alreadyMerging);
  return (
    <>
      <HrmSheet
        title="Duyệt công việc"
        snapPoint={92}
        busy={isSending}
        onClose={onClose}
        footer={
          <>
            {isBlocked && (
              <View style={styles.notice}>
                <HrmCallout tone="warning" icon="lock-closed">
                  Còn bản khắc phục đang mở — không thể Đạt hết tới khi bản đó đóng.
                </HrmCallout>
              </View>
            )}
            <CButton
              fullWidth
              testID="ApprovalConcludeSheet#submit"
              title={hasFailed ? 'Đóng không đạt' : 'Đạt hết'}
              variant={hasFailed ? 'danger' : 'primary'}
              disabled={isBlocked || (isNew && !hasFailed) || !knowsMe}
              loading={isSending}
              onPress={() => void form.press()}
            />
          </>
        }
      >
        <ReportedTask task={task} />
        <VaskSectionHeader title="Kết luận từng đầu việc" count={items.length} />
        {items.slice(0, count).map((item, index) => (
          <ReviewItemCard
            key={item.id}
            item={item}
            index={index}
            failed={!!verdicts[index]?.failed}
            onTurnOver={form.turnOver}
          />
        ))}
        {hasFailed && <VaskSectionHeader title={`Giao việc sửa lỗi${repairs ? ` · ${repairs} bản cùng gốc` : ''}`} />}
        {repairs > 0 && (
          <VaskFormSection>
            <HrmSelectField
              testID="ApprovalConcludeSheet#groupAssignee"
              label="Giao cho (áp dụng cho tất cả)"
              helper="Chọn 1 lần cho cả nhóm — vẫn đổi được riêng từng dòng bên dưới"
              value={everybody && { title: everybody.fullName }}
              placeholder={people.isLoading ? 'Đang tải danh sách người...' : 'Chọn người xử cho cả nhóm'}
              leadingIcon="person"
              leadingTone="info"
              disabled={people.isLoading}
              onPress={() => pick('all')}
            />
          </VaskFormSection>
        )}
        {verdicts.map(
          (verdict, index) =>
            verdict.failed && (
              <RemediationAssignmentRow
                key={verdict.checklistItemId}
                verdict={verdict}
                index={index}
                errorAt={form.errorAt}
                incomplete={form.incomplete?.index === index ? form.incomplete : undefined}
                onFill={form.fill}
                onPickPerson={pick}
              />
            ),
        )}
      </HrmSheet>
      <HrmSelectSheet
        visible={picking !== null}
        title="Chọn người xử khắc phục"
        searchable
        items={(people.data ?? []).map(({ id, fullName, jobTitle }) => ({ id, title: fullName, subtitle: jobTitle }))}
        selectedId={typeof picking === 'number' ? verdicts[picking]?.assigneeId : everybody?.id}
        emptyText={picking === 'all' && people.isLoading ? 'Đang tải…' : 'Chưa tải được danh sách người phù hợp'}
        onSelect={choose}
        onClose={() => setPicking(null)}
      />
    </>
  );
}

/**
 * The summary that the manager reads before judging. The marks get a copy of the task whose
 * `overdue` is replaced, so that they tell of the approval deadline and not of the task's own
 * overdue flag.
 */
function ReportedTask({ task }: { task: VaskApprovalQueueItem }) {
  const { name, assignee, completedAt, approvalDueAt, dueAt, closingMethod } = task;
  // Read once on mounting: the text, its colour and the overdue mark all use this same moment, and
  // typing in the rows below can't shift them.
  const [now] = useState(Date.now);
  const { text, isOverdue } = reportSummary(task, now);
  return (
    <View style={styles.task}>
      <View style={styles.head}>
        <Text weight="bold" size={17} narrowSize={16} color={NC.text.primary} numberOfLines={2}>
          {name}
        </Text>
        <TaskMarks task={{ ...task, overdue: isApprovalOverdue(task, now) }} />
        <View style={hrmLayout.row}>
          <Avatar size="sm" name={assignee?.fullName} />
          <Text size={13} narrowSize={12} color={isOverdue ? NC.status.rejected : NC.grey.g600} style={hrmLayout.fill}>
            {text}
          </Text>
        </View>
      </View>
      <VaskMoreInfo testID="ApprovalConcludeSheet#moreInfo">
        <HrmInfoRow label="Người phụ trách" value={assignee?.fullName} valueTone="strong" />
        {!!completedAt && <HrmInfoRow label="Báo xong" value={formatVnDateTime(completedAt)} />}
        <HrmInfoRow label="Hạn duyệt" value={formatVnDateTime(approvalDueAt)} />
        <HrmInfoRow label="Hạn hoàn thành" value={formatVnDateTime(dueAt)} />
        <HrmInfoRow label="Cách đóng" value={CLOSING_METHOD_LABEL[closingMethod]} />
        <HrmInfoRow last label="Cách tạo" value={taskSourceLabel(task)} />
      </VaskMoreInfo>
    </View>
  );
}

const styles = StyleSheet.create({
  // As wide as the button below it.
  notice: { marginHorizontal: -16 },
  task: { gap: 12, paddingTop: 12 },
  head: { gap: 8, paddingHorizontal: 16 },
});
