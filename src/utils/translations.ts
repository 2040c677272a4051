// Most texts are written in their screens. These are used by several screens or contain values.
const texts = {
  common: {
    tab_food: 'Chế biến',
    tab_account: 'Khác',
    tab_order: 'Đơn hàng',
    currency: 'đ',
    loading: 'Đang tải',
    ok: 'OK',
  },
  login: {
    'alert.phone_number_empty.message': 'Vui lòng nhập số điện thoại !',
    'alert.phone_number_wrong_format.message': 'Vui lòng nhập đúng số điện thoại !',
    check_phone_title: 'Chào chiến binh Velm,',
    check_phone_message: 'Nhập số điện thoại để tiếp tục',
    phone_number_placeholder: 'Số điện thoại',
    btn_next: 'Tiếp tục',
    'alert.password_empty.message': 'Vui lòng nhập mật khẩu !',
    login_title: 'Chào anh {0},',
    login_message: 'Nhập mật khẩu để đăng nhập',
    password_placeholder: 'Mật khẩu',
    forgotpassword_question: 'Quên mật khẩu?',
    btn_get_password_back: 'Lấy lại mật khẩu',
    btn_login: 'Đăng nhập',
  },
  forgot_password: {
    step_1_title: 'Lấy lại mật khẩu',
    otp_placeholder: 'Mã xác thực',
    otp_error: 'Vui lòng nhập OTP',
    otp_error_length: 'Vui lòng nhập đủ 6 số OTP',
    step_2_title: 'Tạo mật khẩu mới',
    step_2_desscription: 'Nhập mật khẩu mới cho lần đăng nhập tiếp theo.',
    newpass_placeholder: 'Mật khẩu mới',
    newpass_error: 'Vui lòng nhập mật khẩu mới',
    step_3_title: 'Xác nhận mật khẩu mới',
    step_3_desscription: 'Nhập lại mật khẩu mới để xác nhận và tạo mật khẩu mới.',
    re_newpass_placeholder: 'Xác nhận mật khẩu mới',
    newpass_mismatch_error: 'Vui lòng nhập lại đúng mật khẩu mới',
    button_submit: 'Xác nhận',
  },
  order_detail: {
    btn_add_product: 'Thêm món',
    bill_temporary: 'Tạm tính',
    bill_discount_coupon: 'Ưu đãi',
    bill_discount_membership: 'Ưu đãi thành viên',
    bill_service: 'Phí dịch vụ',
    cod_commission_fee: 'Phí thu hộ',
    bill_ship: 'Phí giao hàng',
    bill_final: 'Tổng cộng',
  },
  order: {
    filter_waiting_confirm: 'Chờ xác nhận',
    filter_processing: 'Đang xử lý',
    filter_confirmed: 'Đã xác nhận',
    filter_cancelled: 'Đã huỷ',
    filter_completed: 'Đã hoàn thành',
  },
  tab_order: { order: 'Đơn hàng' },
  qr: {
    'invalid.title': 'QR Code không hợp lệ',
    'invalid.format': 'Định dạng QR code không đúng',
    'invalid.data': 'Thông tin QR code không hợp lệ',
    'error.title': 'Lỗi quét QR',
    'error.processing': 'Có lỗi xảy ra khi xử lý QR code',
    'table.unavailable.title': 'Bàn không khả dụng',
    'table.unavailable.message': 'Bàn {{tableName}} hiện đang được sử dụng hoặc không khả dụng',
  },
  permission: {
    'camera.title': 'Quyền truy cập camera',
    'camera.message': 'Ứng dụng cần quyền truy cập camera để quét QR code',
    'camera.required': 'Vui lòng cấp quyền truy cập camera trong cài đặt',
  },
};

/**
 * Follows the groups of `texts`, so a new group is accepted at once. Keys are plain strings: a
 * misspelled one isn't caught by the compiler and shows only as an empty text.
 */
type Namespace = keyof typeof texts;

/**
 * Returns a function that looks up texts of this namespace; a key may name another ("qr:invalid.title"). A missing key
 * gives an empty text, so that the caller can use its own instead.
 */
export const createTranslator =
  (namespace: Namespace = 'common') =>
  (key: string, values: Record<string, string | number> = {}): string => {
    // "qr:invalid.title" splits into "qr" and "invalid.title". A key without a prefix doesn't
    // match, so the empty array leaves `elsewhere` undefined and `name` falls back to the whole
    // key. Dots have no meaning here: they are part of the flat key.
    const [, elsewhere, name = key] = /^(\w+):(.*)$/.exec(key) ?? [];
    // A prefix goes before the translator's own namespace. The cast doesn't check it, so a prefix
    // that names no group, such as "nothing:ok", falls back to an empty table and gives an empty
    // text instead of throwing.
    const table: Record<string, string> = texts[(elsewhere ?? namespace) as Namespace] ?? {};
    // Own keys only: a plain lookup of "constructor" would find the inherited function, and
    // `replace` below would fail on it.
    const text = Object.hasOwn(table, name) ? table[name]! : '';
    // Only double braces count, so the "{0}" in `login_title` passes through for the caller to
    // fill. `??` keeps a value of 0 as "0" and turns a missing one into nothing. The replacement
    // is a function because in a replacement string, signs such as "$&" inside a value would be
    // read as patterns; this way they are inserted as they are.
    return text.replace(/\{\{(\w+)\}\}/g, (_, value: string) => String(values[value] ?? ''));
  };
