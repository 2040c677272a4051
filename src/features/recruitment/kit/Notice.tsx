/*
 * A centred card with a title, an explanation and one button, whose wording and action come from
 * the caller. The same card serves for an empty period and for a search that matches nothing; only
 * the icon and the texts differ.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { PShadow } from '@/components/design';
import { HrmIcon, Text } from '@/components/hrm';
import { RC } from './recruitLook';

type Props = {
  title: string;
  sub: string;
  actionLabel: string;
  /**
   * Required, since the button is drawn in every case.
   */
  onAction: () => void;
  /** Shows a magnifying glass, for a search or filter without matches. */
  icon?: boolean;
};

/** Shown when a calendar has no interviews to show, with a button that leads to some. */
export const Notice = ({ title, sub, actionLabel, onAction, icon = false }: Props) => (
  <View style={styles.card}>
    {icon && <HrmIcon name="search-outline" size={32} color={RC.grey.g400} />}
    <Text weight="bold" size={15} narrowSize={14} color={RC.text.primary} style={styles.text}>
      {title}
    </Text>
    <Text size={13} narrowSize={12} color={RC.grey.g600} style={styles.text}>
      {sub}
    </Text>
    <Pressable accessibilityRole="button" hitSlop={6} onPress={onAction} style={styles.action}>
      <Text weight="bold" size={13} color={RC.primary.dark}>
        {actionLabel}
      </Text>
    </Pressable>
  </View>
);

/**
 * `alignItems` centres the boxes, but a text that wraps fills the width, so `text` must centre its
 * lines too. The button is 38 high, and the slop of 6 on each side makes it 50 to the touch.
 */
const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 20,
    paddingVertical: 24,
    borderRadius: 16,
    backgroundColor: RC.bg.paper,
    ...PShadow.z1,
  },
  text: { textAlign: 'center' },
  action: {
    minHeight: 38,
    justifyContent: 'center',
    marginTop: 8,
    paddingHorizontal: 18,
    borderRadius: 19,
    backgroundColor: RC.primary.lighter,
  },
});
