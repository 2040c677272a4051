import { useState } from 'react';
import { rosterUpdatedAt } from '../../shifts/useRostersQueries';
import { useShiftAttendanceQuery } from '../useReportsQueries';

const FIVE_MINUTES = 300_000;

/**
 * The attendance of a shift that was just opened. Cached data are shown at once, and refetched if they are older than
 * five minutes, or older than the roster in which the person has tapped the shift.
 */
export function useOpenedShift(shiftId: string, employeeId: string, date: string) {
  const [staleTime] = useState(() => Math.min(FIVE_MINUTES, Date.now() - rosterUpdatedAt(date)));
  return useShiftAttendanceQuery(shiftId, employeeId, date, { refetchOnMount: true, staleTime });
}
