/*
 * Draws a card with its title in small capitals above whatever children it gets; the label can
 * also be used alone. The capitals come from the style, so callers pass ordinary text.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PShadow } from '@/components/design';
import { Text } from '@/components/hrm';
import { RC } from './recruitLook';

type LabelProps = { children: string; /** Letters closer together. */ tight?: boolean };

export const RecruitCapsLabel = ({ children, tight = false }: LabelProps) => (
  <Text weight="bold" size={11} color={RC.grey.g600} style={[styles.caps, { letterSpacing: tight ? 0.4 : 0.8 }]}>
    {children}
  </Text>
);

type Props = { title: string; /** A colour for its border. */ accent?: string; testID?: string; children?: ReactNode };

/**
 * Without an accent, or with an empty one, the second style is `false`, which React Native skips,
 * and the card has no border.
 */
export const RecruitSection = ({ title, accent, testID, children }: Props) => (
  <View testID={testID} style={[styles.card, !!accent && { borderWidth: 1.5, borderColor: accent }]}>
    <RecruitCapsLabel>{title}</RecruitCapsLabel>
    {children}
  </View>
);

const styles = StyleSheet.create({
  caps: { textTransform: 'uppercase' },
  card: { gap: 12, padding: 16, borderRadius: 16, backgroundColor: RC.bg.paper, ...PShadow.z1 },
});
