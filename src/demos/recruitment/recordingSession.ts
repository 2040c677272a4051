/** A recorder that only measures the time. Times are epoch milliseconds. */
export type RecordingSession = {
  status: 'dang-ghi' | 'tam-dung';
  /** The recorded time until the last pause. */
  accumulatedMs: number;
  /** When the recording was started or resumed; undefined while it is paused. */
  runningSinceMs?: number;
};

/** Nothing is recorded without the candidate's consent. */
export const startRecordingSession = (consent: boolean, nowMs: number): RecordingSession | undefined =>
  consent ? { status: 'dang-ghi', accumulatedMs: 0, runningSinceMs: nowMs } : undefined;

export const sessionElapsedMs = (session: RecordingSession, nowMs: number): number => {
  const { status, accumulatedMs, runningSinceMs } = session;
  const running = status === 'dang-ghi' && runningSinceMs !== undefined ? Math.max(0, nowMs - runningSinceMs) : 0;
  return accumulatedMs + running;
};

export const pauseRecordingSession = (session: RecordingSession, nowMs: number): RecordingSession =>
  session.status === 'tam-dung' ? session : { status: 'tam-dung', accumulatedMs: sessionElapsedMs(session, nowMs) };

export const resumeRecordingSession = (session: RecordingSession, nowMs: number): RecordingSession =>
  session.status === 'dang-ghi' ? session : { ...session, status: 'dang-ghi', runningSinceMs: nowMs };

/** In whole seconds. */
export const finishRecordingSession = (session: RecordingSession, nowMs: number): number =>
  Math.round(sessionElapsedMs(session, nowMs) / 1000);
