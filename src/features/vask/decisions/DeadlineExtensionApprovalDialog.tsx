/*
 * Lets a manager approve or reject a request for a later deadline, and adjust the new deadline
 * before approving. People without the permission get a notice, and whoever made the request can
 * only read it. Before an approval is sent, the current deadline is fetched and compared with the
 * one on screen; if they differ, the sheet shows the new one and waits for another press. If an
 * answer is lost, the store's list is searched for the decision. The sheet closes only once there
 * is a result.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import type { CommonBottomSheetRef } from '@/components/CommonBottomSheet';
import { HrmCallout, HrmFormField, HrmInfoRow, HrmSheet, TextInput } from '@/components/hrm';
import { DateTimePairField, VaskFormSection } from '@/components/vask';
import { hrmLayout } from '@/theme/hrmLayout';
import { joinWithDots } from '@/utils/joinWithDots';
import type { VaskDeadlineExtensionRequest } from '@/utils/vask/operationRecords';
import { isSameTime } from '@/utils/vask/vaskTime';
import { formatVnDateTime } from '@/utils/vietnamTime';
import type { DeadlineExtensionDecision } from '../data/reviewApi';
import { useDecideDeadlineExtensionRequestMutation } from '../data/useReviewQueries';
import { useIsMe, useKnowsMe } from '../useIsMe';
import { useVaskPermission } from '../useVaskPermission';
import { VASK_PERMISSIONS } from '../vaskPermissions';
import { findDueAt, findExtensionDecided } from './findDecision';
import { NoticeSheet } from './NoticeSheet';
import { useDecision } from './useDecision';

type Props = {
  visible: boolean;
  request?: VaskDeadlineExtensionRequest | null;
  /** The store whose list contains the request. */
  storeId: string;
  onClose: () => void;
};

const TITLE = 'Duyệt đề nghị dời hạn';

/** Asks a manager whether the remediation of an important task may be finished later. */
export function DeadlineExtensionApprovalDialog({ visible, request, ...props }: Props) {
  const { allowed } = useVaskPermission(VASK_PERMISSIONS.IMPORTANT_DEADLINE_EXTEND);
  if (!visible || !request) return null;
  // The requested deadline is part of the key because it is the initial value of an editable
  // field: if it changes under the same ID, a new sheet has to start from it.
  if (allowed) return <ExtensionSheet key={`${request.id} ${request.requestedDueAt}`} request={request} {...props} />;
  return (
    <NoticeSheet title={TITLE} snapPoint="35%" icon="lock-closed" onClose={props.onClose}>
      Chỉ quản lý cửa hàng trở lên mới nới hạn công việc khắc phục của công việc quan trọng.
    </NoticeSheet>
  );
}

type SheetProps = Omit<Props, 'visible' | 'request'> & { request: VaskDeadlineExtensionRequest };

function ExtensionSheet({ request, storeId, onClose }: SheetProps) {
  const sheet = useRef<CommonBottomSheetRef>(null);
  const { id: requestId, taskName, requestedDueAt, reason, requestedBy, requestedAt } = request;
  // Replaces the fields and decision buttons by an explanation, as nobody may decide their own
  // request.
  const isMine = useIsMe()(requestedBy.id);
  const knowsMe = useKnowsMe();
  // The deadline that the manager sees, and against which an approval is checked. It starts with
  // the one in the request and may be out of date.
  const [dueAt, setDueAt] = useState(request.taskDueAt);
  // A request without a deadline leaves this undefined, which disables approval until the manager
  // picks one. Rejecting stays possible.
  const [newDueAt, setNewDueAt] = useState(requestedDueAt ?? undefined);
  const [note, setNote] = useState('');
  const mutation = useDecideDeadlineExtensionRequestMutation({ showToastError: false });
  const { isBusy, decide } = useDecision({
    send: mutation.mutateAsync,
    // Runs before the decision is sent. A rejection leaves the deadline alone and so skips the
    // check.
    prepare: async ({ approve }: DeadlineExtensionDecision) => {
      const now = approve ? await findDueAt(storeId, requestId) : undefined;
      // Goes ahead if no deadline was found or it is the one on screen. If the sheet shows 10:00
      // and the service has 12:00, the approval stops here.
      if (!now || isSameTime(now, dueAt)) return;
      // Must happen before throwing: otherwise the next press would find the same difference and
      // approval would never get through.
      setDueAt(now);
      // Prevents sending; the message reaches the manager as a toast.
      throw { message: 'Hạn của việc vừa được dời. Xem lại rồi duyệt nếu vẫn cần.' };
    },
    // Looks for the decision itself, whereas `prepare` looks for the deadline.
    lookUp: (decision: DeadlineExtensionDecision) => findExtensionDecided(storeId, decision.requestId),
  });
  // Adds the request ID and the note, so a rejection carries the note too. The buttons supply just
  // what differs: a rejection has no deadline.
  const press = async (decision: Omit<DeadlineExtensionDecision, 'requestId' | 'note'>) => {
    if (await decide({ requestId, note, ...decision })) onClose();
  };

  return (
    <HrmSheet
      ref={sheet}
      title={TITLE}
      snapPoint={isMine ? '55%' : '70%'}
      busy={isBusy}
      onClose={onClose}
      footer={
        isMine ? (
          <CButton fullWidth variant="outline" title="Đóng" onPress={() => sheet.current?.close()} />
        ) : (
          <View style={hrmLayout.row}>
            <CButton
              flex={1}
              variant="outline"
              title="Bác"
              loading={isBusy}
              disabled={!knowsMe}
              onPress={() => void press({ approve: false })}
            />
            <CButton
              flex={1}
              title="Duyệt"
              loading={isBusy}
              disabled={!knowsMe || !newDueAt}
              onPress={() => void press({ approve: true, newDueAt })}
            />
          </View>
        )
      }
    >
      <VaskFormSection title={taskName}>
        <HrmInfoRow label="Hạn hiện tại" value={formatVnDateTime(dueAt)} />
        <HrmInfoRow label="Đề nghị bởi" value={joinWithDots(requestedBy.fullName, formatVnDateTime(requestedAt))} />
        {isMine && <HrmInfoRow label="Hạn đề nghị" value={formatVnDateTime(requestedDueAt) || 'Chưa nêu hạn'} />}
        <HrmInfoRow last layout="stacked" label="Lý do" value={reason} />
      </VaskFormSection>
      {isMine ? (
        <HrmCallout icon="person">
          Đề nghị này do bạn lập — quản lý cửa hàng sẽ duyệt hoặc bác, bạn không tự duyệt hay bác được. Hạn của việc
          chưa đổi tới khi được duyệt.
        </HrmCallout>
      ) : (
        <>
          <DateTimePairField
            required
            dayLabel="Ngày hạn mới"
            timeLabel="Giờ hạn mới"
            value={newDueAt}
            onChange={setNewDueAt}
          />
          {!newDueAt && (
            <HrmCallout tone="warning">Phiếu không có hạn đề nghị — đặt hạn mới trước khi duyệt.</HrmCallout>
          )}
          <HrmFormField label="Ghi chú (tuỳ chọn)" style={[hrmLayout.field, styles.note]}>
            <TextInput multiline placeholder="Ghi chú khi duyệt/bác" value={note} onChangeText={setNote} />
          </HrmFormField>
          <HrmCallout>
            Duyệt là một lần nới hạn có vết (Hạn đã đổi). Việc đã quá hạn thì chiều đúng hạn vẫn tính theo hạn cũ.
          </HrmCallout>
        </>
      )}
    </HrmSheet>
  );
}

const styles = StyleSheet.create({ note: { marginBottom: 4 } });
