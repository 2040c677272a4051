/*
 * Turns the parsed tree of a guide into native components. `Blocks` cuts a list of nodes into
 * inline runs and block elements; a run becomes a `Paragraph`, an element goes to `Block`, which
 * draws it or calls `Blocks` again for its children. Within a text, `renderInline` and `Inline`
 * call each other down through nested formatting. The recursion sets no limit itself and relies on
 * the depth to which the parser keeps the tree.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { openLink } from '@/platform/openLink';
import { RC } from '../kit/recruitLook';
import { elementsOf, isBlank, isInline, rowsOf, splitRuns, trimRun } from './guideRuns';
import type { GuideElement, GuideNode } from './sanitizeGuideHtml';

type NodesProps = { nodes: readonly GuideNode[] };

/** Shows a guide that `sanitizeGuideHtml` has parsed. */
export const GuideHtmlView = ({ nodes }: NodesProps) => <Blocks nodes={nodes} />;

/**
 * List items pass a gap of 6 and table cells one of 4; blocks nested by way of `Block` start at 10
 * again.
 */
const Blocks = ({ nodes, gap = 10 }: NodesProps & { gap?: number }) => (
  <View style={{ gap }}>
    {splitRuns(nodes).map((part, index) =>
      Array.isArray(part) ? <Paragraph key={index} run={part} /> : <Block key={index} node={part} />,
    )}
  </View>
);

function Block({ node }: { node: GuideElement }) {
  const { tag, children } = node;
  switch (tag) {
    case 'h1':
    case 'h2':
      return (
        <Text accessibilityRole="header" weight="bold" size={16} narrowSize={15} color={ink} style={styles.heading}>
          {renderInline(trimRun(children))}
        </Text>
      );
    case 'h3':
      return (
        <Text accessibilityRole="header" weight="bold" size={11} color={RC.grey.g600} style={styles.smallHeading}>
          {renderInline(trimRun(children))}
        </Text>
      );
    // These look like bold paragraphs and, like them, vanish when blank, as `<h4></h4>` does.
    case 'h4':
    case 'h5':
    case 'h6':
      return <Paragraph run={children} bold />;
    // A paragraph can hold a block: `<p>a<li>b` leaves the `li` inside the `p`. `Blocks` then
    // shows "a" and "b" one below the other.
    case 'p':
      return children.every(isInline) ? <Paragraph run={children} /> : <Blocks nodes={children} />;
    case 'ul':
    case 'ol':
      return <List node={node} />;
    case 'table':
      return <Table node={node} />;
    // Reached by elements outside their usual parent, such as an `li` without a list. Their
    // content is still shown.
    default:
      return <Blocks nodes={children} />;
  }
}

/**
 * An empty run counts as blank too and draws nothing. A `br` is not blank, so a run of one `br`
 * remains as an empty line.
 */
function Paragraph({ run, bold = false }: { run: readonly GuideNode[]; bold?: boolean }) {
  const trimmed = trimRun(run);
  if (trimmed.every(isBlank)) return null;
  return (
    <Text weight={bold ? 'bold' : 'regular'} size={14} narrowSize={13} color={ink} style={styles.line}>
      {renderInline(trimmed)}
    </Text>
  );
}

/**
 * Texts become bare strings that take the style around them. React Native accepts those only
 * inside a Text, so the result must be placed in one.
 */
const renderInline = (nodes: readonly GuideNode[]): ReactNode[] =>
  nodes.map((node, index) => (node.kind === 'text' ? node.text : <Inline key={index} node={node} />));

function Inline({ node: { tag, href, children } }: { node: GuideElement }) {
  const content = renderInline(children);
  switch (tag) {
    case 'br':
      return '\n';
    case 'b':
    case 'strong':
      return <Text weight="bold">{content}</Text>;
    case 'i':
    case 'em':
      return <Text style={styles.italic}>{content}</Text>;
    case 'u':
      return <Text style={styles.underlined}>{content}</Text>;
    // A link whose address the parser did not keep still looks like a link, but has neither the
    // role nor a press handler.
    case 'a':
      return (
        <Text
          accessibilityRole={href ? 'link' : undefined}
          weight="semibold"
          color={RC.primary.dark}
          style={styles.underlined}
          onPress={href ? () => openLink(href) : undefined}
        >
          {content}
        </Text>
      );
    // A block element inside a heading ends up here, as the `p` in `<h1>T<p>a` does, and its
    // content runs on in the heading's line.
    default:
      return content;
  }
}

function List({ node }: { node: GuideElement }) {
  const isOrdered = node.tag === 'ol';
  // The default applies only if `start` is undefined, so a list may begin at 0. The index counts
  // `li` elements alone: with 5 as the start, the second item is 6 whatever stands between the
  // two.
  const { start = 1 } = node;
  return (
    <View style={{ gap: isOrdered ? 8 : 6 }}>
      {elementsOf(node, 'li').map(({ children }, index) => (
        <View key={index} style={styles.item}>
          {isOrdered ? (
            <View style={styles.circle}>
              <Text weight="bold" size={12} color={RC.grey.g700}>
                {start + index}
              </Text>
            </View>
          ) : (
            <Text size={14} narrowSize={13} color={RC.grey.g600} style={[styles.line, styles.bullet]}>
              •
            </Text>
          )}
          <View style={[styles.fill, isOrdered && styles.besideCircle]}>
            <Blocks nodes={children} gap={6} />
          </View>
        </View>
      ))}
    </View>
  );
}

/**
 * Cells share their row's width equally, so columns line up only between rows with the same number
 * of cells. Lines are drawn from the second row and column on, because the table's own border
 * already frames the outside.
 */
const Table = ({ node }: { node: GuideElement }) => (
  <View style={styles.table}>
    {rowsOf(node).map((cells, row) => (
      <View key={row} style={[styles.row, row > 0 && styles.lineAbove]}>
        {cells.map(({ tag, children }, column) => (
          <View key={column} style={[styles.cell, tag === 'th' && styles.headCell, column > 0 && styles.lineBefore]}>
            {tag === 'th' ? <Paragraph run={children} bold /> : <Blocks nodes={children} gap={4} />}
          </View>
        ))}
      </View>
    ))}
  </View>
);

/**
 * Declared below the components that use it, which works because they read it only when they
 * render.
 */
const ink = RC.text.primary;

/**
 * `circle` has a radius of half its height, so a short number sits in a full circle; the minimum
 * width and the padding let a longer one stretch it.
 */
const styles = StyleSheet.create({
  heading: { marginTop: 6 },
  smallHeading: { marginTop: 6, letterSpacing: 0.8, textTransform: 'uppercase' },
  line: { lineHeight: 20 },
  italic: { fontStyle: 'italic' },
  underlined: { textDecorationLine: 'underline' },
  item: { flexDirection: 'row', gap: 10 },
  fill: { flex: 1 },
  bullet: { width: 12, textAlign: 'center' },
  circle: {
    minWidth: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 3,
    borderRadius: 11,
    backgroundColor: RC.grey.g200,
  },
  besideCircle: { paddingTop: 1 },
  table: { overflow: 'hidden', borderWidth: 1, borderColor: RC.divider, borderRadius: 12 },
  row: { flexDirection: 'row' },
  cell: { flex: 1, paddingHorizontal: 10, paddingVertical: 8, backgroundColor: RC.bg.paper },
  headCell: { backgroundColor: RC.grey.g200 },
  lineAbove: { borderTopWidth: 1, borderTopColor: RC.divider },
  lineBefore: { borderLeftWidth: 1, borderLeftColor: RC.divider },
});
