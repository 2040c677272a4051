/** The promotion engine's answer to a failed promotion, payment or status request. Status 0 if no answer came. */
export type EngineError = { status: number; body?: unknown };

const ENGINE_ERROR_MESSAGES = {
  ENGINE_WRITE_DISABLED: 'Khuyến mãi đang tạm khoá tại cửa hàng này.',
  ENGINE_UNAVAILABLE: 'Không kết nối được hệ thống khuyến mãi — thử lại sau ít phút.',
  RE_QUOTE: 'Ưu đãi vừa thay đổi — kiểm tra lại số tiền trước khi thu.',
  ORDER_NO_CUSTOMER: 'Đơn chưa có khách hàng — chọn khách trước khi thêm ưu đãi.',
  MISSING_TARGET: 'Chưa chọn ưu đãi nào.',
  AMBIGUOUS_TARGET: 'Chỉ chọn một ưu đãi hoặc nhập một mã, không cùng lúc cả hai.',
  INVALID_CODE: 'Mã khuyến mãi không hợp lệ.',
  ORDER_NOT_FOUND: 'Không tìm thấy đơn hàng.',
  ORDER_CLOSED: 'Đơn đã chốt — không thay đổi được ưu đãi.',
} as const;

/** The service's codes that have a text of their own. */
export type EngineErrorCode = keyof typeof ENGINE_ERROR_MESSAGES;

/** For an answer without a known code and without a message. */
const ENGINE_STATUS_MESSAGES: Readonly<Record<number, string>> = {
  400: 'Yêu cầu không hợp lệ.',
  404: 'Không tìm thấy đơn hàng.',
  409: 'Không áp được ưu đãi cho đơn hiện tại.',
  503: ENGINE_ERROR_MESSAGES.ENGINE_UNAVAILABLE,
};

type Fields = Record<string, unknown>;

const fieldsOf = (value: unknown): Fields =>
  value && typeof value === 'object' && !Array.isArray(value) ? (value as Fields) : {};
const codeOf = (body: Fields): unknown => fieldsOf(body.details).code ?? body.code;
const numberOr0 = (value: unknown) => (typeof value === 'number' ? value : 0);

/** Reads the error that a request of the main client was rejected with. */
export function toEngineError(caught: unknown): EngineError {
  const failure = fieldsOf(caught);
  if (failure.response && typeof failure.response === 'object') {
    const { status, data } = failure.response as Fields;
    return { status: numberOr0(status), body: data };
  }
  const { error_code, message } = failure;
  if (!Object.hasOwn(failure, 'error_code')) return { status: 0 };
  return { status: numberOr0(error_code), body: typeof message === 'string' ? { message } : undefined };
}

/** The text to show; never empty. */
export function engineErrorMessage(status: number, body: unknown): string {
  const fields = fieldsOf(body);
  const code = codeOf(fields);
  if (typeof code === 'string' && Object.hasOwn(ENGINE_ERROR_MESSAGES, code))
    return ENGINE_ERROR_MESSAGES[code as EngineErrorCode];
  const message = typeof fields.message === 'string' ? fields.message.trim() : '';
  return message || ENGINE_STATUS_MESSAGES[status] || 'Không thực hiện được thao tác — thử lại sau.';
}

/** Whether nothing was charged because a promotion had just run out. */
export const isReQuoteError = (status: number, body: unknown): boolean =>
  status === 409 &&
  String(codeOf(fieldsOf(body)))
    .trim()
    .toUpperCase() === 'RE_QUOTE';
