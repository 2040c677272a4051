/*
 * Sorts a guide's nodes for rendering: what runs on within a paragraph, what stands as a block,
 * and what forms the rows of a table. The functions keep no state and leave the given tree as it
 * is.
 */
import type { GuideElement, GuideNode } from './sanitizeGuideHtml';

/**
 * A tag missing here breaks the paragraph around it in `splitRuns`.
 */
const INLINE = ['b', 'strong', 'i', 'em', 'u', 'a', 'br'];

export const isInline = (node: GuideNode): boolean => node.kind === 'text' || INLINE.includes(node.tag);
export const isBlank = (node: GuideNode): boolean => node.kind === 'text' && !node.text.trim();

/** Removes the spaces at both ends of a paragraph. */
export function trimRun(run: readonly GuideNode[]): GuideNode[] {
  const trimmed = [...run];
  const [first] = trimmed;
  if (first?.kind === 'text') trimmed[0] = { ...first, text: first.text.trimStart() };
  // Read after the first node was replaced, so a run of the single text " a " loses both ends:
  // first "a ", then "a".
  const last = trimmed.at(-1);
  if (last?.kind === 'text') trimmed[trimmed.length - 1] = { ...last, text: last.text.trimEnd() };
  return trimmed;
}

/** Splits nodes into paragraphs (an array for each) and the block elements between them. */
export function splitRuns(nodes: readonly GuideNode[]): (GuideNode[] | GuideElement)[] {
  const parts: (GuideNode[] | GuideElement)[] = [];
  for (const node of nodes) {
    const last = parts.at(-1);
    if (node.kind === 'el' && !isInline(node)) parts.push(node);
    else if (Array.isArray(last)) last.push(node);
    else parts.push([node]);
  }
  // Drops the spaces between blocks, as in `</p> <p>`, which would otherwise count as a paragraph.
  // A run with a `br` stays.
  return parts.filter((part) => !Array.isArray(part) || !part.every(isBlank));
}

const ROW_GROUPS = ['thead', 'tbody', 'tfoot'];

/** Each row's cells. */
export const rowsOf = (table: GuideElement): GuideElement[][] =>
  table.children.flatMap((node) => {
    // Text outside the cells is dropped. Row groups are entered by recursion, but cells are not,
    // so the rows of a table within a cell don't mix with these.
    if (node.kind === 'text') return [];
    if (node.tag === 'tr') return [elementsOf(node, 'td', 'th')];
    return ROW_GROUPS.includes(node.tag) ? rowsOf(node) : [];
  });

export const elementsOf = ({ children }: GuideElement, ...tags: string[]): GuideElement[] =>
  children.filter((node): node is GuideElement => node.kind === 'el' && tags.includes(node.tag));
