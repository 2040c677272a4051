/*
 * Shows one set of tasks with its facts, its tasks and the actions that the user may take on it.
 * The outer component finds the set from the route's id, and the inner one can then count on
 * having it. Actions take two steps: a button or row records in local state what is being moved,
 * cancelled or kept, which opens a sheet or dialog, and its submit calls the store and clears that
 * state. Cancelling the set can leave tasks that need a decision each, and these are listed here
 * until they are settled.
 */
import { useState } from 'react';
import { BottomSheet, Button, EmptyState } from '@/components/design';
import { DecisionReasonModal } from '@/components/hrm';
import { useRouteParam } from '@/hooks/useRouteParam';
import { formatVnDateTime } from '@/utils/vietnamTime';
import {
  findBundle,
  isClosedStatus,
  type OpsBundle,
  opsWhen,
  pendingCancelDecisions,
  personName,
  sortForList,
  useHasOpsRole,
  useOpsData,
  useOpsMockStore,
} from '../..';
import {
  OpsActionBar,
  OpsBody,
  OpsGroupLabel,
  OpsInfoLine,
  OpsMissingScreen,
  OpsMoreInfo,
  OpsNote,
  OpsScreen,
  OpsTaskRow,
} from '../../components';
import { goOpsAssign, goOpsTask } from '../../opsNavigation';
import { BundleHead } from './BundleHead';
import { KeepForm } from './KeepForm';
import { MoveForm } from './MoveForm';
import { PendingDecisions } from './PendingDecisions';

/** The set of tasks of a shift or an event. It can be cancelled here, and an event can be moved. */
export function BundleDetailScreen() {
  // The lookup may find nothing, for example with an outdated id, and the result then selects the
  // missing screen.
  const bundle = findBundle(useOpsData(), useRouteParam('id'));
  return bundle ? (
    <BundleDetail bundle={bundle} />
  ) : (
    <OpsMissingScreen title="Bộ công việc" icon="solar:inbox-bold-duotone" message="Không tìm thấy bộ công việc" />
  );
}

function BundleDetail({ bundle }: { bundle: OpsBundle }) {
  const data = useOpsData();
  const mayAssign = useHasOpsRole('giao-viec');
  // Taken with getState, which reads the store without subscribing to it. That suits these four,
  // as they are only called from handlers.
  const { rescheduleBundle, cancelInstantiation, cancelTask, keepTaskOutOfBundle } = useOpsMockStore.getState();
  // Concerns the whole set: the sheet for moving it, or the dialog for cancelling it. One value
  // keeps the two from being open together.
  const [open, setOpen] = useState<'move' | 'cancel'>();
  // The id of the single task being cancelled. It opens the dialog and also names the target for
  // cancelTask.
  const [cancelling, setCancelling] = useState<string>();
  // The id of the task to keep outside the set, used in the same way for the deadline sheet.
  const [keeping, setKeeping] = useState<string>();

  const { id, status, cancel } = bundle;
  const { nowIso, shift } = data;
  // Tasks point to their set through bundleId, so the list is filtered from all tasks. The current
  // time is passed on to the sorting.
  const tasks = sortForList(
    data.tasks.filter(({ bundleId }) => bundleId === id),
    nowIso,
  );
  // Decisions can be pending only after the set was cancelled, so a set without a cancel record
  // gets an empty list and the section is hidden.
  const pending = cancel ? pendingCancelDecisions(data, id) : [];
  const close = () => setOpen(undefined);

  return (
    <OpsScreen title="Chi tiết bộ công việc">
      <OpsBody bar={<Actions bundle={bundle} onMove={() => setOpen('move')} onCancel={() => setOpen('cancel')} />}>
        <BundleHead bundle={bundle} />
        <Facts bundle={bundle} />
        {status === 'xong' && (
          <OpsNote tone="success" title="Bộ đã xong">
            Việc cuối đã đóng nên bộ tự chuyển Xong — bạn hết nghĩa vụ theo dõi mà không phải bấm gì.
          </OpsNote>
        )}
        {cancel && (
          <OpsNote tone="danger" icon="solar:trash-bin-minimalistic-bold-duotone" title="Đã huỷ lần khởi tạo">
            {`${cancel.byName} · ${opsWhen(cancel.atIso, shift.startIso)} — ${cancel.reason}`}
          </OpsNote>
        )}
        {pending.length > 0 && <PendingDecisions tasks={pending} onCancel={setCancelling} onKeep={setKeeping} />}
        <OpsGroupLabel title="Công việc trong bộ" count={tasks.length} />
        {tasks.map((task) => (
          <OpsTaskRow
            key={task.id}
            testID={`BundleDetailScreen#row-${task.id}`}
            task={task}
            nowIso={nowIso}
            shiftDayIso={shift.startIso}
            onPress={() => goOpsTask(task.id)}
            action={
              mayAssign && !task.ownerId && !isClosedStatus(task.status)
                ? {
                    label: 'Giao ngay',
                    icon: 'solar:user-check-rounded-bold-duotone',
                    // Offered only on rows that have no owner and are not closed, and only to
                    // users with the assigning role. The rest of the row still opens the task.
                    onPress: () => goOpsAssign(task.id),
                  }
                : undefined
            }
          />
        ))}
        {tasks.length === 0 && <EmptyState iconName="solar:inbox-bold-duotone" title="Bộ không còn công việc nào" />}
      </OpsBody>

      <BottomSheet visible={open === 'move'} onClose={close} title="Sửa thời gian và địa điểm">
        <MoveForm
          bundle={bundle}
          onMove={(move) => {
            // The sheet can still be tapped while it slides away.
            if (open === 'move') rescheduleBundle(id, move);
            // Runs even when the move was skipped, which does no harm because closing twice leaves
            // the same state.
            close();
          }}
        />
      </BottomSheet>
      <BottomSheet visible={!!keeping} onClose={() => setKeeping(undefined)} title="Giữ lại làm việc riêng">
        <KeepForm
          onKeep={(deadlineIso) => {
            // The first submit clears the id, so a second tap during the closing animation finds
            // nothing to keep. The check also narrows the type to a string.
            if (keeping) keepTaskOutOfBundle(keeping, deadlineIso);
            setKeeping(undefined);
          }}
        />
      </BottomSheet>
      <DecisionReasonModal
        visible={open === 'cancel'}
        requireReason
        tone="danger"
        title="Huỷ lần khởi tạo"
        subtitle="Lần khởi tạo sẽ đóng lại, ghi rõ ai huỷ và vì sao. Các việc của bộ xử theo lý do này."
        dangerNote="Việc chưa ai đụng tay và không quan trọng sẽ tự huỷ. Việc quan trọng hay đang làm dở gom thành danh sách chờ bạn quyết từng dòng."
        onSubmit={(reason) => {
          // This dialog is about the whole set and passes the set's id. The dialog below it
          // cancels one task from the pending list.
          cancelInstantiation(id, reason);
          close();
        }}
        onClose={close}
      />
      <DecisionReasonModal
        visible={!!cancelling}
        requireReason
        tone="danger"
        title="Huỷ công việc"
        subtitle="Lý do là bắt buộc. Việc sẽ đóng lại với kết quả huỷ và không tính vào số liệu của ca."
        onSubmit={(reason) => {
          // Must come before the id is cleared in the next step, and is skipped if the dialog has
          // no task any more.
          if (cancelling) cancelTask(cancelling, reason);
          setCancelling(undefined);
        }}
        onClose={() => setCancelling(undefined)}
      />
    </OpsScreen>
  );
}

