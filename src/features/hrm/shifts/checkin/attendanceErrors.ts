import { codeTable } from '@/utils/codeTable';

type ErrorAction = {
  /** Shown instead of the service's own message. */
  toast?: string;
  /** `rescan`: start again with a new code. `reasons`: offer a bypass and ask for its reason. */
  then?: 'rescan' | 'reasons';
};

const OUTSIDE: ErrorAction = { then: 'reasons' };
const TOO_EARLY: ErrorAction = {
  toast: 'Chưa đến khung giờ chấm công của ca — vui lòng quay lại khi tới giờ mở khung.',
};
const WRONG_CODE: ErrorAction = {
  toast: 'Mã QR không khớp địa điểm ca — quét lại đúng mã tại cửa hàng.',
  then: 'rescan',
};
// No `then`: the shifts are refetched after every refusal anyway.
const NO_SHIFT: ErrorAction = { toast: 'Không có ca đang làm để chấm ra — kéo làm mới lịch ca rồi thử lại.' };

/** What the screen does when the service refuses a check-in or check-out, by error code. */
export const ATTENDANCE_ERROR_ACTIONS = codeTable<string, ErrorAction>({
  GEOFENCE_VIOLATION: OUTSIDE,
  GPS_OUTSIDE_RADIUS: OUTSIDE,
  TOO_LATE_TO_CHECKIN: {
    toast: 'Ca đã quá khung chấm công — chọn lý do để chấm công ngoại lệ, hoặc gửi đơn chỉnh công.',
    then: 'reasons',
  },
  TOO_EARLY_TO_CHECKIN: TOO_EARLY,
  BEFORE_CHECK_IN_WINDOW: TOO_EARLY,
  QR_CODE_INVALID: WRONG_CODE,
  QR_CODE_LOCATION_MISMATCH: WRONG_CODE,
  QR_LOCATION_MISMATCH: WRONG_CODE,
  LOW_GPS_ACCURACY: { toast: 'Tín hiệu GPS yếu — ra chỗ thoáng rồi thử lại.' },
  SELFIE_REQUIRED: { toast: 'Chưa nhận được ảnh xác thực — quét lại và chụp ảnh chân dung mới.', then: 'rescan' },
  NO_ACTIVE_SHIFT_TO_CHECKOUT: NO_SHIFT,
  NO_ACTIVE_SHIFT: NO_SHIFT,
  INVALID_SHIFT_TRANSITION: NO_SHIFT,
});
