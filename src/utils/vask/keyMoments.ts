import * as vietnamTime from '@/utils/vietnamTime';
import { formatVaskMoment, vaskParseMs } from './vaskTime';

// Times in a task's details: a missing one is shown as a dash.

type Time = string | null | undefined;

export const formatVnTime = (at: Time): string => vietnamTime.formatVnTime(at) || '—';

/** "14/03" */
export const formatVnShortDate = (at: Time): string => vietnamTime.formatVnDate(at).slice(0, 5) || '—';

/** "07:30", or "07:30 14/03" if that isn't on `day`. */
export const formatKeyMoment = (at: Time, day?: string): string =>
  day && vaskParseMs(at) !== undefined ? formatVaskMoment(at, day) : formatVnTime(at);
