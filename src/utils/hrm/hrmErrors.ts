type Reason = { code?: unknown; message?: unknown; details?: unknown };
/** An error of the HRM client, or anything else that was thrown. */
type Rejection = Reason & {
  status?: unknown;
  statusCode?: unknown;
  data?: { error?: Reason | null; message?: unknown } | null;
};

/** Only texts can be shown: a list or object, as sent for a failed validation, would break the screen. */
const firstText = (...values: unknown[]) => values.find((value) => typeof value === 'string');

export type HrmError = { code?: string; message: string; details?: unknown };

const noRights = ['FORBIDDEN', 'RBAC_FORBIDDEN', 'RBAC_OUT_OF_SCOPE'];

export function readHrmError(rejection: unknown): HrmError {
  const value = (rejection ?? {}) as Rejection;
  const told = value.data?.error;
  return {
    code: firstText(told?.code, value.code),
    message: firstText(told?.message, value.message) ?? 'Đã xảy ra lỗi. Vui lòng thử lại!',
    details: told?.details ?? value.details ?? undefined,
  };
}

/** True if the person lacks the right. Screens then say so instead of showing an error. */
export function isHrmForbidden(rejection: unknown): boolean {
  const { status, statusCode } = (rejection ?? {}) as Rejection;
  return status === 403 || statusCode === 403 || noRights.includes(readHrmError(rejection).code ?? '');
}

/** The service's own message; undefined if there is none, so that the screen can show its own. */
export function readHrmServerMessage(rejection: unknown): string | undefined {
  const body = (rejection as Rejection | null | undefined)?.data;
  return firstText(body?.error?.message || undefined, body?.message) || undefined;
}

export { isRefusal as isHrmRefusal } from '../isRefusal';
