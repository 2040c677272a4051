import type { TextStyle } from 'react-native';
import { hrmPalette } from './hrmPalette';
import { SHADOW_CARD } from './hrmTones';

const cardFace = { borderRadius: 12, backgroundColor: hrmPalette['surface-container-lowest'], ...SHADOW_CARD } as const;

/** Styles that HRM screens share. A screen adds its own only for what is special to it. */
export const hrmLayout = {
  /** A whole screen, under `Page` or as its style. */
  screen: { flex: 1, backgroundColor: hrmPalette.surface },
  fill: { flex: 1 },
  shrink: { flexShrink: 1 },
  /** The content of a scroll area that holds cards. */
  content: { paddingTop: 12, paddingBottom: 24 },
  /** The same for a form or a record's details, which are centred on a tablet, above their action bar. */
  form: { width: '100%', maxWidth: 640, alignSelf: 'center', paddingTop: 12, paddingBottom: 24 },
  /** The same side margins as the cards. */
  inset: { marginHorizontal: 16 },
  /** The space around a form field. */
  field: { paddingHorizontal: 16, paddingVertical: 10 },
  /** Around two fields side by side; each takes `fill` as its style. */
  fieldPair: { flexDirection: 'row', gap: 12, paddingHorizontal: 16, paddingVertical: 10 },
  /** The look of a card, for cards that set their own spacing. */
  cardFace,
  /** A card with padding. For one with a heading and rows use `HrmSectionCard`. */
  card: { ...cardFace, marginHorizontal: 16, marginBottom: 12, padding: 16 },
  /** A small card with a border, for lists of many. */
  outlinedCard: {
    marginHorizontal: 16,
    marginBottom: 8,
    padding: 12,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: hrmPalette['surface-variant'],
    backgroundColor: hrmPalette['surface-container-lowest'],
  },
  /** A list row that is a card: an icon or a portrait, and texts beside it. */
  rowCard: {
    flexDirection: 'row',
    gap: 12,
    marginHorizontal: 16,
    marginBottom: 8,
    padding: 12,
    borderRadius: 12,
    backgroundColor: hrmPalette['surface-container-lowest'],
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  /** The first and the last item at the ends of the row. */
  spread: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  /** Tiles, pills or chips that wrap to the next line. */
  wrap: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  /** As wide as its column, with an icon beside its text. */
  button: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderRadius: 12,
  },
  stack: { gap: 12 },
  center: { alignItems: 'center', justifyContent: 'center' },
  /** The lines of text beside an icon or a portrait. */
  texts: { flex: 1, gap: 2 },
  textCenter: { textAlign: 'center' },
  /** A small round mark whose colour shows a state. */
  dot: { width: 8, height: 8, borderRadius: 4 },
  /** While pressed: a link or tile fades, a card fades less, a row gets darker. */
  pressed: { opacity: 0.7 },
  pressedLight: { opacity: 0.8 },
  pressedRow: { backgroundColor: hrmPalette['surface-container-low'] },
  /** Figures of another month, shown until those of the chosen one have loaded. */
  outdated: { opacity: 0.4 },
  /** A row with a line under it. */
  divided: { borderBottomWidth: 1, borderBottomColor: hrmPalette['surface-variant'] },
  /** A line of its own. */
  divider: { height: 1, backgroundColor: hrmPalette['surface-variant'] },
} as const satisfies Record<string, TextStyle>;
