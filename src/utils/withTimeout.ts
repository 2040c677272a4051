/** Runs `work` for at most `time` milliseconds. After that the promise rejects, and the signal tells `work` to stop. */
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
