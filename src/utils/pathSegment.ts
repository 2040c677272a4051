/**
 * Encodes an id as one segment of a request or route path. Throws for an id that would change the path (empty, "." or
 * ".."): encoding leaves dots as they are.
 */
export function pathSegment(id: string | number): string {
  const text = String(id);
  if (text === '' || text === '.' || text === '..') throw new Error(`Not an id: "${text}"`);
  return encodeURIComponent(text);
}
