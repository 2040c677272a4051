/*
 * Names the shift session of a task, by its times if both can be read, else by its name, else by a
 * fixed text. Single tasks and the map by id share that one rule; the map first merges what the
 * tasks of a session say about it.
 */
import { formatVnTime } from '@/utils/vietnamTime';
import type { VaskTask } from './taskRecords';
import { vaskParseMs } from './vaskTime';

type Session = { start?: string | null; end?: string | null; name?: string | null };

/** Some sessions have only ids as names. */
const NO_NAME = /\||[0-9a-f]{8}-[0-9a-f]{4}-/i;

/** "Ca 07:00–15:00", or the session's name if its times aren't known. */
export function vaskSessionLabel({ start, end, name }: Session): string {
  // One unreadable time is enough to fall back to the name.
  if (vaskParseMs(start) !== undefined && vaskParseMs(end) !== undefined) {
    return `Ca ${formatVnTime(start)}–${formatVnTime(end)}`;
  }
  const readable = name?.trim();
  return readable && !NO_NAME.test(readable) ? readable : 'Phiên ca';
}

type OfSession = Pick<VaskTask, 'shiftSession' | 'sessionStart' | 'sessionEnd'>;

/**
 * Undefined without a session, which lets the frame label below go on to "Cả ngày".
 */
export const vaskTaskSessionLabel = ({ shiftSession, sessionStart, sessionEnd }: OfSession): string | undefined =>
  shiftSession ? vaskSessionLabel({ start: sessionStart, end: sessionEnd, name: shiftSession.name }) : undefined;

export const vaskTaskFrameLabel = (task: OfSession & Pick<VaskTask, 'daily'>): string | undefined =>
  vaskTaskSessionLabel(task) ?? (task.daily ? 'Cả ngày' : undefined);

/**
 * A missing time counts as the latest here and as the earliest in `isAfter`, so it never replaces
 * a known one.
 */
const isBefore = (time: string | null | undefined, other: string | null | undefined) =>
  (vaskParseMs(time) ?? Infinity) < (vaskParseMs(other) ?? Infinity);
const isAfter = (time: string | null | undefined, other: string | null | undefined) =>
  (vaskParseMs(time) ?? -Infinity) > (vaskParseMs(other) ?? -Infinity);

/** Labels by session id, in the order of the tasks. A session runs from its earliest start to its latest end. */
export function vaskSessionLabelsById(tasks: readonly OfSession[]): Map<string, string> {
  const sessions = new Map<string, Session>();
  for (const { shiftSession, sessionStart, sessionEnd } of tasks) {
    if (!shiftSession) continue;
    const known = sessions.get(shiftSession.id);
    // Setting a known id again keeps its place in the map. Tasks with 07:00–11:00 and 09:00–15:00
    // give 07:00–15:00.
    sessions.set(shiftSession.id, {
      name: known?.name || shiftSession.name,
      start: isBefore(sessionStart, known?.start) ? sessionStart : known?.start,
      end: isAfter(sessionEnd, known?.end) ? sessionEnd : known?.end,
    });
  }
  // Labels are made only now, once each span is complete.
  return new Map([...sessions].map(([id, session]) => [id, vaskSessionLabel(session)]));
}
