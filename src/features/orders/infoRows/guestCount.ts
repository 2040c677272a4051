/** Reads a typed number of guests. Undefined means that the field doesn't accept the text. */
export function readGuestCount(text: string): number | undefined {
  if (text === '') return 0;
  if (text.startsWith('0')) return undefined;
  const count = Number.parseInt(text.replace(/[.,]/g, ''), 10);
  return Number.isNaN(count) ? undefined : count;
}
