/*
 * Loads the task named in the route and lets a permitted user give it to somebody, or to somebody
 * else. The outer component deals with missing permission, a missing id, loading and failure; the
 * form is mounted only once there is a task. In the form, the picker supplies the person and the
 * time section edits the same form values. Submitting checks them, turns them into an assignment
 * and leaves the page only if that succeeds.
 */
import { useState } from 'react';
import { FormScrollView } from '@/components/FormScrollView';
import { goBack } from '@/components/goBack';
import { HrmActionBar, HrmCallout, HrmHeader, HrmSelectorTrigger } from '@/components/hrm';
import { KeyboardArea } from '@/components/KeyboardArea';
import { Page } from '@/components/layout';
import { useBackOnce } from '@/hooks/useBackOnce';
import { VaskSectionHeader } from '@/components/vask';
import { hrmLayout } from '@/theme/hrmLayout';
import { useFormFields } from '@/hooks/useFormFields';
import { useRouteParam } from '@/hooks/useRouteParam';
import type { VaskEligibleAssignee } from '@/utils/vask/operationRecords';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { useEligibleAssigneesQuery } from '../data/useAssignmentQueries';
import { useTaskDetailQuery } from '../data/useTaskDetailQuery';
import { useVaskPermission } from '../useVaskPermission';
import { VASK_PERMISSIONS } from '../vaskPermissions';
import { AssigneePickerSheet } from './AssigneePickerSheet';
import { AssigneeRow } from './AssigneeRow';
import { holdsTitle, requiredTitleNames } from './assigneeRules';
import { assignmentOf, giaoViecDefaultValues, giaoViecFormSchema } from './assignRules';
import { AssignTimeSection } from './AssignTimeSection';
import { CenterState } from './CenterState';
import { TaskContextCard } from './TaskContextCard';
import { useAssignment } from './useAssignment';

/** Assigns a task to somebody, or reassigns it. */
export function AssignScreen() {
  // Decided before the task query, which is enabled only with this permission, so the task isn't
  // requested without it.
  const { allowed } = useVaskPermission(VASK_PERMISSIONS.TASK_ASSIGN);
  const taskId = useRouteParam('taskId');
  // Route parameters are texts. Just '1' and 'true' switch the mode on; a missing or different
  // value means an ordinary assignment.
  const isFromAbsent = ['1', 'true'].includes(useRouteParam('tuNguoiVang') ?? '');
  const { data: task, isLoading, error, refetch } = useTaskDetailQuery(taskId, { enabled: allowed });

  const state = { headerTitle: 'Giao việc' };
  if (!allowed) return <CenterState {...state} title="Bạn không có quyền mở màn này" icon="lock-closed-outline" />;
  if (!taskId)
    return <CenterState {...state} title="Thiếu mã công việc để mở màn Giao việc." icon="alert-circle-outline" />;
  // Comes before the loading and error states: as long as a task is at hand, a refetch or its
  // failure doesn't unmount the form and lose what was entered.
  if (task) return <AssignForm task={task} isFromAbsent={isFromAbsent} />;
  if (isLoading) return <CenterState {...state} title="Đang tải..." icon="hourglass-outline" />;
  return (
    <CenterState
      {...state}
      title={error?.message || 'Không tải được công việc.'}
      icon="cloud-offline-outline"
      onRetry={() => void refetch()}
    />
  );
}

/**
 * Expects a loaded task, so its hooks can use the task's place, day and job titles without checks.
 */
