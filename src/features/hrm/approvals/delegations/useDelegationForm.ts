/*
 * Holds the state of the form for a new delegation and everything its view needs: candidates,
 * messages, handlers and sending. Handlers update one values object, from which the request body
 * is built and parsed on each render, so the errors and canSend follow from the values and can't
 * drift from them. A successful submission goes back; a failed one shows a toast and keeps the
 * values.
 */
import { useState } from 'react';
import { useBackOnce } from '@/hooks/useBackOnce';
import { tellFailure } from '@/services/hrm/tellFailure';
import { useHrmSubmit } from '@/services/hrm/useHrmSubmit';
import { joinQueries } from '@/services/query/joinQueries';
import { hrmReasonLiveError } from '@/utils/hrm/hrmReasonRules';
import { withToggled } from '@/utils/withToggled';
import { useAllSubordinatesQuery, useMyProfileQuery } from '../../employees/useEmployeesQueries';
import { readDelegations, type Delegation, type DelegationCreate } from '../approvalsApi';
import { approvalsKeys, useCreateDelegationMutation } from '../useApprovalsQueries';
import {
  createBody,
  daysLater,
  delegationCreateSchema,
  fieldErrors,
  isCreated,
  withNewStart,
  type DelegationFields,
} from './delegationRules';

/**
 * Both dates derive from one reading of the clock, so the initial end is exactly 3 times 24 hours
 * after the start.
 */
function emptyForm(): DelegationFields {
  const start = new Date();
  return { delegateeId: '', typeCodes: [], allTypes: false, start, end: daysLater(start, 3), reason: '' };
}

/** The form for delegating the signed-in person's approvals to a subordinate. */
export function useDelegationForm() {
  const me = useMyProfileQuery();
  // Depends on the profile: the id is undefined until that has loaded, which is why the
  // candidates' state joins both queries.
  const subordinates = useAllSubordinatesQuery(me.data?.id);
  const create = useCreateDelegationMutation();
  const back = useBackOnce();
  // Read once on mount and kept, so it stays the same however long the form is open or however
  // often it rerenders.
  const [openedAt] = useState(() => new Date());
  const [values, setValues] = useState(emptyForm);
  const [isTouched, setIsTouched] = useState(false);
  const { stage, press } = useHrmSubmit<DelegationCreate, unknown, Delegation>({
    rootKey: approvalsKeys.delegations(),
    send: (body) => create.mutateAsync(body),
    // Searches the delegations read back for one with the same times, scope and delegatee, since a
    // body that was sent has no id to search by.
    lookUp: async (body) => (await readDelegations()).find((held) => isCreated(held, body)),
    nameOf: () => 'Uỷ quyền',
  });

  const parsed = delegationCreateSchema.safeParse(createBody(values));
  const errors = fieldErrors<keyof DelegationCreate>(parsed.error);
  const change = (changed: Partial<DelegationFields>) => setValues((current) => ({ ...current, ...changed }));
  // For choosing a delegatee or types. Dates and the reason use change instead, because their
  // messages can show before the form is touched; marking it there would also bring up messages
  // for choices not yet made.
  const touch = (changed: Partial<DelegationFields>) => {
    setIsTouched(true);
    change(changed);
  };
  return {
    values,
    openedAt,
    candidates: subordinates.data ?? [],
    candidatesState: joinQueries(me, subordinates),
    errors: {
      delegateeId: isTouched ? errors.delegateeId : undefined,
      requestTypeCodes: isTouched ? errors.requestTypeCodes : undefined,
      endAt: errors.endAt,
      reason: hrmReasonLiveError(values.reason) ?? (isTouched ? errors.reason : undefined),
    },
    canSend: parsed.success,
    isBusy: stage !== null,
    chooseDelegatee: (delegateeId: string) => touch({ delegateeId }),
    // Picking a single type leaves the all-types mode, so the two can't both be on.
    chooseType: (code: string) => touch({ allTypes: false, typeCodes: withToggled(values.typeCodes, code) }),
    // Clears the single types in both directions. Switching all types off therefore leaves nothing
    // chosen, which fails validation until a type is picked.
    chooseAllTypes: () => touch({ allTypes: !values.allTypes, typeCodes: [] }),
    // May move the end too: with the end on 8 March, a start on 10 March at the same hour moves it
    // to 11 March, while a start on 6 March leaves it.
    chooseStart: (start: Date) => change(withNewStart(values.end, start)),
    chooseEnd: (end: Date) => change({ end }),
    write: (reason: string) => change({ reason }),
    send: async () => {
      setIsTouched(true);
      // isTouched is set before this check, so a rejected attempt reveals the remaining messages.
      if (!parsed.success) return;
      const result = await press(parsed.data);
      // An undefined result neither leaves the form nor shows a toast.
      if (result?.isSent) back();
      else if (result) tellFailure(result);
    },
  };
}

export type DelegationForm = ReturnType<typeof useDelegationForm>;
