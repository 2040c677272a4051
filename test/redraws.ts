type Fiber = {
  type: unknown;
  flags: number;
  alternate: Fiber | null;
  child: Fiber | null;
  sibling: Fiber | null;
};
type NamedType = { displayName?: string; name?: string; type?: NamedType; render?: NamedType };

// React sets this flag on each component that it has really rendered.
const PERFORMED_WORK = 1;

const nameOf = (type: unknown): string | undefined => {
  const named = type as NamedType | null;
  return typeof type === 'function' || typeof type === 'object'
    ? named?.displayName ||
        named?.name ||
        (named?.type && nameOf(named.type)) ||
        (named?.render && nameOf(named.render))
    : undefined;
};

let count: ((name: string) => void) | undefined;

function visit(fiber: Fiber): void {
  const before = fiber.alternate;
  const name = nameOf(fiber.type);
  if (name && (!before || fiber.flags & PERFORMED_WORK)) count?.(name);
  // The same child object means that nothing below was rendered.
  if (before && fiber.child === before.child) return;
  for (let child = fiber.child; child; child = child.sibling) visit(child);
}

// React reports each commit to its developer tools, but only if they exist when React loads: so the setup file imports
// this file first.
(globalThis as Record<string, unknown>).__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
  supportsFiber: true,
  renderers: new Map(),
  inject: () => 1,
  onCommitFiberRoot: (_: number, root: { current: Fiber }) => count && visit(root.current),
  onCommitFiberUnmount: () => {},
  onPostCommitFiberRoot: () => {},
  checkDCE: () => {},
};

/** How often each component was rendered during `work`, by its name. */
export async function redrawsDuring(work: () => unknown): Promise<Record<string, number>> {
  const { act } = jest.requireActual<typeof import('@testing-library/react-native')>('@testing-library/react-native');
  const counts: Record<string, number> = {};
  count = (name) => (counts[name] = (counts[name] ?? 0) + 1);
  try {
    await act(async () => void (await work()));
  } finally {
    count = undefined;
  }
  return counts;
}