function AssignForm({ task, isFromAbsent }: { task: VaskTask; isFromAbsent: boolean }) {
  const titles = task.eligibleJobTitles ?? [];
  // Asks for the people at the task's location on its operating day. The source is named only for
  // a daily task and is undefined for others.
  const people = useEligibleAssigneesQuery({
    locationId: task.location.id,
    jobTitleIds: titles,
    ngayCa: task.operatingDate,
    nguonViec: task.daily ? 'theo_ngay' : undefined,
  });
  // Derived from the people, not from the task, so it can be empty, for instance before they have
  // loaded. The warning about a differing title then leaves out its brackets.
  const requiredTitle = requiredTitleNames(people.data ?? []);
  const form = useFormFields(giaoViecFormSchema, giaoViecDefaultValues);
  const { errors, accepted, change, check } = form;
  // The form holds only the person's id. The whole record is kept here because the row and the
  // warning need the name and the job title.
  const [chosen, setChosen] = useState<VaskEligibleAssignee>();
  const [isPicking, setIsPicking] = useState(false);
  const { isBusy, decide } = useAssignment(task);
  const leaveOnce = useBackOnce();

  const open = () => {
    // Opening the picker doubles as the retry: the sheet has no button for that and only tells
    // that the list couldn't be loaded.
    if (people.isError) void people.refetch();
    setIsPicking(true);
  };
  const submit = async () => {
    // Nothing is sent unless the check passes and there are accepted values to build the
    // assignment from.
    if (!check() || !accepted) return;
    // If the assignment doesn't go through, the page stays open with all entries, and the user can
    // submit again.
    if (await decide(assignmentOf(task, accepted, isFromAbsent))) leaveOnce();
  };
  // Only leads to a warning. The submit button depends on whether somebody is chosen, not on the
  // person's title.
  const isOffTitle = !!chosen && !holdsTitle(chosen, titles);
  const name = task.assignee?.fullName || 'Người phụ trách trước';
  return (
    <Page edges={[]} style={hrmLayout.screen}>
      <HrmHeader title={task.assignee ? 'Đổi người' : 'Giao việc'} />
      <KeyboardArea>
        <FormScrollView room={28} contentContainerStyle={hrmLayout.form}>
          <TaskContextCard task={task} requiredTitle={requiredTitle} />
          {isFromAbsent ? (
            <HrmCallout tone="warning" title="Giao lại việc của người vắng">
              {`${name} đã thôi làm việc hoặc vắng dài hạn — việc đích danh của họ được gom lại để giao lại. Hạn hoàn thành GIỮ NGUYÊN trừ khi bạn đặt lại — mọi lần đặt lại đều được ghi lại.`}
            </HrmCallout>
          ) : (
            task.assignee && (
              <HrmCallout>
                Kết quả và bằng chứng đã có vẫn ghi tên người làm cũ. Lần đổi này ghi rõ ai đổi và lúc nào.
              </HrmCallout>
            )
          )}
          <VaskSectionHeader title="Chọn người" />
          {chosen ? (
            <AssigneeRow selected option={chosen} mismatch={isOffTitle} mark="chevron" onPress={open} />
          ) : (
            <HrmSelectorTrigger
              testID="assign#person"
              leadingIcon="person"
              trailingIcon="chevron-forward"
              value="Chọn một người"
              error={errors.assigneeId}
              onPress={open}
            />
          )}
          {isOffTitle && (
            <HrmCallout tone="warning" title="Lệch chức danh">
              {`${chosen.fullName} giữ chức danh ${chosen.jobTitle || '—'}, khác chức danh thực hiện của công việc${
                requiredTitle && ` (${requiredTitle})`
              }. Đây là ngoại lệ chủ đích, không bị chặn.`}
            </HrmCallout>
          )}
          <AssignTimeSection task={task} isFromAbsent={isFromAbsent} form={form} />
        </FormScrollView>
        <HrmActionBar
          secondary={{ label: 'Huỷ', onPress: goBack }}
          primary={{
            testID: 'assign#submit',
            label: task.assignee ? 'Xác nhận đổi người' : 'Xác nhận giao',
            disabled: !chosen,
            loading: isBusy,
            // The handler doesn't wait for the promise; the button shows progress through `isBusy`
            // instead.
            onPress: () => void submit(),
          }}
        />
      </KeyboardArea>
      <AssigneePickerSheet
        visible={isPicking}
        eligibleJobTitles={titles}
        options={people.data ?? []}
        isLoading={people.isLoading}
        isStubBlocked={people.isError && !people.data}
        selectedId={chosen?.id}
        onSelect={(person) => {
          // The record and the form's id must change together. The page displays the former, but
          // the assignment is built from the form, so changing just one would show one person and
          // assign another.
          setChosen(person);
          change({ assigneeId: person.id });
        }}
        onClose={() => setIsPicking(false)}
      />
    </Page>
  );
}