/**
 * Leaves out event lines that have no value. The "last" flag belongs to the final visible line:
 * the creation time when there is one, otherwise the creator. A set without a creator's name is
 * described as made automatically.
 */
function Facts({ bundle }: { bundle: OpsBundle }) {
  const { shift } = useOpsData();
  const { eventTimeIso, eventPlace, createdByName, createdAtIso } = bundle;
  return (
    <OpsMoreInfo testID="BundleDetailScreen#moreInfo">
      {!!eventTimeIso && <OpsInfoLine label="Thời gian sự kiện" value={formatVnDateTime(eventTimeIso)} />}
      {!!eventPlace && <OpsInfoLine label="Địa điểm" value={eventPlace} />}
      <OpsInfoLine label="Người khởi tạo" value={createdByName ?? 'Tạo tự động theo nhịp ca'} last={!createdAtIso} />
      {!!createdAtIso && <OpsInfoLine label="Khởi tạo lúc" value={opsWhen(createdAtIso, shift.startIso)} last />}
    </OpsMoreInfo>
  );
}

type ActionsProps = { bundle: OpsBundle; onMove: () => void; onCancel: () => void };

/**
 * Works out the two permissions separately, so the bar can hold either button or both.
 */
function Actions({ bundle: { kind, status, createdByName }, onMove, onCancel }: ActionsProps) {
  const data = useOpsData();
  // Keep the hook on the left of &&. With the status first, a cancelled set would skip the hook
  // call and break React's hook order.
  const isCancellable = useHasOpsRole('quyen-huy') && status !== 'da-huy';
  // Moving takes three things: the set is for an event, it is still running, and the current
  // user's name equals the creator's. A role alone is not enough, unlike for cancelling.
  const isMovable =
    kind === 'su-kien' && status === 'dang-chay' && createdByName === personName(data, data.currentUserId);
  // Without this the screen would get an action bar with nothing in it.
  if (!isMovable && !isCancellable) return null;
  return (
    <OpsActionBar
      top={
        isMovable && (
          <Button
            testID="BundleDetailScreen#reschedule"
            fullWidth
            size="lg"
            variant="soft"
            color="info"
            onPress={onMove}
          >
            Sửa thời gian và địa điểm
          </Button>
        )
      }
    >
      {isCancellable && (
        <Button testID="BundleDetailScreen#cancelInstantiation" fullWidth size="lg" color="error" onPress={onCancel}>
          Huỷ lần khởi tạo
        </Button>
      )}
    </OpsActionBar>
  );
}
