/*
 * Draws one figure on a card: the label and an optional icon on top, then the value with its unit,
 * then a caption. A single tone colours the icon chip, the value and the unit, so they can't drift
 * apart.
 */
import { StyleSheet, View } from 'react-native';
import { hrmLayout } from '@/theme/hrmLayout';
import { type HrmTone, TONE_TEXT } from '@/theme/hrmTones';
import { HrmIconChip, type HrmIconName } from './HrmIcon';
import { PressableView } from './PressableView';
import { Text } from './Text';

type Props = {
  label: string;
  /**
   * Stays on one line and shrinks to fit, down to half its size: 26 becomes 13 at the least. A
   * value of 0 is shown like any other.
   */
  value: string | number;
  unit?: string;
  tone?: HrmTone;
  icon?: HrmIconName;
  caption?: string;
  /**
   * Without it the tile is a plain view, with no button role and no pressed look.
   */
  onPress?: () => void;
  testID?: string;
};

/** Shares its row equally with its neighbours. */
export const HrmStatTile = ({ label, value, unit, tone = 'neutral', icon, caption, onPress, testID }: Props) => (
  <PressableView testID={testID} style={styles.tile} pressedStyle={styles.pressed} onPress={onPress}>
    <View style={styles.head}>
      <Text size={12} color="on-surface-variant" style={styles.fill}>
        {label}
      </Text>
      {icon && <HrmIconChip round icon={icon} tone={tone} size={28} iconSize={15} />}
    </View>
    <View style={styles.figure}>
      <Text
        weight="bold"
        size={26}
        narrowSize={22}
        color={TONE_TEXT[tone]}
        numberOfLines={1}
        adjustsFontSizeToFit
        minimumFontScale={0.5}
        style={styles.value}
      >
        {value}
      </Text>
      {!!unit && (
        <Text weight="medium" size={13} narrowSize={12} color={TONE_TEXT[tone]}>
          {unit}
        </Text>
      )}
    </View>
    {!!caption && (
      <Text size={11} color="on-surface-variant" style={styles.caption}>
        {caption}
      </Text>
    )}
  </PressableView>
);

/**
 * The paddings come after the spread cardFace, so they win over any it has. The figure may wrap,
 * which puts a unit that doesn't fit beside the value below it.
 */
const styles = StyleSheet.create({
  tile: { ...hrmLayout.cardFace, flex: 1, paddingHorizontal: 10, paddingVertical: 16 },
  pressed: { opacity: 0.9 },
  // Room for two lines, so that the figures of a row stand level.
  head: { minHeight: 34, flexDirection: 'row', alignItems: 'flex-start', gap: 4 },
  fill: { flex: 1 },
  figure: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 4, marginTop: 8 },
  value: { maxWidth: '100%' },
  caption: { marginTop: 2 },
});
