/** A guide's formatting, without anything that could do harm. */
export type GuideNode = { kind: 'text'; text: string } | GuideElement;
export type GuideElement = {
  kind: 'el';
  tag: string;
  children: GuideNode[];
  /** Where an `a` leads: to a web page, a mail or a call. */
  href?: string;
  /** The first number of an `ol`. */
  start?: number;
};

const names = (list: string) => new Set(list.split(' '));

const ALLOWED = names('h1 h2 h3 h4 h5 h6 p br b strong i em u ul ol li table thead tbody tfoot tr th td a');
/** Removed together with their content. */
const DROPPED = names(
  'script style iframe frame frameset object embed applet svg math canvas video audio img picture source form input ' +
    'button select option textarea link meta base head title noscript template',
);
/** Those of them that have no content. */
const EMPTY = names('img input link meta base embed source');
const ENDS_PARAGRAPH = names('p ul ol table h1 h2 h3 h4 h5 h6 div');

/** Real guides are never nested so deeply, and deeper ones would break the rendering. */
const DEEPEST = 50;

const ENTITIES = new Map(Object.entries({ amp: '&', lt: '<', gt: '>', quot: '"', apos: "'", nbsp: ' ' }));
const isSurrogate = (code: number) => code >= 0xd800 && code <= 0xdfff;

function characterOf(code: number): string {
  const isOne = code >= 1 && code <= 0x10ffff && !isSurrogate(code);
  return isOne ? String.fromCodePoint(code) : '';
}

/** Decodes each entity once: "&amp;lt;" becomes "&lt;", not "<". */
export const decodeEntities = (text: string): string =>
  text.replace(
    /&(?:#(\d+)|#x([\da-f]+)|([a-z]+));/gi,
    (written: string, decimal?: string, hexadecimal?: string, name = '') => {
      if (decimal) return characterOf(Number(decimal));
      if (hexadecimal) return characterOf(parseInt(hexadecimal, 16));
      return ENTITIES.get(name.toLowerCase()) ?? written;
    },
  );

const ATTRIBUTE = /([^\s"'>/=]+)(?:\s*=\s*(?:"([^"]*)"|'([^']*)'|([^\s>]*)))?/g;

function keptAttributes(tag: string, text: string): Pick<GuideElement, 'href' | 'start'> {
  const kept: Pick<GuideElement, 'href' | 'start'> = {};
  if (tag !== 'a' && tag !== 'ol') return kept;
  for (const [, name, ...values] of text.matchAll(ATTRIBUTE)) {
    const value = decodeEntities(values.find((each) => each !== undefined) ?? '').trim();
    const attribute = `${tag} ${name!.toLowerCase()}`;
    if (attribute === 'a href' && /^(https?|mailto|tel):/i.test(value)) kept.href = value;
    if (attribute === 'ol start' && /^\d{1,9}$/.test(value)) kept.start = Number(value);
  }
  return kept;
}

/** The index of the first ">" outside quotes, or -1. */
function endOfTag(html: string, from: number): number {
  let quote = '';
  for (let at = from; at < html.length; at++) {
    const sign = html[at]!;
    if (quote) quote = sign === quote ? '' : quote;
    else if (sign === '>') return at;
    else if (sign === '"' || sign === "'") quote = sign;
  }
  return -1;
}

/** Builds the tree from tags and texts, in the order in which they are read. */
function growTree() {
  const nodes: GuideNode[] = [];
  const open: GuideElement[] = [];
  const siblings = () => open.at(-1)?.children ?? nodes;

  const add = (tag: string, attributes?: Pick<GuideElement, 'href' | 'start'>) => {
    const element: GuideElement = { kind: 'el', tag, children: [], ...attributes };
    siblings().push(element);
    return element;
  };
  const breakLine = () => {
    const last = siblings().at(-1);
    if (last && (last.kind === 'text' || last.tag !== 'br')) add('br');
  };
  /** Closes the innermost open element of this name, unless an element of `within` is open inside it. */
  const closeTo = (tag: string, within: readonly string[] = []) => {
    const index = open.findLastIndex((each) => each.tag === tag || within.includes(each.tag));
    if (open[index]?.tag === tag) open.length = index;
  };

  return {
    nodes,
    addText: (written: string) => {
      const text = decodeEntities(written).replace(/\s+/g, ' ');
      const last = siblings().at(-1);
      if (last?.kind === 'text') last.text += text;
      else if (text) siblings().push({ kind: 'text', text });
    },
    openTag: (tag: string, attributes: string) => {
      const current = open.at(-1)?.tag;
      if (current === 'p' && ENDS_PARAGRAPH.has(tag)) open.pop();
      if (tag === 'div') return breakLine();
      if (!ALLOWED.has(tag)) return;
      if (tag === 'br') return void add(tag);
      // A new item or row ends the one before it, but not the one that contains its own list or table.
      if (tag === 'li') closeTo(tag, ['ul', 'ol']);
      if (tag === 'tr') closeTo(tag, ['table']);
      if ((tag === 'td' || tag === 'th') && (current === 'td' || current === 'th')) open.pop();
      if (open.length < DEEPEST) open.push(add(tag, keptAttributes(tag, attributes)));
    },
    closeTag: (tag: string) => {
      if (tag === 'div') breakLine();
      else if (ALLOWED.has(tag)) closeTo(tag);
    },
  };
}

/**
 * Parses HTML into a tree of harmless formatting, which the app draws with its own components. Accepts any text,
 * however broken or hostile.
 */
export function sanitizeGuideHtml(html: string): { nodes: GuideNode[] } {
  const { nodes, addText, openTag, closeTag } = growTree();

  const after = (sign: string, from: number) => {
    const found = html.indexOf(sign, from);
    return found < 0 ? html.length : found + sign.length;
  };
  const neverClosed = new Set<string>();
  /** Returns where to continue after an element in `DROPPED`. If it is never closed, only its tag is dropped. */
  function afterDropped(tag: string, from: number): number {
    if (neverClosed.has(tag)) return from;
    const closing = new RegExp(`</${tag}\\s*>`, 'gi');
    closing.lastIndex = from;
    if (closing.test(html)) return closing.lastIndex;
    neverClosed.add(tag);
    return from;
  }

  const tagName = /<(\/?)([a-z][a-z\d-]*)/iy;
  /** Reads the tag or comment that starts at this "<". Returns the index after it. */
  function readTag(start: number): number {
    if (html.startsWith('<!--', start)) return after('-->', start + 2);
    if (html[start + 1] === '!' || html[start + 1] === '?') return after('>', start);
    tagName.lastIndex = start;
    const [opening, slash, name] = tagName.exec(html) ?? [];
    if (!opening || !name) {
      addText('<');
      return start + 1;
    }
    const end = endOfTag(html, start + 1);
    if (end < 0) return html.length;
    const tag = name.toLowerCase();
    if (slash) {
      closeTag(tag);
      return end + 1;
    }
    const written = html.slice(start + opening.length, end);
    const attributes = written.replace(/\/\s*$/, '');
    if (!DROPPED.has(tag)) openTag(tag, attributes);
    else if (!EMPTY.has(tag) && attributes === written) return afterDropped(tag, end + 1);
    return end + 1;
  }

  for (let at = 0; at < html.length;) {
    const start = html.indexOf('<', at);
    addText(html.slice(at, start < 0 ? undefined : start));
    at = start < 0 ? html.length : readTag(start);
  }
  return { nodes };
}
