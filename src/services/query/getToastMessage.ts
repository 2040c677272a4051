const places = [
  ['message'],
  ['response', 'data', 'error', 'message'],
  ['data', 'error', 'message'],
  ['response', 'data', 'message'],
  ['response', 'data', 'errors'],
  ['data', 'data', 'message'],
  ['data', 'message'],
  ['data', 'data'],
];

const read = (value: unknown, path: string[]) =>
  path.reduce<unknown>((at, name) => (at as Record<string, unknown> | null | undefined)?.[name], value);

/** Returns the text for a toast: the first value found in `places`, or a general text if that isn't a string. */
export function getToastMessage(value: unknown, kind: 'error' | 'success' = 'error'): string {
  const found = places.map((path) => read(value, path)).find((each) => each !== undefined && each !== null);
  if (typeof found === 'string') return found;
  return kind === 'error' ? 'Lỗi hệ thống' : 'Thao tác thành công';
}
