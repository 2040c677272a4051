import { parseInstant } from '@/utils/vietnamTime';
import type { CreateInterviewBody, Interview } from '../recruitmentApi';

const MINUTE = 60_000;
/** The service accepts a start up to seven days ago. An hour less, since the form may stay open for a while. */
const EARLIEST = 167 * 60 * MINUTE;
const LONGEST_PLACE = 500;

type WalkInMeeting = {
  /** When the form was opened, which counts as the current time. */
  openedMs: number;
  /** In minutes. */
  duration: number;
  /** An ISO instant, set once the person has changed the day or the time. */
  editedStart?: string;
  place: string;
};

/** The days and times that can be chosen. */
export const startWindow = (openedMs: number) => ({ earliest: openedMs - EARLIEST, latest: openedMs });

export function withinStartWindow(start: string, openedMs: number): string {
  const { earliest, latest } = startWindow(openedMs);
  return new Date(Math.min(latest, Math.max(earliest, parseInstant(start)))).toISOString();
}

/** The start of a meeting that has just ended, unless the person has chosen another start. */
export const startOf = ({ openedMs, duration, editedStart }: Omit<WalkInMeeting, 'place'>): string =>
  editedStart ?? new Date(openedMs - duration * MINUTE).toISOString();

export const cutPlace = (text: string): string => text.slice(0, LONGEST_PLACE);

export function toCreateInterviewBody(meeting: WalkInMeeting): CreateInterviewBody {
  const location = meeting.place.trim();
  return {
    startAt: startOf(meeting),
    durationMinutes: meeting.duration,
    format: 'store',
    ...(location && { location }),
    participantEmployeeIds: [],
    walkIn: true,
  };
}

/** Finds this very meeting. Its start may differ by less than a minute, since the service may drop the seconds. */
export const findWalkIn = (interviews: readonly Interview[], applicationId: string, startAt: string) =>
  interviews.find(
    (each) =>
      each.applicationId === applicationId &&
      each.walkIn &&
      Math.abs(parseInstant(each.startAt) - parseInstant(startAt)) < MINUTE,
  );
