import type { ComponentProps, ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/design';
import { Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { OC, OPS_TEXT } from './opsLooks';

type Props = {
  /** The name of an icon of the design kit, or an element such as an `HrmIcon`. */
  icon?: ReactNode;
  color?: string;
  weight?: ComponentProps<typeof Text>['weight'];
  /** The text. */
  children: ReactNode;
};

export const OpsIconLine = ({ icon, color = OC.grey.g600, weight, children }: Props) => (
  <View style={styles.line}>
    {icon && (
      <View style={styles.icon}>{typeof icon === 'string' ? <Icon name={icon} size={16} color={color} /> : icon}</View>
    )}
    <Text weight={weight} {...OPS_TEXT.small} color={color} style={hrmLayout.shrink}>
      {children}
    </Text>
  </View>
);

type LinkProps = Props & { onPress: () => void; testID?: string };

/** An `OpsIconLine` to press. It opens something, or changes what the line says. */
export const OpsLink = ({ onPress, testID, ...line }: LinkProps) => (
  <Pressable
    testID={testID}
    accessibilityRole="button"
    onPress={onPress}
    style={({ pressed }) => [styles.link, pressed && hrmLayout.pressed]}
  >
    <OpsIconLine weight="semibold" color={OC.info.main} {...line} />
  </Pressable>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: 6 },
  // Centres the icon on the first line of the text.
  icon: { height: 20, justifyContent: 'center' },
  link: { minHeight: 48, justifyContent: 'center' },
});
