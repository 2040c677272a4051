/** Gives a piece of work up when its time, in milliseconds, is over: it rejects, and the signal tells the work so. */
export async function withTimeout<T>(
  time: number,
  work: (signal: AbortSignal) => Promise<T>,
  tooLateText = 'Kết nối quá chậm. Vui lòng thử lại!',
): Promise<T> {
  const limit = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const tooLate = new Promise<never>((_, reject) => {
    timer = setTimeout(() => {
      limit.abort();
      reject(new Error(tooLateText));
    }, time);
  });
  try {
    return await Promise.race([work(limit.signal), tooLate]);
  } finally {
    clearTimeout(timer);
  }
}
