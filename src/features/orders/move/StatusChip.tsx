import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { R } from '@/theme/R';

const { colors } = R;

type Look = { label: string; background: string; text: string };

/** By kitchen status, in the words that waiters use. */
const looks: Readonly<Record<number, Look>> = {
  1: { label: 'Món mới', background: colors.slate100, text: colors.slate600 },
  2: { label: 'Chờ chế biến', background: colors.primary50, text: colors.primaryStrong },
  3: { label: 'Đang chế biến', background: colors.primary100, text: colors.primaryStrong },
  4: { label: 'Chờ lên món', background: colors.slate100, text: colors.blue },
  5: { label: 'Đã lên món', background: colors.slate100, text: colors.green },
  7: { label: 'Đã Ting', background: colors.primary50, text: colors.secondary },
};

export function StatusChip({ status }: { status: number }) {
  const look = looks[status];
  if (!look) return null;
  return (
    <View style={[styles.chip, { backgroundColor: look.background }]}>
      <CText type="medium" size={11} color={look.text}>
        {look.label}
      </CText>
    </View>
  );
}

const styles = StyleSheet.create({
  chip: { alignSelf: 'flex-start', paddingHorizontal: 8, paddingVertical: 3, borderRadius: 999 },
});
