/*
 * Puts a request to cancel a whole shift or day before a manager and, after an approval, the
 * important tasks that it leaves open. The outer component chooses between nothing, a notice for
 * people without the permission, and the sheet. The sheet sends the decision through
 * `useDecision`. If an approval leaves important tasks pending, they go into `left`: the sheet
 * stays open, a close button replaces the two decision buttons, and every row decides its own
 * task. Without such tasks the sheet closes as soon as the request is decided.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import type { CommonBottomSheetRef } from '@/components/CommonBottomSheet';
import { HrmCallout, HrmInfoRow, HrmSheet, Text } from '@/components/hrm';
import { VaskFormSection, VaskSectionHeader, vaskSessionLabel } from '@/components/vask';
import { hrmLayout } from '@/theme/hrmLayout';
import { NC } from '@/theme/NC';
import { joinWithDots } from '@/utils/joinWithDots';
import type { VaskBulkCancelRequest } from '@/utils/vask/operationRecords';
import { useForAMoment } from '@/hooks/useForAMoment';
import { BULK_CANCEL_REASON } from '@/utils/vask/taskCodes';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { formatVnDate, formatVnDateTime } from '@/utils/vietnamTime';
import { useDecideBulkCancelRequestMutation } from '../data/useReviewQueries';
import { useIsMe, useKnowsMe } from '../useIsMe';
import { useVaskPermission } from '../useVaskPermission';
import { VASK_PERMISSIONS } from '../vaskPermissions';
import { CascadeRow } from './CascadeRow';
import { consequenceText } from './decisionRules';
import { findBulkCancelDecided } from './findDecision';
import { NoticeSheet } from './NoticeSheet';
import { useDecision } from './useDecision';

type Props = {
  visible: boolean;
  /** As it was when tapped: an approved request leaves the list, but its important tasks still wait for a decision. */
  request?: VaskBulkCancelRequest | null;
  /** The store whose list contains the request. */
  storeId: string;
  /**
   * Takes precedence over the session name in the request, but isn't used when the request covers
   * the whole day.
   */
  sessionLabel?: string;
  onClose: () => void;
};

const TITLE = 'Duyệt huỷ loạt';

/** Asks a manager whether all tasks of a shift or day may be cancelled, because the store didn't open. */
export function BulkCancelApprovalDialog({ visible, request, ...props }: Props) {
  const { allowed } = useVaskPermission(VASK_PERMISSIONS.BULK_CANCEL_APPROVE);
  // Comes after the permission hook, because hooks must run on every render. Hiding the dialog
  // unmounts the sheet, so `left` is forgotten when it opens again.
  if (!visible || !request) return null;
  // The key gives another request a fresh sheet; otherwise the tasks left by one request could be
  // listed under the next.
  if (allowed) return <BulkCancelSheet key={request.id} request={request} {...props} />;
  return (
    <NoticeSheet title={TITLE} snapPoint="35%" icon="lock-closed" onClose={props.onClose}>
      Chỉ quản lý cửa hàng trở lên mới duyệt được đề nghị huỷ loạt.
    </NoticeSheet>
  );
}

type SheetProps = Omit<Props, 'visible' | 'request'> & { request: VaskBulkCancelRequest };

