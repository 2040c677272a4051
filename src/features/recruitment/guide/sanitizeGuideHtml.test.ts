/*
 * Checks the tree that the parser builds from untidy HTML, what it leaves out, how it decodes
 * entities and how it copes with very long input. `read` parses and `drawn` writes the tree as one
 * line, so that the expected result fits beside its HTML.
 */
import { decodeEntities, type GuideNode, sanitizeGuideHtml } from './sanitizeGuideHtml';

/** The tree on one line: "p(Chào b(bạn))". Attributes follow the name. */
const drawn = (nodes: readonly GuideNode[]): string =>
  nodes
    .map((node) => {
      if (node.kind === 'text') return node.text;
      const { tag, href, start, children } = node;
      // `start` is compared with undefined because 0 is a valid start and has to appear as
      // `ol[0]()`.
      return `${tag}${href ? `[${href}]` : ''}${start === undefined ? '' : `[${start}]`}(${drawn(children)})`;
    })
    .join('');
const read = (html: string) => drawn(sanitizeGuideHtml(html).nodes);

// A `div` leaves no element, only line breaks, and never two in a row: the two closing tags of
// `<div><div>x</div></div>` give a single `br`.
test.each([
  ['<p>Hello <b>world</b></p>', 'p(Hello b(world))'],
  ['<P CLASS="x">y</P><span>y</span> <font>y</font>', 'p(y)y y'],
  ['<p>a<ul><li>b</ul>', 'p(a)ul(li(b))'],
  ['<ul><li>a<li>b</ul>', 'ul(li(a)li(b))'],
  ['<ol><li>a<ul><li>b</li></ul></li><li>c</li></ol>', 'ol(li(aul(li(b)))li(c))'],
  ['<table><tr><td>1<td>2<tr><td>3</table>', 'table(tr(td(1)td(2))tr(td(3)))'],
  ['<table><tr><td><table><tr><td>1</table><td>2</table>', 'table(tr(td(table(tr(td(1))))td(2)))'],
  ['a<div>b</div>c', 'abr()bbr()c'],
  ['<div><div>x</div></div>', 'xbr()'],
  ['<!doctype html>a<!-- <b>b</b> -->c', 'ac'],
  ['1 < 2', '1 < 2'],
  ['<p>x <b never', 'p(x )'],
  ['<h1>T<p>a', 'h1(Tp(a))'],
  ['<ol start=" 3 "></ol><ol start=3a></ol><ol start=0></ol>', 'ol[3]()ol()ol[0]()'],
  ['', ''],
])('%s reads as %s', (html, tree) => {
  expect(read(html)).toBe(tree);
});

// Addresses are judged after decoding, so `&#106;ava&#x73;cript:` is recognised and the link keeps
// only its text. A `script` that is never closed loses just its tag, and the rest stays as plain
// text.
test.each([
  ['<script>alert(1)</script>Hi', 'Hi'],
  ['<script>alert(1)', 'alert(1)'],
  ['<img src=x onerror="alert(1)">Hi', 'Hi'],
  ['<svg><svg></svg>t</svg>', 't'],
  ['<SCRIPT >x</ScRiPt  ><iframe src="https://x"/>Hi', 'Hi'],
  ['<a href="javascript:alert(1)">x</a>', 'a(x)'],
  ['<a href="&#106;ava&#x73;cript:alert(1)">x</a>', 'a(x)'],
  ['<a href="intent://x" onclick="y">x</a>', 'a(x)'],
  ['<a title="a > b" href=" HTTPS://velm.example/?a=1&amp;b=2 ">x</a>', 'a[HTTPS://velm.example/?a=1&b=2](x)'],
  ['&lt;script&gt;x&lt;/script&gt;', '<script>x</script>'],
])('nothing harmful is left of %s', (html, tree) => {
  expect(read(html)).toBe(tree);
});

// Numbers that stand for no character, such as 0, a lone surrogate or one above 10FFFF, leave
// nothing behind, while an unknown name or a missing semicolon leaves the text as written.
test('an entity is decoded only once, and a text that only looks like an entity stays', () => {
  expect(decodeEntities('&amp;lt; &AMP; &frac12; &lt &#0;&#x110000;&#xD800;&#x1F600;&nbsp;|')).toBe(
    '&lt; & &frac12; &lt 😀 |',
  );
});

// Repeats each piece 50,000 times, so that work growing with the square of the length would show
// in the time.
test.each(['<b>', '<script>', '<ul><li>', '</b><i>', '<a href="', '<a x= ', '<!-', '&#', '<div>'])(
  'a guide of nothing but %s is parsed quickly, and nested no deeper than can be shown',
  (part) => {
    // Follows only the first nine nodes of each level, which keeps the measuring short where
    // thousands stand side by side.
    const depth = (nodes: readonly GuideNode[]): number =>
      Math.max(0, ...nodes.slice(0, 9).map((node) => (node.kind === 'el' ? 1 + depth(node.children) : 0)));
    // Measures only this process: others may keep the machine busy.
    const before = process.cpuUsage();
    const { nodes } = sanitizeGuideHtml(part.repeat(50_000));
    // `cpuUsage` counts microseconds, so the limit is 2000 milliseconds of computing.
    expect(process.cpuUsage(before).user / 1000).toBeLessThan(2000);
    expect(depth(nodes)).toBeLessThanOrEqual(50);
  },
);
