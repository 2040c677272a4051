import { isValidElement, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { hrmLayout } from '@/theme/hrmLayout';
import { HRM_NEUTRAL_ICON, type HrmTone } from '@/theme/hrmTones';
import { HrmIcon, HrmIconChip, type HrmIconName } from './HrmIcon';
import { HrmStatusPill } from './HrmStatusPill';
import { PressableView } from './PressableView';
import { RowNotes } from './RowNotes';
import { Text } from './Text';
import { useNarrow } from './useNarrow';

type Props = {
  /** Usually an `HrmAvatarInitials`; wins over `leadingIcon`. */
  leading?: ReactNode;
  leadingIcon?: HrmIconName;
  leadingTone?: HrmTone;
  title: string;
  titleSize?: 'md' | 'sm';
  /** Just after the title, usually a status pill. */
  titleRight?: ReactNode;
  subtitle?: string | null;
  subtitleLines?: number;
  meta?: string | null;
  /** At the right end. In a narrow window, a status pill moves beside the title. */
  trailing?: ReactNode;
  chevron?: boolean;
  onPress?: () => void;
  /** True: a card of its own; false: a plain row for a section card. */
  card?: boolean;
  /** Under plain rows only. */
  divider?: boolean;
  testID?: string;
};

export function HrmListRow({
  leading,
  leadingIcon,
  leadingTone = 'brand',
  title,
  titleSize = 'md',
  titleRight,
  subtitle,
  subtitleLines = 1,
  meta,
  trailing,
  chevron = false,
  onPress,
  card = true,
  divider = false,
  testID,
}: Props) {
  const titleSizes = titleSize === 'md' ? { size: 15, narrowSize: 14 } : { size: 13.5, narrowSize: 13 };
  const narrow = useNarrow();
  const pill = narrow && isValidElement(trailing) && trailing.type === HrmStatusPill && trailing;
  return (
    <PressableView
      testID={testID}
      onPress={onPress}
      style={[styles.row, card ? styles.card : styles.plain, !card && divider && hrmLayout.divided]}
      pressedStyle={card ? styles.pressedCard : hrmLayout.pressedRow}
    >
      {leading ?? (leadingIcon && <HrmIconChip round icon={leadingIcon} tone={leadingTone} size={40} iconSize={18} />)}
      <View style={hrmLayout.texts}>
        <View style={styles.titleRow}>
          <Text weight="medium" {...titleSizes} numberOfLines={2} style={hrmLayout.shrink}>
            {title}
          </Text>
          {titleRight}
          {pill}
        </View>
        <RowNotes subtitle={subtitle} subtitleLines={subtitleLines} meta={meta} />
      </View>
      {!!trailing && !pill && <View style={styles.trailing}>{trailing}</View>}
      {chevron && (
        <View style={styles.chevron}>
          <HrmIcon name="chevron-forward" size={18} color={HRM_NEUTRAL_ICON} />
        </View>
      )}
    </PressableView>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  card: hrmLayout.outlinedCard,
  plain: { paddingHorizontal: 16, paddingVertical: 12 },
  pressedCard: { opacity: 0.9 },
  // Pills move below a long name instead of cutting it off.
  titleRow: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8, rowGap: 4 },
  // Closer to the texts than the row's gap.
  trailing: { maxWidth: '34%', alignItems: 'flex-end', marginLeft: -4 },
  chevron: { marginLeft: -8 },
});
