import { hrmLayout } from '@/theme/hrmLayout';
import { PT } from '@/theme/PT';

/** The layout styles of the HRM screens, and some that only the mock-ups need. */
export const layout = {
  ...hrmLayout,
  /** A strip across the screen, such as a header. */
  band: { borderBottomWidth: 1, borderBottomColor: PT.color.divider, backgroundColor: PT.color.bg.paper },
  /** Buttons, tiles or texts side by side, all as high as the highest. */
  columns: { flexDirection: 'row', gap: 10 },
  /** The part of a card below a dividing line. */
  ruled: { paddingTop: 10, borderTopWidth: 1, borderTopColor: PT.color.divider },
  /** A box within a card or a sheet. */
  box: { gap: 6, padding: 12, borderRadius: 12, backgroundColor: PT.color.grey.g200 },
} as const;
