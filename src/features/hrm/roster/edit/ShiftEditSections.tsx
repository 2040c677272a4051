/*
 * Draws the two form bodies of the shift editor: one for putting a substitute in, one for
 * cancelling. Neither keeps state or sends anything. What they show comes from the `form` object
 * of the matching hook, and input goes back through its setters or through `onPick`.
 */
import { HrmCallout, HrmSelectField } from '@/components/hrm';
import { HRM_REASON_MIN } from '@/utils/hrm/hrmReasonRules';
import { RosterReasonField } from '../RosterReasonField';
import type { ShiftCancelling } from './useShiftCancelling';
import type { Substitution } from './useSubstitution';

/** "Phục vụ · NV0012" */
export const personNotes = (...notes: (string | null | undefined)[]) => notes.filter(Boolean).join(' · ');

/**
 * Pressing the field only asks the parent to open a picker; the person picked comes back as
 * `form.chosen`. `!!form.error` makes a boolean of the text, because an empty string left in JSX
 * would be rendered outside a Text.
 */
export const SubstituteSection = ({ form, onPick }: { form: Substitution; onPick: () => void }) => (
  <>
    <HrmCallout title="Gán nhân viên thay thế">
      Hệ thống tạo ca cho NV thay thế (kiểm tra bổ nhiệm / địa điểm / tuân thủ), sau đó huỷ ca của NV hiện tại. Cả hai
      sẽ nhận thông báo.
    </HrmCallout>
    <HrmSelectField
      testID="RosterShiftEdit#person"
      label="Nhân viên thay thế"
      required
      leadingIcon="person-outline"
      placeholder="Chọn nhân viên cấp dưới"
      value={form.chosen && { title: form.chosen.fullName }}
      helper={form.chosen && personNotes(form.chosen.jobTitleName, form.chosen.employeeCode)}
      onPress={onPick}
    />
    <HrmCallout title="Kiểm tra tuân thủ khi gán">
      Vi phạm nghiêm trọng (vd rule bảo vệ NV) sẽ bị từ chối. Nếu chỉ ở mức cảnh báo, bạn sẽ được hỏi lý do phê chuẩn
      ngoại lệ để đi tiếp.
    </HrmCallout>
    {!!form.error && (
      <HrmCallout tone="danger" title="Không gán được NV này">
        {form.error}
      </HrmCallout>
    )}
  </>
);

/**
 * Limits the field only: `useShiftCancelling` decides with `isHrmReasonValid` and doesn't see this
 * number.
 */
const CANCEL_REASON_MAX = 200;

export const CancelSection = ({ form }: { form: ShiftCancelling }) => (
  <>
    <HrmCallout tone="danger" title="Hành động không thể hoàn tác">
      Nhân viên sẽ nhận thông báo ca bị huỷ kèm lý do.
    </HrmCallout>
    <RosterReasonField
      testID="RosterShiftEdit#cancelReason"
      label="Lý do huỷ ca"
      value={form.reason}
      onChange={form.setReason}
      max={CANCEL_REASON_MAX}
      placeholder="VD: Cửa hàng đóng cửa đột xuất, NV được nghỉ và xếp ca bù tuần sau."
      hints={{ short: `Cần ít nhất ${HRM_REASON_MIN} ký tự`, enough: 'Đủ điều kiện gửi' }}
    />
  </>
);
