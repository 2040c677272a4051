import type { Context } from 'hono';
import { refuseHrm } from './answers';
import { employeeOf, leads, type Employee } from './hrmData';
import { me } from './session';

/** The caller's employee record. */
export const myEmployee = (c: Context): Employee => employeeOf(me(c).employeeId)!;

/** Oneself and the people of one's line. */
export const maySee = (c: Context, employeeId: string): boolean =>
  me(c).employeeId === employeeId || leads(me(c).employeeId, employeeId);

export const holds = (c: Context, ...codes: string[]): boolean => codes.some((code) => me(c).permission.includes(code));

export const notFound = (c: Context, what = 'hồ sơ') => refuseHrm(c, 'NOT_FOUND', `Không tìm thấy ${what}`, 404);
export const outOfScope = (c: Context) => refuseHrm(c, 'RBAC_OUT_OF_SCOPE', 'Ngoài phạm vi quản lý của bạn', 403);
export const forbidden = (c: Context) => refuseHrm(c, 'FORBIDDEN', 'Bạn không có quyền xem nội dung này', 403);
