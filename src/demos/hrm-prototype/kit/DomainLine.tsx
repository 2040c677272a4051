/*
 * Shows a request's domain as a small icon and a label in that domain's colour, then a dot and the
 * detail text.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { PT } from '@/theme/PT';
import { type Domain, DOMAINS } from '../protoDomains';
import { SignTile } from './Sign';

/** The kind of a request, and what it asks for. */
export function DomainLine({ domain, detail }: { domain: Domain; detail: string }) {
  // Icon, colours and label come from one entry, so callers pass only the domain's key.
  const { icon, hex, bg, label } = DOMAINS[domain];
  return (
    <View style={styles.line}>
      <SignTile icon={icon} color={hex} bg={bg} tile={20} size={12} />
      <Text size={12} weight="bold" color={hex}>
        {label}
      </Text>
      <View style={styles.dot} />
      <Text size={12} color={PT.color.grey.g600} numberOfLines={1} style={styles.detail}>
        {detail}
      </Text>
    </View>
  );
}

/**
 * The detail takes the width that is left and is cut off after one line.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  dot: { width: 3, height: 3, borderRadius: 2, backgroundColor: PT.color.grey.g400 },
  detail: { flex: 1 },
});
