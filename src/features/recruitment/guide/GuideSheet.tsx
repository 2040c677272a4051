/*
 * Provides the frame and the content of an interview guide as separate pieces, so that the frame
 * can also hold a loading sign or a message. `GuideBody` has the HTML parsed and shows it between
 * a fixed hint and a footer.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { HrmSheet, Text } from '@/components/hrm';
import { RC, SHEET_PAD } from '../kit/recruitLook';
import { GuideHtmlView } from './GuideHtmlView';
import { sanitizeGuideHtml } from './sanitizeGuideHtml';

/**
 * An empty subtitle counts as none. It is turned into false first, since React Native takes
 * strings only inside a Text.
 */
type Props = { subtitle?: string; onClose: () => void; children: ReactNode };

/** The frame of an interview guide, mounted only while it is open. */
export const GuideSheet = ({ subtitle, onClose, children }: Props) => (
  <HrmSheet title="Hướng dẫn phỏng vấn" snapPoint="85%" onClose={onClose}>
    <View style={[SHEET_PAD, styles.column]}>
      {!!subtitle && <GuideLine>{subtitle}</GuideLine>}
      {children}
    </View>
  </HrmSheet>
);

export const GuideLine = ({ children }: { children: string }) => (
  <Text size={13} narrowSize={12} color={RC.grey.g700} style={styles.line}>
    {children}
  </Text>
);

/**
 * `html` is raw text, and only the tree that `sanitizeGuideHtml` makes of it reaches the view. The
 * fragment leaves its three parts as direct children of the sheet's column, whose gap sets them
 * apart.
 */
export const GuideBody = ({ html, footer }: { html: string; footer: string }) => (
  <>
    <View style={styles.hint}>
      <GuideLine>Để tham khảo — không bắt buộc hỏi hết, không chấm điểm.</GuideLine>
    </View>
    <GuideHtmlView nodes={sanitizeGuideHtml(html).nodes} />
    <View style={styles.footer}>
      <Text size={12} color={RC.grey.g600}>
        {footer}
      </Text>
    </View>
  </>
);

const styles = StyleSheet.create({
  column: { gap: 12 },
  line: { lineHeight: 18 },
  hint: { paddingHorizontal: 12, paddingVertical: 10, borderRadius: 10, backgroundColor: RC.grey.g200 },
  footer: { paddingTop: 10, borderTopWidth: 0.5, borderTopColor: RC.divider },
});
