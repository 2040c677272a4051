/*
 * Runs every action on an existing overtime request through one `useHrmSubmit`, so they share a
 * single busy state. `act` passes the action to `send`, which picks the mutation by `kind`. If the
 * answer is lost, the request is fetched and its state is compared with `DONE_IN` to decide
 * whether the action took effect.
 */
import { useState } from 'react';
import { tellFailure } from '@/services/hrm/tellFailure';
import { useHrmSubmit } from '@/services/hrm/useHrmSubmit';
import { unwrapHrmDetail } from '@/utils/hrm/hrmEnvelope';
import { getOvertime, type OtEmergencyStartBody, type OtRequest, type OtState } from './overtimeApi';
import {
  overtimeKeys,
  useCancelOvertimeMutation,
  useEmergencyStartOvertimeMutation,
  useEndOvertimeMutation,
  useForceEndOvertimeMutation,
  useRespondOvertimeMutation,
  useStartOvertimeMutation,
} from './useOvertimeQueries';

/**
 * `kind` decides what else an action must carry, so a rejection, cancellation or forced end can't
 * be built without a `reason`.
 */
type Action = { id: string } & (
  | { kind: 'agree' | 'start' | 'end' }
  | { kind: 'reject' | 'cancel' | 'forceEnd'; reason: string }
  | { kind: 'emergencyStart'; body: OtEmergencyStartBody }
);

/** An action without an answer has been done if its request is in one of these states. */
const DONE_IN: Record<Action['kind'], readonly OtState[]> = {
  agree: ['submitted', 'approved', 'in_progress', 'completed'],
  reject: ['rejected'],
  cancel: ['cancelled'],
  start: ['in_progress', 'completed'],
  emergencyStart: ['in_progress', 'completed'],
  end: ['completed'],
  forceEnd: ['completed'],
};

/**
 * Cuts the milliseconds instead of rounding, so the result is never later than `time`:
 * 06:00:00.500 becomes "06:00:00Z".
 */
const utcSeconds = (time: number) => `${new Date(time).toISOString().slice(0, 19)}Z`;

/** The actions on an existing request: agree or decline, cancel, start and end. */
export function useOvertimeActions() {
  const respond = useRespondOvertimeMutation();
  const cancel = useCancelOvertimeMutation();
  const start = useStartOvertimeMutation();
  const end = useEndOvertimeMutation();
  const emergencyStart = useEmergencyStartOvertimeMutation();
  const forceEnd = useForceEndOvertimeMutation();
  const [settledAt, setSettledAt] = useState(0);

  function send(action: Action): Promise<unknown> {
    const { id } = action;
    switch (action.kind) {
      case 'agree':
        return respond.mutateAsync({ id, body: { decision: 'agree' } });
      case 'reject':
        return respond.mutateAsync({ id, body: { decision: 'reject', reason: action.reason } });
      case 'cancel':
        return cancel.mutateAsync({ id, body: { reason: action.reason } });
      case 'start':
        return start.mutateAsync(id);
      case 'end':
        return end.mutateAsync(id);
      case 'emergencyStart':
        return emergencyStart.mutateAsync({ id, body: action.body });
      // The end time is taken when the request is sent, not when the reason was being typed.
      case 'forceEnd':
        return forceEnd.mutateAsync({ id, body: { actualEnd: utcSeconds(Date.now()), reason: action.reason } });
    }
  }

  const { stage, pressThrough } = useHrmSubmit<Action, unknown, OtRequest>({
    rootKey: overtimeKeys.root,
    // `finally` notes the time after a failure too, because a write that seems to have failed may
    // still have changed the request. The error itself is passed on.
    send: (action) => send(action).finally(() => setSettledAt(Date.now())),
    // Undefined means that the action isn't known to be done. After "agree", for example,
    // "completed" counts as well, since the request may have moved on before it is looked up.
    lookUp: async ({ id, kind }) => {
      const request = unwrapHrmDetail((await getOvertime(id)).data);
      return request && DONE_IN[kind].includes(request.state) ? request : undefined;
    },
  });
  return {
    isBusy: stage !== null,
    /** When the last action ended: a request fetched before that may be outdated. */
    settledAt,
    /** Resolves to whether the action was done; a failure has been shown already. */
    act: async (action: Action): Promise<boolean> => {
      // Without a result `act` resolves to false and shows no message.
      const result = await pressThrough(action);
      if (result && !result.isSent) tellFailure(result);
      return !!result?.isSent;
    },
  };
}
