/*
 * Walks the user through up to three views: a refusal when the role is missing, the way chooser
 * while no way is set, then the form itself. The values live in useTaskForm, which is called here
 * on each render, so they outlast a trip back to the chooser and are still filled in when a way is
 * picked again. The template and owner fields only say which sheet to open, and the sheets write
 * the chosen id into the form. Submitting hands form.create to openMade, which is set up with
 * goOpsTask.
 */
import { useState } from 'react';
import { HrmSelectField, HrmSelectSheet } from '@/components/hrm';
import { useTapGuard } from '@/components/hurriedTaps';
import { assignablePeople, useHasOpsRole, useOpsData } from '../..';
import {
  OpsFlaggedName,
  OpsForm,
  OpsHint,
  OpsMissingScreen,
  OpsMomentFields,
  OpsPickerSheet,
  OpsReviewWindow,
  OpsScreen,
  OpsSection,
  useOpenMade,
} from '../../components';
import { goOpsBack, goOpsTask } from '../../opsNavigation';
import { CustomFields } from './CustomFields';
import { TemplateFields } from './TemplateFields';
import { type CreationWay, useTaskForm } from './useTaskForm';
import { WayChooser } from './WayChooser';

const TITLE = 'Tạo việc ngoài lịch';
/**
 * The Record type makes the compiler demand a title here as soon as a new way is added to
 * CreationWay.
 */
const WAY_TITLES: Record<CreationWay, string> = { khuon: 'Chạy theo khuôn', 'tu-soan': 'Tự soạn việc mới' };

/** Creates a task outside the schedule. */
export function CreateTaskScreen() {
  // All hooks run before the first early return below, because React needs the same hooks in the
  // same order on each render, whichever view is shown.
  const mayCreate = useHasOpsRole('giao-viec');
  const data = useOpsData();
  // Undefined means that the chooser is showing. There is no separate flag for it.
  const [way, setWay] = useState<CreationWay>();
  const form = useTaskForm(way);
  // One value for both sheets, so that they can't be open at the same time. Undefined closes both.
  const [open, setOpen] = useState<'templates' | 'owners'>();
  const openMade = useOpenMade(goOpsTask);
  // A hurried second tap on the form's back arrow would hit the chooser's, leave the screen and lose all input.
  useTapGuard(way);
  // Clears only the way. The name, steps, deadline and other values stay in the form's state.
  const toChooser = () => setWay(undefined);

  if (!mayCreate)
    return (
      <OpsMissingScreen
        title={TITLE}
        message="Bạn không giữ vai giao công việc"
        description="Người trong ca phát hiện vấn đề thì báo quản lý — kênh báo nằm ngoài phân hệ ở V1."
      />
    );
  // Past this point the way is set, which the title lookup and the form below depend on.
  if (!way)
    return (
      <OpsScreen title={TITLE} onBack={goOpsBack}>
        <WayChooser onChoose={setWay} />
      </OpsScreen>
    );

  const { template, steps, owner } = form;
  // Opening words of the review window's text, shown only when form.isReviewed is true. With a
  // hand-written task, one important step among three is enough for the second wording. If none is
  // important, a step was set to "nghiem-thu" by choice and the plain wording is used.
  const path =
    way === 'khuon'
      ? 'Khuôn này đi đường nghiệm thu'
      : steps.some(({ step }) => step.important)
        ? 'Có đầu việc Quan trọng nên việc này đi đường nghiệm thu'
        : 'Việc này đi đường nghiệm thu';
  // Both the back arrow and the secondary button return to the chooser here. Only the chooser's
  // own back arrow calls goOpsBack.
  return (
    <OpsScreen title={WAY_TITLES[way]} onBack={toChooser}>
      <OpsForm
        secondary={{ label: 'Đổi lối', onPress: toChooser }}
        primary={{
          testID: 'CreateTaskScreen#create',
          label: 'Tạo công việc',
          // The function is passed without being called, so the task is not created while
          // rendering. It returns the new task's id.
          onPress: () => openMade(form.create),
        }}
        blockers={form.blockers}
        blockedTitle="Chưa tạo được"
      >
        {way === 'khuon' ? (
          <TemplateFields template={template} onPick={() => setOpen('templates')} />
        ) : (
          <CustomFields form={form} />
        )}
        {form.isReviewed && (
          <OpsReviewWindow
            testID="CreateTaskScreen#reviewAfter"
            value={form.reviewWindow}
            onChange={form.setReviewWindow}
          >
            {`${path} — hạn tính từ lúc người thực hiện bấm Xong việc.`}
          </OpsReviewWindow>
        )}
        <OpsSection title="Hạn và người">
          <OpsMomentFields
            required
            day={{ label: 'Ngày hoàn thành', testID: 'CreateTaskScreen#deadlineDay' }}
            time={{ label: 'Giờ hoàn thành', testID: 'CreateTaskScreen#deadlineTime' }}
            value={form.deadline}
            onChange={form.setDeadline}
          />
          <HrmSelectField
            testID="CreateTaskScreen#owner"
            label="Người chịu trách nhiệm"
            leadingIcon="person"
            // Below the field, because it is too long for a placeholder.
            helper={owner ? undefined : 'Để trống thì việc vào danh sách Chưa ai nhận theo chức danh'}
            value={owner && { title: owner.name }}
            onPress={() => setOpen('owners')}
          />
        </OpsSection>
      </OpsForm>

      <OpsPickerSheet
        visible={open === 'templates'}
        onClose={() => setOpen(undefined)}
        title="Chọn công việc mẫu"
        subtitle={`${data.templates.length} công việc mẫu đang hiệu lực tại ${data.shift.storeName}`}
        searchPlaceholder="Tìm theo tên hoặc chức danh"
        selectedId={template?.id}
        onSelect={form.setTemplateId}
        testIDPrefix="CreateTaskScreen#picker"
        items={data.templates.map((each) => ({
          id: each.id,
          search: `${each.name} ${each.roleTitle}`,
          render: (
            <>
              <OpsFlaggedName name={each.name} important={each.important} />
              <OpsHint>{`${each.roleTitle} · ${each.steps.length} đầu việc`}</OpsHint>
            </>
          ),
        }))}
      />
      <HrmSelectSheet
        visible={open === 'owners'}
        searchable
        title="Chọn người chịu trách nhiệm"
        searchPlaceholder="Tìm theo tên"
        selectedId={owner?.id}
        onSelect={form.setOwnerId}
        onClose={() => setOpen(undefined)}
        items={assignablePeople(data).map(({ id, name, title, inShift }) => ({
          id,
          title: name,
          subtitle: title,
          meta: inShift ? 'Trong ca' : 'Ngoài ca',
        }))}
      />
    </OpsScreen>
  );
}
