/**
 * One segment of a request or route path, made of an id. An id that would change the path (nothing, "." or "..")
 * is refused: encoding leaves dots as they are.
 */
export function pathSegment(id: string | number): string {
  const text = String(id);
  if (text === '' || text === '.' || text === '..') throw new Error(`Not an id: "${text}"`);
  return encodeURIComponent(text);
}
