/*
 * Checks which texts a guide shows and what its links do. `texts` takes HTML through both the
 * parser and the view, then flattens the result to one string per outermost Text, so order and
 * wording are compared but not styles.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { GuideHtmlView } from './GuideHtmlView';
import { sanitizeGuideHtml } from './sanitizeGuideHtml';

type Node = ReturnType<typeof screen.toJSON> | string;
const partsOf = (node: Node): Node[] =>
  Array.isArray(node) ? node : typeof node === 'string' ? [] : (node?.children ?? []);
const textOf = (node: Node): string => (typeof node === 'string' ? node : partsOf(node).map(textOf).join(''));
/**
 * Stops at the outermost Text: a bold word inside it stays part of its paragraph, while a View is
 * searched further.
 */
const linesOf = (node: Node): string[] =>
  node && typeof node === 'object' && 'type' in node && node.type === 'Text'
    ? [textOf(node)]
    : partsOf(node).flatMap(linesOf);

/** The paragraphs, headings and markers of a guide, from top to bottom. */
function texts(html: string): string[] {
  render(<GuideHtmlView nodes={sanitizeGuideHtml(html).nodes} />);
  return linesOf(screen.toJSON());
}

// The `x` between two list items is dropped and does not disturb the numbering, which runs 5, 6.
test.each([
  ['Hỏi <b>kỹ</b> về ca tối', ['Hỏi kỹ về ca tối']],
  ['<p> a </p> <p>b</p>', ['a', 'b']],
  ['<p>a</p><br><p>b</p>', ['a', '\n', 'b']],
  ['<h4></h4><h3>Để ý</h3>', ['Để ý']],
  ['<ol start="5"><li>a</li>x<li>b</li></ol>', ['5', 'a', '6', 'b']],
  ['<ul><li>a<ul><li>b</li></ul></li></ul>', ['•', 'a', '•', 'b']],
  ['<p>a<li>b', ['a', 'b']],
  ['<table>x<tbody><tr><th>1</th><td>2</td></tr></tbody></table>', ['1', '2']],
])('%s is shown as %j', (html, expected) => {
  expect(texts(html)).toEqual(expected);
});

// The link without an address is pressed first, so the exact list of calls proves that only the
// second press opened something.
test('a link opens its address, and a link without a safe address does nothing', () => {
  const open = jest.spyOn(Linking, 'openURL').mockRejectedValue(new Error('No app takes it'));
  texts('<p><a href="https://velm.example">Lương</a> <a href="javascript:x">Hỏng</a></p>');
  fireEvent.press(screen.getByText('Hỏng'));
  fireEvent.press(screen.getByText('Lương'));
  expect(open.mock.calls).toEqual([['https://velm.example']]);
});
