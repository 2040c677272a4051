type TimeText = string | null | undefined;

/** The hours and minutes of "YYYY-MM-DD HH:mm…", as the service has written them. */
export const hhmm = (time: TimeText): string => time?.slice(11, 16) ?? '';

/** Returns "HH:mm", or "DD/MM HH:mm" if the day isn't `today` ("YYYY-MM-DD"). */
export function formatTransferTime(time: TimeText, today: string): string {
  if (!time) return '';
  return time.slice(0, 10) === today ? hhmm(time) : `${time.slice(8, 10)}/${time.slice(5, 7)} ${hhmm(time)}`;
}
