import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { R } from '@/theme/R';
import { ButtonChange } from './ButtonChange';
import { InfoItemTitle } from './InfoItemTitle';

const { colors, values } = R;

type Props = {
  title: string;
  /** Puts the change button at the right of the value. */
  onChange?: (() => void) | false;
  /** Other controls at the right of the value. */
  control?: ReactNode;
  children?: ReactNode;
};

/** The frame of every information row. */
export const InfoRow = ({ title, onChange, control, children }: Props) => (
  <View style={styles.row}>
    <InfoItemTitle title={title} />
    <View style={styles.line}>
      <View style={styles.value}>{children}</View>
      {onChange && <ButtonChange accessibilityLabel={`Thay đổi ${title.toLowerCase()}`} onPress={onChange} />}
      {control}
    </View>
  </View>
);

/** In place of a value that nobody has chosen yet. */
export const EmptyInfoRow = ({ title, ...button }: { title: string; disabled?: boolean; onPress: () => void }) => (
  <InfoRow title={title}>
    <ButtonChange {...button} title={`Chọn ${title.toLowerCase()}`} />
  </InfoRow>
);

export const InfoText = ({ children, numberOfLines }: { children: ReactNode; numberOfLines?: number }) => (
  <CText lineHeight="medium" numberOfLines={numberOfLines}>
    {children}
  </CText>
);

const styles = StyleSheet.create({
  row: {
    minHeight: 64,
    justifyContent: 'center',
    paddingVertical: values.paddingSmall,
    paddingHorizontal: values.padding,
    backgroundColor: colors.white(),
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: values.padding },
  value: { flex: 1, alignItems: 'flex-start', gap: values.paddingMicro },
});
