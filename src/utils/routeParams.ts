/**
 * Encodes records, passwords and scanned codes as route parameters. The router decodes a parameter once more than it
 * encodes it, so a "%" would be lost or throw: the result has only digits and letters.
 */
export const toRouteParam = (value: unknown): string =>
  Array.from(new TextEncoder().encode(JSON.stringify(value)), (byte) => byte.toString(16).padStart(2, '0')).join('');

/** Reads what `toRouteParam` wrote; undefined for anything else. */
export function fromRouteParam<T>(param: string | string[] | undefined): T | undefined {
  if (typeof param !== 'string' || !/^([0-9a-f]{2})+$/.test(param)) return undefined;
  try {
    const bytes = Uint8Array.from(param.match(/../g)!, (pair) => parseInt(pair, 16));
    return JSON.parse(new TextDecoder().decode(bytes)) as T;
  } catch {
    return undefined;
  }
}
