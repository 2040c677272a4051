/*
 * Holds the state behind confirming arrivals: the day last sent and what came of each person.
 * `send` drops the earlier outcomes of the people in the new batch, waits for the results and
 * merges them in, so the others keep theirs and a retry replaces just its own entries.
 */
import { useState } from 'react';
import { useBusy } from '@/hooks/useBusy';
import type { ArrivalConfirmResult } from '../confirmArrivalsOneByOne';
import { useConfirmArrivalsMutation } from '../useEmployeesQueries';

type Outcomes = ReadonlyMap<string, ArrivalConfirmResult>;

/** Confirms arrivals, one batch at a time, and keeps the outcome for each person. */
export function useArrivalConfirming() {
  const { mutateAsync } = useConfirmArrivalsMutation();
  const { isBusy, run } = useBusy();
  const [sentDay, setSentDay] = useState<string>();
  const [outcomes, setOutcomes] = useState<Outcomes>(new Map());

  const send = (employeeIds: readonly string[], actualStartDate: string) =>
    run(async () => {
      setSentDay(actualStartDate);
      const isSent = (id: string) => employeeIds.includes(id);
      setOutcomes((known) => new Map([...known].filter(([id]) => !isSent(id))));
      // If the mutation itself fails, nobody can tell what reached the service, so the whole batch
      // becomes `unknown` and can be retried.
      const results = await mutateAsync({ employeeIds, actualStartDate }).catch(() =>
        employeeIds.map((employeeId): ArrivalConfirmResult => ({ employeeId, kind: 'unknown' })),
      );
      // The updater form starts from the latest map, not from the one that was current when `send`
      // was called.
      setOutcomes((known) => new Map([...known, ...results.map((each) => [each.employeeId, each] as const)]));
    });

  const confirmed = [...outcomes.values()].filter(({ kind }) => kind === 'confirmed').length;
  return { isSending: isBusy, sentDay, outcomes, confirmed, send };
}
