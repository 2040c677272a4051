/** Gives a piece of work up when its time, in milliseconds, is over: the signal tells it so, and it rejects. */
export async function withinTime<T>(time: number, work: (signal: AbortSignal) => Promise<T>): Promise<T> {
  const limit = new AbortController();
  const timer = setTimeout(() => limit.abort(), time);
  try {
    return await work(limit.signal);
  } finally {
    clearTimeout(timer);
  }
}
