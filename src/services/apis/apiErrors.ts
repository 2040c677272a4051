/** The service's answer to a failed request; undefined where no answer came. */
export type FailedAnswer = { status: number; headers: unknown; data: unknown };

/** What the main client rejects with. */
export type ApiError = {
  error_code?: number;
  message: string;
  response?: FailedAnswer;
};

/** What the HRM client rejects with. */
export type HrmApiError = {
  error_code?: number;
  status?: number;
  /** The service's own code, such as "FORBIDDEN". */
  code?: string;
  message: string;
  details?: unknown;
  data?: unknown;
};

/** What the store-task clients reject with. */
export type VaskApiError = HrmApiError;

/** A failure of any of the clients, for callers that serve several. */
export type RequestError = ApiError & HrmApiError;

type Body = { message?: unknown; error?: { code?: string; message?: unknown; details?: unknown } | null } | null;

/** Screens show the message as it is, and a list or record (as of a failed validation) would break them. */
const textOr = (message: unknown, otherwise: string): string => (typeof message === 'string' && message) || otherwise;

const generalText = 'Đã xảy ra lỗi. Vui lòng thử lại!';
// `systemText` is only for 500: a 502 to 504 comes from a gateway and says nothing about the service.
const textFor = (answer: FailedAnswer | undefined, systemText: string) =>
  answer?.status === 500 ? systemText : generalText;

export function toApiError(answer?: FailedAnswer): ApiError {
  return {
    error_code: answer?.status,
    message: textOr(
      (answer?.data as Body | undefined)?.message,
      textFor(answer, 'Lỗi hệ thống. Vui lòng liên hệ tổng đài!'),
    ),
    response: answer,
  };
}

function fromEnvelope(answer: FailedAnswer | undefined, message: string): HrmApiError {
  const error = (answer?.data as Body | undefined)?.error;
  return {
    error_code: answer?.status,
    status: answer?.status,
    code: error?.code,
    message: textOr(error?.message, message),
    details: error?.details,
    data: answer?.data,
  };
}

export const toHrmApiError = (answer?: FailedAnswer): HrmApiError =>
  fromEnvelope(
    answer,
    textOr((answer?.data as Body | undefined)?.message, textFor(answer, 'Lỗi hệ thống HRM. Vui lòng thử lại sau!')),
  );

export const toVaskApiError = (answer?: FailedAnswer): VaskApiError =>
  fromEnvelope(answer, textFor(answer, 'Lỗi hệ thống. Vui lòng thử lại sau!'));
