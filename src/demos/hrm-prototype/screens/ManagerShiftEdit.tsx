/*
 * Shows one shift in a sheet that stays open over a faint imitation of the roster. The sheet works
 * as a small state machine: a menu of actions, then a form that asks for the reason of a
 * cancellation, then a toast on top while the return to the roster is requested. Title, corner
 * button, footer and body all follow from the same flags. The menu, and with it the way into the
 * form, exists only for a shift that is still scheduled.
 */
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import Info from 'lucide-react-native/icons/info';
import SquarePen from 'lucide-react-native/icons/square-pen';
import Trash from 'lucide-react-native/icons/trash';
import Trash2 from 'lucide-react-native/icons/trash-2';
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import UserCheck from 'lucide-react-native/icons/user-check';
import X from 'lucide-react-native/icons/x';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  ActionButton,
  Avatar,
  Caption,
  IconButton,
  layout,
  Lines,
  Note,
  Panel,
  Pill,
  ProtoFrame,
  ProtoSheet,
  PT,
  ReasonField,
  Sign,
  SignTile,
  Text,
  TextTile,
  Toast,
} from '../kit';
import { MANAGER, PEOPLE } from '../protoPeople';
import { isReason } from '../protoRules';
import { useProtoLater } from '../useProtoLater';

/**
 * Colours from the shared palette. Here status is a set of colours, not to be confused with
 * shift.status, which is a string.
 */
const { domain, secondary, status, grey } = PT.color;

/**
 * Default for the prop and also the source of its type. Since it isn't declared as const, its
 * fields are plain strings, so a caller can pass another status and get the view without actions.
 */
const SHIFT = {
  id: 'SH-2026-0521-0142',
  employee: { name: PEOPLE[21].name, position: 'NV phục vụ', employeeId: 'NV-2024-0089' },
  date: '21/05/2026',
  dayLabel: 'Thứ 4',
  template: { code: 'CS', label: 'Ca sáng', time: '07:00 – 12:00' },
  /** Any other status means that the employee has checked in. */
  status: 'scheduled',
  assignedAt: '17/05/2026 09:23',
  assignedBy: `${MANAGER} (Quản lý)`,
};

/** The heights of the cards of the roster behind the sheet. */
const BACKDROP = [64, 88, 88, 88, 64, 88];

/**
 * Tapping outside or closing the sheet has to mean leaving the screen, because the sheet is
 * permanently visible and there is nothing to use behind it.
 */
