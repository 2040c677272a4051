/*
 * Fills the place of missing content with a centred column: an icon in a grey circle, a title, a
 * description and a button. Everything but the title is left out if its prop is missing.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from './Button';
import { Icon } from './Icon';
import { PT } from '@/theme/PT';
import { Text } from './Text';

type Props = {
  title: string;
  description?: string;
  /**
   * An empty string counts as no icon, and likewise as no description. The !! turns it into false,
   * so that no bare string ends up inside a View.
   */
  iconName?: string;
  /**
   * Label and handler come as a pair, so there can't be a button without a handler.
   */
  action?: { label: string; onPress: () => void };
};

export const EmptyState = ({ title, description, iconName, action }: Props) => (
  <View style={styles.column}>
    {!!iconName && (
      <View style={styles.circle}>
        <Icon name={iconName} size={34} color={PT.color.grey.g400} />
      </View>
    )}
    <Text style={styles.title}>{title}</Text>
    {!!description && <Text style={styles.description}>{description}</Text>}
    {action && (
      <View style={styles.action}>
        <Button onPress={action.onPress}>{action.label}</Button>
      </View>
    )}
  </View>
);

const styles = StyleSheet.create({
  column: { alignItems: 'center', justifyContent: 'center', gap: 8, padding: 32 },
  circle: {
    width: 72,
    height: 72,
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: 8,
    borderRadius: 36,
    backgroundColor: PT.color.grey.g200,
  },
  title: { fontSize: 16, fontWeight: '700', textAlign: 'center', color: PT.color.text.primary },
  description: { fontSize: 13, textAlign: 'center', color: PT.color.text.secondary },
  action: { marginTop: 8 },
});
