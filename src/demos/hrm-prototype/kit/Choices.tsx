import { Pressable, StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { PT } from '@/theme/PT';
import { layout } from './layout';

type Choice<Key extends string> = {
  key: Key;
  label: string;
  /** Colours of this choice only, in place of the common ones. */
  color?: string;
  tint?: string;
  border?: string;
};

type Props<Key extends string> = {
  choices: readonly Choice<Key>[];
  /** One key, or several. */
  chosen: Key | readonly Key[];
  onChoose: (key: Key) => void;
  color?: string;
  /** Background of a chosen one, whose text and border then have the `color`. Without it, `color` is the background. */
  tint?: string;
  /** Each as wide as its label, on several lines if necessary. By default all are equally wide. */
  wrap?: boolean;
};

/** A few choices side by side. */
export const Choices = <Key extends string>({
  choices,
  chosen,
  onChoose,
  color: common = PT.color.primary.main,
  tint: commonTint,
  wrap,
}: Props<Key>) => (
  <View style={[styles.choices, wrap && styles.wrap]}>
    {choices.map(({ key, label, color = common, tint = commonTint, border = color }) => {
      const isChosen = [chosen].flat().includes(key);
      return (
        <Pressable
          key={key}
          accessibilityRole="button"
          aria-selected={isChosen}
          onPress={() => onChoose(key)}
          style={[
            styles.choice,
            wrap ? styles.chip : styles.equal,
            isChosen && { borderColor: border, backgroundColor: tint ?? color },
          ]}
        >
          <Text
            size={13}
            weight="semibold"
            color={!isChosen ? PT.color.grey.g600 : tint ? color : '#FFFFFF'}
            style={layout.textCenter}
          >
            {label}
          </Text>
        </Pressable>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  choices: { flexDirection: 'row', gap: 8 },
  wrap: { flexWrap: 'wrap' },
  choice: { ...layout.center, borderWidth: 1.5, borderColor: PT.color.grey.g200, backgroundColor: PT.color.grey.g200 },
  equal: { flex: 1, minHeight: 48, paddingVertical: 8, paddingHorizontal: 2, borderRadius: 12 },
  chip: { minHeight: 40, paddingHorizontal: 14, borderRadius: 999 },
});