export default function ManagerShiftEdit({ shift = SHIFT }: { shift?: typeof SHIFT }) {
  const { goNow, goLater } = useProtoLater(1200);
  // Switches between menu and form. It can become true only through the cancel entry of the menu,
  // which isn't drawn for a shift that has been checked in.
  const [isCancelling, setIsCancelling] = useState(false);
  const [reason, setReason] = useState('');
  // Set once and not reset here, since the screen is about to be left. It controls nothing but the
  // toast.
  const [isCancelled, setIsCancelled] = useState(false);

  const { employee, template } = shift;
  // Any value other than this exact string counts as checked in: the pill changes, a note points
  // to the correction of worked hours, and the menu disappears.
  const isScheduled = shift.status === 'scheduled';
  // Worked out again after each keystroke. It drives the button, the hint and the hint's colour
  // together, so these three can't contradict one another.
  const isValid = isReason(reason);
  // Used by the corner button of the menu and by the sheet itself. In the form, the corner button
  // goes back to the menu instead, while a close request from the sheet still leaves the screen.
  const close = () => goNow('MANAGER-ROSTER');
  // Both changing the shift and assigning somebody else lead to the same picker, and no shift data
  // goes along.
  const pick = () => goNow('MANAGER-SHIFT-PICKER');
  // Steps back inside the sheet without navigating.
  const backToMenu = () => {
    setIsCancelling(false);
    // Clears the draft, so that opening the form again starts from an empty field rather than from
    // a reason that was abandoned.
    setReason('');
  };
  // Doesn't test the reason itself. It relies on the disabled state of its button, so another
  // caller would have to check isValid first.
  const cancelShift = () => {
    // Comes before the navigation request so that the toast is drawn for this screen. The form
    // stays open beneath it, because isCancelling is left as it is.
    setIsCancelled(true);
    goLater('MANAGER-ROSTER');
  };

  // The footer and the toast are passed as false when they don't apply. The cards in the
  // background can use their index as key because BACKDROP is constant and is never reordered.
  return (
    <ProtoFrame
      gap={8}
      over={
        <ProtoSheet
          visible
          onClose={close}
          head={
            <View style={layout.spread}>
              <Lines
                size={17}
                title={isCancelling ? 'Xác nhận hủy ca' : 'Chi tiết ca'}
                text={`#${shift.id}`}
                textColor={grey.g500}
              />
              {isCancelling ? (
                <IconButton
                  icon={ChevronLeft}
                  label="Quay lại"
                  size={20}
                  color={grey.g600}
                  bg={grey.g200}
                  onPress={backToMenu}
                />
              ) : (
                <IconButton icon={X} label="Đóng" size={20} color={grey.g600} bg={grey.g200} onPress={close} />
              )}
            </View>
          }
          footer={
            isCancelling && (
              <ActionButton
                share={1}
                icon={Trash}
                label="Xác nhận hủy ca"
                bg={status.rejected}
                shadow="z4"
                disabled={!isValid}
                onPress={cancelShift}
              />
            )
          }
          cover={
            isCancelled && (
              <Toast
                top={80}
                icon={CircleCheck}
                iconColor={secondary.dark}
                title="Đã hủy ca thành công"
                text={`${employee.name} đã được thông báo`}
              />
            )
          }
        >
          <Panel stripe={domain.attendance} bg={PT.color.bg.neutral} shadow="none">
            <View style={layout.row}>
              <Avatar name={employee.name} />
              <Lines lines={1} title={employee.name} text={`${employee.position} · ${employee.employeeId}`} />
              {isScheduled ? (
                <Pill text="Đã xếp ca" color={status.pending} bg={status.pendingBg} />
              ) : (
                <Pill text="Đang làm" color={status.working} bg={status.workingBg} />
              )}
            </View>
            <View style={[layout.row, layout.ruled]}>
              <TextTile text={template.code} color="#FFFFFF" bg={domain.attendance} />
              <Lines title={template.label} text={`${shift.dayLabel} ${shift.date} · ${template.time}`} />
            </View>
          </Panel>

          {!isScheduled && (
            <Note edge tone="warning" icon={Info}>
              NV đã chấm vào ca. Để chỉnh sửa giờ thực tế, vui lòng dùng quy trình <Text weight="bold">Chỉnh công</Text>
              {' thay vì sửa ca thủ công.'}
            </Note>
          )}

          {isScheduled && !isCancelling && (
            <>
              <Caption>Hành động</Caption>
              <Panel row border={PT.color.divider} shadow="none" onPress={pick}>
                <SignTile icon={SquarePen} color={domain.attendance} bg={domain.attendanceBg} tile={44} />
                <Lines title="Sửa ca" text="Đổi mẫu ca hoặc đổi ngày" />
                <Sign icon={ChevronRight} size={18} color={grey.g400} />
              </Panel>
              <Panel row border={PT.color.divider} shadow="none" onPress={pick}>
                <SignTile icon={UserCheck} color={domain.swap} bg={secondary.lighter} tile={44} />
                <Lines title="Gán NV thay thế" text="Hủy ca này và tạo ca mới cho NV khác" />
                <Sign icon={ChevronRight} size={18} color={grey.g400} />
              </Panel>
              <Panel row border={PT.color.divider} shadow="none" onPress={() => setIsCancelling(true)}>
                <SignTile icon={Trash2} color={status.rejected} bg={status.rejectedBg} tile={44} />
                <Lines title="Hủy ca" titleColor={status.rejected} text="Xoá ca này và gửi thông báo cho NV" />
                <Sign icon={ChevronRight} size={18} color={grey.g400} />
              </Panel>
              <View style={layout.box}>
                <Caption>Lịch sử</Caption>
                <Text size={12} color={grey.g600}>
                  {`Tạo lúc ${shift.assignedAt} bởi ${shift.assignedBy}`}
                </Text>
              </View>
            </>
          )}

          {isCancelling && (
            <>
              <Note edge tone="danger" icon={TriangleAlert} title="Hành động không thể hoàn tác">
                NV sẽ nhận thông báo ca bị hủy kèm lý do.
              </Note>
              <Caption required>Lý do hủy ca</Caption>
              <ReasonField
                value={reason}
                onChange={setReason}
                placeholder="VD: Cửa hàng đóng cửa đột xuất do sự cố nước. NV được nghỉ và sẽ xếp ca bù tuần sau."
                max={200}
                hint={isValid ? 'Đủ điều kiện gửi' : 'Cần ít nhất 10 ký tự'}
                hintColor={isValid ? undefined : status.rejected}
              />
            </>
          )}
        </ProtoSheet>
      }
    >
      {BACKDROP.map((height, i) => (
        <View key={i} style={[styles.ghost, { height }]} />
      ))}
    </ProtoFrame>
  );
}

/**
 * Has no height of its own: each card adds one from BACKDROP, and without it the empty views would
 * collapse.
 */
const styles = StyleSheet.create({ ghost: { borderRadius: 14, opacity: 0.3, backgroundColor: PT.color.bg.paper } });
