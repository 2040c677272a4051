import type { Context } from 'hono';
import { ok, refuseHrm } from './answers';
import { employeeOf, leads, type Employee } from './data/hrmEmployees';
import { me } from './session';

export const myId = (c: Context): string => me(c).employeeId;
/** The caller's employee record. */
export const myEmployee = (c: Context): Employee => employeeOf(myId(c))!;

/** Everybody may see themselves and the people they lead, directly or not. */
export const maySee = (c: Context, employeeId: string): boolean => myId(c) === employeeId || leads(myId(c), employeeId);

export const holds = (c: Context, ...codes: string[]): boolean => codes.some((code) => me(c).permission.includes(code));

/** Whether the caller's rights open the team screens. */
export const leadsTeam = (c: Context): boolean => holds(c, 'staff.hrm.team', 'manager.hrm.team_attendance.view');

/** For a write whose answer nobody reads. */
export const done = (c: Context) => ok(c, null);
export const notFound = (c: Context, what = 'hồ sơ') => refuseHrm(c, 'NOT_FOUND', `Không tìm thấy ${what}`, 404);
export const outOfScope = (c: Context) => refuseHrm(c, 'RBAC_OUT_OF_SCOPE', 'Ngoài phạm vi quản lý của bạn', 403);
export const forbidden = (c: Context) =>
  refuseHrm(c, 'RBAC_FORBIDDEN', 'Bạn không có quyền thực hiện thao tác này', 403);
