/*
 * Shows either a button for attaching a file or the attached file with a button to remove it,
 * depending on `evidence`. The card keeps no state: `onAdd` and `onRemove` only notify the caller,
 * and the display changes once a new `evidence` comes back. In `CorrectionForm`, for example, they
 * set the sample file and `null`.
 */
import File from 'lucide-react-native/icons/file';
import Plus from 'lucide-react-native/icons/plus';
import X from 'lucide-react-native/icons/x';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { PT } from '@/theme/PT';
import { Caption } from './Caption';
import { Panel } from './Panel';
import { Pill } from './Pill';
import { Sign } from './Sign';

const { error, grey, status } = PT.color;

/**
 * Both are shown as they are, so `size` is a finished text with its unit, not a number of bytes.
 */
export type Evidence = { name: string; size: string };

type Props = {
  caption: string;
  /**
   * Changes only the look: the pill beside the caption, and the colours of the add button. Nothing
   * here stops a form from being sent without a file, so that check belongs to the caller. The
   * pill stays after a file is attached.
   */
  required: boolean;
  /**
   * `null` means that nothing is attached. There is room for one file, and the add button is gone
   * while it is there, so it has to be removed before another can be added.
   */
  evidence: Evidence | null;
  /** The label of the button that attaches the file. It can say that a file is required. */
  addText: string;
  onAdd: () => void;
  onRemove: () => void;
  /** Between the caption and the box. */
  children?: ReactNode;
};

/** A card where one sample file can be attached to a form. */
export const EvidenceBox = ({ caption, required, evidence, addText, onAdd, onRemove, children }: Props) => (
  <Panel>
    <Caption
      color={grey.g500}
      right={
        required ? (
          <Pill text="Bắt buộc" color={error.dark} bg={error.lighter} />
        ) : (
          <Pill text="Tuỳ chọn" color={grey.g600} bg={grey.g200} />
        )
      }
    >
      {caption}
    </Caption>
    {children}
    {evidence ? (
      <View style={[styles.box, styles.file]}>
        <Sign icon={File} size={18} color={status.completed} strokeWidth={2} />
        <View style={styles.texts}>
          <Text size={13} weight="semibold" color={PT.color.text.primary} numberOfLines={1}>
            {evidence.name}
          </Text>
          <Text size={11} color={grey.g500}>
            {evidence.size}
          </Text>
        </View>
        <Pressable accessibilityRole="button" accessibilityLabel="Xoá tệp" hitSlop={14} onPress={onRemove}>
          <Sign icon={X} size={18} color={status.rejected} />
        </Pressable>
      </View>
    ) : (
      <Pressable
        accessibilityRole="button"
        onPress={onAdd}
        style={[styles.box, styles.add, required && styles.missing]}
      >
        <Sign icon={Plus} size={18} color={required ? status.rejected : grey.g500} strokeWidth={2} />
        <Text size={13} weight="semibold" color={required ? error.dark : grey.g600} style={styles.label}>
          {addText}
        </Text>
      </Pressable>
    )}
  </Panel>
);

/**
 * `missing` has to come after `add` in the style list, since it replaces the border colour and
 * background but keeps the dashed line.
 */
const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 48,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderWidth: 1,
    borderRadius: 12,
  },
  file: { borderColor: 'rgba(0,185,55,0.2)', backgroundColor: status.completedBg },
  add: {
    justifyContent: 'center',
    borderStyle: 'dashed',
    borderColor: 'rgba(30,72,143,0.15)',
    backgroundColor: grey.g200,
  },
  missing: { borderColor: 'rgba(183,29,24,0.3)', backgroundColor: error.lighter },
  texts: { flex: 1 },
  label: { flexShrink: 1 },
});
