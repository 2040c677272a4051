type Issue = { path: readonly PropertyKey[]; message: string };
/** The result of validating a form's values against its schema. */
export type Tested = { success: boolean; error?: { issues: readonly Issue[] } };

/** The first message of each field below `place` in the form. The key "" is for `place` itself. */
export function errorsAt({ error }: Tested, ...place: readonly PropertyKey[]): Record<string, string | undefined> {
  const errors: Record<string, string | undefined> = {};
  for (const { path, message } of error?.issues ?? [])
    if (place.every((key, index) => path[index] === key)) errors[path.slice(place.length).join('.')] ??= message;
  return errors;
}

/** The message of each unmet rule, once and in the schema's order. `nameOf` names the list entry that it is about. */
export function unmetRules(
  { error }: Tested,
  nameOf: (path: readonly PropertyKey[]) => string | false | undefined,
): string[] {
  const texts = (error?.issues ?? []).map(({ path, message }) => {
    const name = nameOf(path);
    return name ? `${name}: ${message}` : message;
  });
  return [...new Set(texts)];
}

/** What keeps a new task from being created. */
export const formBlockers = (tested: Tested): string[] =>
  unmetRules(tested, ([list, index]) => list === 'checklist' && typeof index === 'number' && `Đầu việc ${index + 1}`);

export const summarizeBlockers = (blockers: readonly string[], max = 3): string =>
  [...blockers.slice(0, max), ...(blockers.length > max ? [`và ${blockers.length - max} phần nữa`] : [])].join(' · ');
