/*
 * Holds a swap proposal while it is put together and sends it. The choices, the note and the step
 * live here, and the screen's parts only read them and call the returned functions. Sending checks
 * the request first, then passes it to the submit helper, which can also look for a swap that
 * already exists. Either way the swap found is stored, as it carries the deadline for the answer.
 */
import { useRef, useState } from 'react';
import { goBack } from '@/components/goBack';
import { useBackButton } from '@/hooks/useBackButton';
import { showToast } from '@/platform/toast';
import { tellFailure } from '@/services/hrm/tellFailure';
import { useHrmSubmit } from '@/services/hrm/useHrmSubmit';
import { unwrapHrmDetail, unwrapHrmList } from '@/utils/hrm/hrmEnvelope';
import { listShiftSwaps, type ShiftSwap, type ShiftSwapBody, type SwapPeer } from '../shiftRequestsApi';
import type { Shift } from '../shiftsApi';
import { shiftsKeys } from '../shiftsKeys';
import { useCreateShiftSwapMutation } from '../useShiftRequestsQueries';
import { shiftSwapSchema, SWAP_NOTE_MAX } from './swapRules';

/**
 * Refused or cancelled swaps are left out, so an old one of the same two shifts isn't taken for
 * the new proposal.
 */
const HELD: readonly string[] = ['pending_partner_response', 'pending', 'approved'];

/** Finds the swap of exactly these two shifts that is waiting or approved. */
const findSwap = async ({ myShiftId, partnerShiftId }: ShiftSwapBody) =>
  unwrapHrmList((await listShiftSwaps({ scope: 'mine' })).data).find(
    ({ status, proposerShift, partnerShift }) =>
      HELD.includes(status) && proposerShift?.id === myShiftId && partnerShift?.id === partnerShiftId,
  );

const DOUBLE_TAP_MS = 400;

/** The three steps of a proposal: choosing an own shift, choosing a colleague's, and sending. */
export function useSwapProposal() {
  const [step, setStep] = useState<1 | 2 | 3>(1);
  const [mine, setMine] = useState<Shift>();
  // Colleague and shift are set together, so they can't come to belong to different people.
  const [theirs, setTheirs] = useState<{ peer: SwapPeer; shift: Shift }>();
  const [note, setNote] = useState('');
  const [swap, setSwap] = useState<ShiftSwap | null>(null);
  const [isSent, setIsSent] = useState(false);

  const create = useCreateShiftSwapMutation();
  const sending = useHrmSubmit<ShiftSwapBody, unknown, ShiftSwap>({
    rootKey: shiftsKeys.root,
    // The lookup below stores its swap in the same state, so the deadline is known by either
    // route.
    send: async (body) => setSwap(unwrapHrmDetail((await create.mutateAsync(body)).data)),
    lookUp: async (body) => {
      const held = await findSwap(body);
      if (held) setSwap(held);
      return held;
    },
    // Only the two shifts identify a proposal; one with a changed note counts as the same.
    isSame: (earlier, now) => earlier.myShiftId === now.myShiftId && earlier.partnerShiftId === now.partnerShiftId,
    nameOf: () => 'Đề nghị đổi ca khác',
  });

  // A ref, because the second tap may come before the next render. Starting at minus infinity lets
  // the very first tap through.
  const steppedBackAt = useRef(-Infinity);
  const stepBack = () => {
    // The second of two hurried taps must not go back another step, or leave the screen.
    const now = performance.now();
    // After a step at 1000 ms a tap at 1250 is ignored and one at 1400 counts. Ignored taps don't
    // restart the wait.
    if (now - steppedBackAt.current < DOUBLE_TAP_MS) return;
    steppedBackAt.current = now;
    if (step === 1) goBack();
    else setStep(step === 3 ? 2 : 1);
  };
  // On the first step and after sending, the press is left to its normal course. Otherwise it is
  // claimed, even if stepBack ignores it as a double tap, or that tap would leave the screen.
  useBackButton(() => {
    if (step === 1 || isSent) return false;
    stepBack();
    return true;
  });

  return {
    step,
    mine,
    theirs,
    note,
    isSending: !!sending.stage,
    isSent,
    /** Until when the colleague may answer. */
    deadline: swap?.expiresAt,
    // With an own shift "here" and a colleague's chosen, switching to one "there" drops the
    // colleague's, while another one "here" keeps it.
    chooseMine: (shift: Shift) => {
      // Another place has other colleagues.
      if (shift.locationId !== mine?.locationId) setTheirs(undefined);
      setMine(shift);
    },
    chooseTheirs: (peer: SwapPeer, shift: Shift) => setTheirs({ peer, shift }),
    // Cuts the text as well as the input's own limit does, so the state never holds more than the
    // schema allows.
    changeNote: (text: string) => setNote(text.slice(0, SWAP_NOTE_MAX)),
    // Stays at 3 once there. It doesn't check that a shift has been chosen; send does.
    stepOn: () => setStep(step === 1 ? 2 : 3),
    stepBack,
    // Does nothing until both shifts are chosen. isSent is set only on success, so after a failure
    // all choices are still there for another try.
    send: async () => {
      if (!mine || !theirs) return;
      // A note of nothing but spaces is left out instead of being sent empty.
      const request = shiftSwapSchema.safeParse({
        myShiftId: mine.id,
        partnerEmployeeId: theirs.peer.employeeId,
        partnerShiftId: theirs.shift.id,
        ...(note.trim() && { note }),
      });
      if (!request.success)
        return showToast({ type: 'warning', icon: 'warning', message: 'Thông tin đổi ca chưa hợp lệ.' });
      // Sends the parsed data, not the input, because the schema has trimmed the note in it.
      const result = await sending.press(request.data);
      if (result?.isSent) setIsSent(true);
      else if (result) tellFailure(result);
    },
  };
}

export type SwapProposal = ReturnType<typeof useSwapProposal>;
