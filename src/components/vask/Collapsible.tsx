import { type ReactNode, useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon } from '@/components/design';
import { NC } from '@/theme/NC';

type Props = {
  header: ReactNode;
  /** Whether the body is open at first. Later changes have no effect, only taps. */
  defaultOpen: boolean;
  /** Lets rows of a long list remember their state elsewhere: they lose their own when they scroll out of sight. */
  onToggle?: (isOpen: boolean) => void;
  style?: StyleProp<ViewStyle>;
  bodyStyle?: StyleProp<ViewStyle>;
  /** Of the header. */
  testID?: string;
  children?: ReactNode;
};

/** A card whose header opens and closes its body. */
export function Collapsible({ header, defaultOpen, onToggle, style, bodyStyle, testID, children }: Props) {
  const [isOpen, setIsOpen] = useState(defaultOpen);
  const toggle = () => {
    setIsOpen(!isOpen);
    onToggle?.(!isOpen);
  };
  return (
    <View style={[styles.card, style]}>
      <Pressable
        testID={testID}
        accessibilityRole="button"
        aria-expanded={isOpen}
        onPress={toggle}
        style={({ pressed }) => [styles.header, pressed && styles.pressed]}
      >
        {header}
        <Icon name={`solar:alt-arrow-${isOpen ? 'left' : 'right'}-bold-duotone`} size={16} color={NC.grey.g400} />
      </Pressable>
      {isOpen && <View style={[styles.body, bodyStyle]}>{children}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 16, marginBottom: 12, borderRadius: 12, backgroundColor: NC.bg.paper },
  header: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 8, padding: 12 },
  pressed: { opacity: 0.7 },
  body: { borderTopWidth: 1, borderTopColor: NC.divider },
});
