import * as vietnamTime from '@/utils/vietnamTime';
import { formatVaskMoment, vaskParseMs } from './vaskTime';

// Times as the details of a task show them: a dash where there is none.

type Time = string | null | undefined;

export const formatVnTime = (at: Time): string => vietnamTime.formatVnTime(at) || '—';

/** "14/03" */
export const formatVnShortDate = (at: Time): string => vietnamTime.formatVnDate(at).slice(0, 5) || '—';

/** "07:30", with "14/03" behind it on any other day than the one given. */
export const formatKeyMoment = (at: Time, day?: string): string =>
  day && vaskParseMs(at) !== undefined ? formatVaskMoment(at, day) : formatVnTime(at);
