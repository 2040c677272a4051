/*
 * Lays out an icon badge, up to two lines each of title and subtitle, and a trailing arrow. It
 * handles no presses; the surrounding frame does.
 */
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/design';
import { NC, Text } from '@/components/vask';
import { hrmLayout } from '@/theme/hrmLayout';

type Props = {
  icon: string;
  color: string;
  bg: string;
  title: string;
  /**
   * Undefined and an empty string both leave the line out. The double negation matters for the
   * latter, since React Native doesn't accept a bare string outside a `Text`.
   */
  subtitle?: string;
};

/** The content of a `VaskCardFrame` that leads to a screen or dialog. */
export const LinkBody = ({ icon, color, bg, title, subtitle }: Props) => (
  <View style={styles.row}>
    <View style={[styles.badge, { backgroundColor: bg }]}>
      <Icon name={icon} size={20} color={color} />
    </View>
    <View style={hrmLayout.fill}>
      <Text weight="bold" size={14} narrowSize={13} color={NC.text.primary} numberOfLines={2}>
        {title}
      </Text>
      {!!subtitle && (
        <Text size={12} color={NC.grey.g500} numberOfLines={2}>
          {subtitle}
        </Text>
      )}
    </View>
    <Icon name="solar:alt-arrow-right-bold-duotone" size={18} color={NC.grey.g500} />
  </View>
);

/**
 * The badge's radius is half of its 40-point side, which makes it a circle.
 */
const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12 },
  badge: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center', borderRadius: 20 },
});
