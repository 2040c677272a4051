/*
 * Turns an hour from 0 to 23 into a Vietnamese greeting; a range includes its first hour but not
 * its last.
 */
import { ictHourNow } from '@/utils/vietnamTime';

/** By the hour in Vietnam. */
export function greeting(hour = ictHourNow()): string {
  if (hour >= 5 && hour < 11) return 'Chào buổi sáng';
  if (hour >= 11 && hour < 13) return 'Chào buổi trưa';
  if (hour >= 13 && hour < 18) return 'Chào buổi chiều';
  // Night wraps round midnight: 18 to 23 and 0 to 4.
  return 'Chào buổi tối';
}
