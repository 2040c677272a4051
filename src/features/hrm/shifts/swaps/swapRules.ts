import { z } from 'zod';
import { addDays, toIsoDay } from '@/utils/calendarDays';
import { formatVnDate, markerTime } from '@/utils/vietnamTime';
import { isSwapAwaitingMyResponse } from '../../approvals/awaitingMe';
import type { ShiftSwap, ShiftSwapBody, SwapPeer } from '../shiftRequestsApi';
import type { Shift } from '../shiftsApi';

export const SWAP_NOTE_MAX = 500;

const id = z.guid('ID không hợp lệ');

export const shiftSwapSchema: z.ZodType<ShiftSwapBody> = z.object({
  myShiftId: id,
  partnerEmployeeId: id,
  partnerShiftId: id,
  note: z.string().trim().max(SWAP_NOTE_MAX, `Ghi chú tối đa ${SWAP_NOTE_MAX} ký tự`).optional(),
});

/** Four weeks from today by the phone's calendar. */
export function forwardRange(now: Date) {
  const from = toIsoDay(now);
  return { from, to: addDays(from, 27) };
}

export const shiftName = ({ snapshot }: Pick<Shift, 'snapshot'>): string => snapshot?.name || 'Ca làm việc';
/** "03/03/2025" */
export const shiftDay = ({ date }: Pick<Shift, 'date'>): string => formatVnDate(date?.slice(0, 10)) || '—';

/** "08:00–16:00" */
export function shiftTimeLabel({ snapshot }: Pick<Shift, 'snapshot'>): string {
  const { start, end } = snapshot?.timeMarkers ?? {};
  return [markerTime(start), ...(end ? [markerTime(end)] : [])].join('–');
}

/** Undefined if the colleague has neither name nor code: texts then say "đồng nghiệp" (colleague). */
export const peerName = ({ fullName, employeeCode }: SwapPeer): string | undefined =>
  fullName || employeeCode || undefined;

type Parties = Pick<ShiftSwap, 'status' | 'proposerEmployeeId' | 'partnerEmployeeId' | 'managerDecisionAt'>;

export type SwapRole = 'proposer' | 'partner' | 'other';

/** The viewer's role in a swap; "other" until it is known who they are. */
export function roleInSwap(swap: Parties, myEmployeeId: string | undefined): SwapRole {
  if (!myEmployeeId) return 'other';
  if (swap.proposerEmployeeId === myEmployeeId) return 'proposer';
  const isPartner = swap.partnerEmployeeId === myEmployeeId || isSwapAwaitingMyResponse(swap, myEmployeeId);
  return isPartner ? 'partner' : 'other';
}

/** What the viewer may do about the swap now. */
export function swapActionOf(swap: Parties, myEmployeeId: string | undefined): 'answer' | 'cancel' | undefined {
  if (isSwapAwaitingMyResponse(swap, myEmployeeId)) return 'answer';
  const isOwn = roleInSwap(swap, myEmployeeId) === 'proposer';
  return isOwn && swap.status === 'pending_partner_response' ? 'cancel' : undefined;
}

/** The viewer's own answer as the partner; a manager's rejection doesn't count. */
export function ownAnswerTo(swap: Parties, myEmployeeId: string | undefined): 'accepted' | 'rejected' | undefined {
  if (roleInSwap(swap, myEmployeeId) !== 'partner') return undefined;
  if (swap.status === 'pending') return 'accepted';
  return swap.status === 'rejected' && !swap.managerDecisionAt ? 'rejected' : undefined;
}
