import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PShadow } from '@/components/design';
import { RC } from './recruitLook';

type Props = { /** A colour for its border. */ accent?: string; testID?: string; children?: ReactNode };

/** The frame around each part of a recruitment form. */
export const RecruitCard = ({ accent, testID, children }: Props) => (
  <View testID={testID} style={[styles.card, !!accent && { borderWidth: 1.5, borderColor: accent }]}>
    {children}
  </View>
);

const styles = StyleSheet.create({
  card: { gap: 12, padding: 16, borderRadius: 16, backgroundColor: RC.bg.paper, ...PShadow.z1 },
});
