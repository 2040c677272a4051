import { StyleSheet } from 'react-native';
import { CIcon } from '@/components/CIcon';
import { CText, type TextSize } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { R } from '@/theme/R';

const { colors, images, values } = R;

type Extra = { id?: number | string; name?: string };

type Props<T extends Extra> = {
  data: T;
  selected?: boolean;
  /** For a dish in an odd row, whose extras are tinted. */
  odd?: boolean;
  /** In the list of all extras of a dish. Only there can an extra be tapped. */
  isInList?: boolean;
  onPress?: (choice: { item: T; selected: boolean }) => void;
  disabled?: boolean;
  textSize?: TextSize;
};

/** One extra of a dish. It keeps no state: the caller decides what a tap changes. */
export function ProductExtra<T extends Extra>({
  data,
  selected = false,
  odd = false,
  isInList = false,
  onPress,
  disabled = false,
  textSize = isInList ? 'medium' : 'small',
}: Props<T>) {
  const isChoice = isInList && !!onPress;
  return (
    <CTouchable
      accessibilityRole={isChoice ? 'radio' : 'text'}
      aria-checked={isChoice ? selected : undefined}
      aria-disabled={isChoice ? disabled : undefined}
      accessibilityLabel={data.name}
      disabled={disabled || !isChoice}
      onPress={() => onPress?.({ item: data, selected: !selected })}
      style={[styles.chip, isInList && styles.choice, odd && !isInList && styles.odd, disabled && styles.disabled]}
    >
      <CIcon source={selected ? images.icRadioTicked : images.icRadioUnticked} size={isInList ? 20 : 16} />
      <CText size={textSize} lineHeight="medium" style={styles.name}>
        {data.name}
      </CText>
    </CTouchable>
  );
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    maxWidth: '100%',
    gap: 6,
    paddingVertical: 3,
    paddingHorizontal: values.paddingSmall,
    borderRadius: 24,
    backgroundColor: colors.white(),
  },
  choice: { minHeight: 48, paddingHorizontal: values.padding },
  odd: { backgroundColor: colors.darkBlue04 },
  disabled: { opacity: 0.4 },
  name: { flexShrink: 1 },
});
