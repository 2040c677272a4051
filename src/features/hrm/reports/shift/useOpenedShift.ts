import { useState } from 'react';
import { rosterUpdatedAt } from '../../shifts/useRostersQueries';
import { useShiftAttendanceQuery } from '../useReportsQueries';

const FIVE_MINUTES = 300_000;

/**
 * A shift as the service tells it now: an answer from before five minutes, or from before the roster in which the person
 * tapped it, shows only until the next one.
 */
export function useOpenedShift(shiftId: string, employeeId: string, date: string) {
  const [staleTime] = useState(() => Math.min(FIVE_MINUTES, Date.now() - rosterUpdatedAt(date)));
  return useShiftAttendanceQuery(shiftId, employeeId, date, { refetchOnMount: true, staleTime });
}