function BulkCancelSheet({ request, storeId, sessionLabel, onClose }: SheetProps) {
  // The close button closes the sheet through this handle; `onClose` then follows from the sheet
  // itself.
  const sheet = useRef<CommonBottomSheetRef>(null);
  // Whoever made the request may not decide it: this hides the decision buttons and the task rows.
  const isMine = useIsMe()(request.requestedBy.id);
  // Keeps both decision buttons disabled until it is known who is signed in; before that, `isMine`
  // can't be relied on.
  const knowsMe = useKnowsMe();
  /** The tasks that are left to decide, and whether the service has confirmed the approval. */
  const [left, setLeft] = useState<{ tasks: readonly VaskTask[]; isSure: boolean }>();
  // The second of two hurried taps was meant for "Duyệt", not for "Đóng".
  const hasJustDecided = useForAMoment(!!left, 1000);
  // The mutation's own error toast is off, because a failed call may still have decided the
  // request.
  const mutation = useDecideBulkCancelRequestMutation({ showToastError: false });
  const { isBusy, decide } = useDecision({
    send: mutation.mutateAsync,
    // Finds out from the store's list whether the request is decided when the answer to the call
    // didn't arrive.
    lookUp: ({ requestId }) => findBulkCancelDecided(storeId, requestId),
  });

  const press = async (approve: boolean) => {
    // Without a result the sheet stays open as it was, so that the manager can press again.
    const decided = await decide({ requestId: request.id, approve });
    if (!decided) return;
    // Without an answer, the request as it was tapped has to supply the tasks.
    const named = decided.answer ? decided.answer.data.data : request;
    // Takes `approve` from the result, not from the argument. A rejection gives `false` and a
    // missing list `undefined`; both become an empty list, which closes the sheet. An approval
    // with two pending tasks keeps it open with two rows.
    const tasks = (decided.request.approve && named?.importantTasksPendingDecision) || [];
    if (tasks.length) setLeft({ tasks, isSure: !!decided.answer });
    else onClose();
  };

  const { wholeDay, shiftSession, operatingDate, reason, requestedBy, requestedAt } = request;
  // The whole day comes first, then the label from the caller, then one made from the session
  // name.
  const session = wholeDay ? 'Cả ngày' : (sessionLabel ?? vaskSessionLabel({ name: shiftSession?.name }));
  // Once `left` is set, its tasks replace those of the request. The number of rows also sets the
  // height of the sheet and decides whether their heading appears.
  const rows = isMine ? [] : (left?.tasks ?? request.importantTasksPendingDecision ?? []);
  const isOver = isMine || !!left;
  return (
    <HrmSheet
      ref={sheet}
      title={TITLE}
      snapPoint={rows.length ? '80%' : '60%'}
      busy={isBusy}
      onClose={onClose}
      footer={
        isOver ? (
          <CButton
            fullWidth
            variant="outline"
            title="Đóng"
            disabled={hasJustDecided}
            onPress={() => sheet.current?.close()}
          />
        ) : (
          <View style={hrmLayout.row}>
            <CButton
              flex={1}
              variant="outline"
              title="Bác"
              loading={isBusy}
              disabled={!knowsMe}
              onPress={() => void press(false)}
            />
            <CButton
              flex={1}
              variant="danger"
              title="Duyệt"
              loading={isBusy}
              disabled={!knowsMe}
              onPress={() => void press(true)}
            />
          </View>
        )
      }
    >
      <View style={styles.top}>
        <VaskFormSection>
          <HrmInfoRow label="Phiên" value={joinWithDots(session, formatVnDate(operatingDate))} valueTone="strong" />
          <HrmInfoRow
            label="Lý do"
            value={reason === BULK_CANCEL_REASON.STORE_NOT_OPENED ? 'Cửa hàng không mở' : reason}
          />
          <HrmInfoRow
            last
            label="Đề nghị bởi"
            value={joinWithDots(requestedBy.fullName, formatVnDateTime(requestedAt))}
          />
        </VaskFormSection>
      </View>
      {!isOver && (
        <Text size={13} color={NC.text.secondary} style={styles.note}>
          {consequenceText(wholeDay, request.affectedCount ?? request.taskCountToCancel)}
        </Text>
      )}
      {isMine ? (
        <HrmCallout icon="person">
          Đề nghị này do bạn lập — người giữ quyền duyệt khác sẽ quyết, bạn không tự duyệt hay bác được.
        </HrmCallout>
      ) : left ? (
        <HrmCallout tone={left.isSure ? 'success' : 'info'}>
          {left.isSure
            ? `Đã duyệt — việc thường của ${wholeDay ? 'ngày' : 'phiên'} đã huỷ dây chuyền. Việc chứa đầu việc quan trọng bên dưới chờ bạn quyết từng dòng.`
            : 'Đề nghị đã được quyết. Nếu là duyệt, việc quan trọng bên dưới vẫn phải quyết từng dòng.'}
        </HrmCallout>
      ) : (
        <HrmCallout tone="warning" icon="alert-circle">
          Phải duyệt trước khi chốt số kỳ.
        </HrmCallout>
      )}
      {rows.length > 0 && <VaskSectionHeader title="Việc quan trọng — quyết từng dòng" count={rows.length} />}
      {rows.map((task) => (
        <CascadeRow key={task.id} task={task} bulkRequestId={request.id} />
      ))}
    </HrmSheet>
  );
}

const styles = StyleSheet.create({ top: { paddingTop: 12 }, note: { marginHorizontal: 16, marginBottom: 12 } });
