import Check from 'lucide-react-native/icons/check';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { PT } from '@/theme/PT';
import { ActionButton } from './ActionButton';
import { Footer } from './Footer';
import { ProtoFrame } from './ProtoFrame';
import { type SignOf, SignTile } from './Sign';

type Props = {
  icon?: SignOf;
  color?: string;
  bg?: string;
  title: string;
  /** Notes, pills and cards, one under another. */
  children?: ReactNode;
  /** The label of the button that leaves the screen. */
  button: string;
  buttonBg?: string;
  onPress: () => void;
};

/** Takes the place of a form that has been sent. */
export const SentView = ({
  icon = Check,
  color = PT.color.status.completed,
  bg = PT.color.status.completedBg,
  title,
  children,
  button,
  buttonBg,
  onPress,
}: Props) => (
  <ProtoFrame
    footer={
      <Footer>
        <ActionButton share={1} label={button} bg={buttonBg} onPress={onPress} />
      </Footer>
    }
  >
    <View style={styles.column}>
      <SignTile round icon={icon} color={color} bg={bg} tile={80} size={40} />
      <Text accessibilityRole="header" size={20} weight="bold" color={PT.color.text.primary} style={styles.centred}>
        {title}
      </Text>
      {children}
    </View>
  </ProtoFrame>
);

/** A line of text in a `SentView`. */
export const SentLine = ({ children }: { children: ReactNode }) => (
  <Text size={14} color={PT.color.grey.g600} style={styles.centred}>
    {children}
  </Text>
);

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: 12, paddingTop: 72 },
  centred: { textAlign: 'center' },
});
