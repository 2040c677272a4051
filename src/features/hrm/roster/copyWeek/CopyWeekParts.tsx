/*
 * Draws the small presentational pieces of the three-step week copy: progress dots, selectable
 * cards and a line of figures. Nothing here keeps state, so what is selected comes in through
 * props and a tap goes out through a callback. The week and strategy cards both build on the same
 * pressable card and add their own radio role, checked state and highlight. The shared base style
 * is laid down first and the highlight on top of it.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { HrmIcon, HrmIconChip, HrmStatusPill, PressableView, Text, TitleAndNote } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { type HrmColorRole, hrmPalette } from '@/theme/hrmPalette';

/**
 * Expects `current` from 1 to 3. With 2, dots 1 and 2 get the primary colour, dot 2 is also
 * stretched to 24, and dot 3 stays grey. The row is hidden from screen readers; the screen's
 * header gives the same progress in words.
 */
export const ProgressDots = ({ current }: { current: number }) => (
  <View aria-hidden style={styles.dots}>
    {[1, 2, 3].map((step) => (
      <View key={step} style={[styles.dot, step === current && styles.long, step <= current && styles.reached]} />
    ))}
  </View>
);

/** A card that chooses an option, or opens a list of options. */
export const ChoiceCard = ({ style, ...props }: ComponentProps<typeof PressableView>) => (
  <PressableView {...props} style={[styles.choice, style]} pressedStyle={hrmLayout.pressedLight} />
);

type WeekCardProps = {
  label: string;
  range: string;
  sub: string;
  recommended?: boolean;
  selected: boolean;
  onSelect: () => void;
  testID?: string;
};

/**
 * `recommended` only adds the pill and selects nothing: the caller decides that through
 * `selected`, which drives the border, the chip, the round mark and the checked state together.
 */
export const WeekCard = ({ label, range, sub, recommended = false, selected, onSelect, testID }: WeekCardProps) => (
  <ChoiceCard
    testID={testID}
    accessibilityRole="radio"
    aria-checked={selected}
    onPress={onSelect}
    style={selected && styles.chosenWeek}
  >
    <HrmIconChip icon="calendar-outline" tone={selected ? 'brand' : 'neutral'} />
    <View style={hrmLayout.fill}>
      <View style={styles.title}>
        <Text weight="semibold" size={14}>
          {label}
        </Text>
        {recommended && <HrmStatusPill label="Mặc định" tone="brand" />}
      </View>
      <Text weight="medium" size={13}>
        {range}
      </Text>
      <Text size={12} color="on-surface-variant">
        {sub}
      </Text>
    </View>
    <HrmIcon
      name={selected ? 'checkmark-circle' : 'ellipse-outline'}
      size={22}
      color={selected ? 'primary' : 'outline-variant'}
    />
  </ChoiceCard>
);

type StrategyCardProps = { label: string; detail: string; selected: boolean; onSelect: () => void; testID?: string };

/**
 * Works like a week card but highlights in the info colours, so its chosen state looks different
 * from that of a chosen week.
 */
export const StrategyCard = ({ label, detail, selected, onSelect, testID }: StrategyCardProps) => (
  <ChoiceCard
    testID={testID}
    accessibilityRole="radio"
    aria-checked={selected}
    onPress={onSelect}
    style={selected && styles.chosenStrategy}
  >
    <HrmIcon name={selected ? 'radio-button-on' : 'radio-button-off'} size={20} color={selected ? 'info' : 'outline'} />
    <TitleAndNote size={14} weight="bold" note={detail}>
      {label}
    </TitleAndNote>
  </ChoiceCard>
);

type ResultRowProps = { label: string; value: string; valueColor: HrmColorRole; last?: boolean };

/**
 * Takes the value as finished text, so a caller has to turn a missing number into something
 * readable first. Set `last` on the final row to leave out the divided style.
 */
export const ResultRow = ({ label, value, valueColor, last = false }: ResultRowProps) => (
  <View style={[styles.result, !last && hrmLayout.divided]}>
    <Text size={13} style={hrmLayout.fill}>
      {label}
    </Text>
    <Text weight="bold" size={15} color={valueColor}>
      {value}
    </Text>
  </View>
);

/**
 * The chosen styles override only the border and background of `choice`, which is why they must
 * come after it in a style array. The radius of 4 is half of a dot's 8, giving a circle; `long`
 * changes the width alone and makes a pill of it.
 */
const styles = StyleSheet.create({
  dots: { flexDirection: 'row', justifyContent: 'center', gap: 6, paddingVertical: 10 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: hrmPalette['outline-variant'] },
  long: { width: 24 },
  reached: { backgroundColor: hrmPalette.primary },
  choice: {
    ...hrmLayout.rowCard,
    alignItems: 'center',
    borderWidth: 1,
    borderColor: hrmPalette['outline-variant'],
  },
  chosenWeek: { borderColor: hrmPalette.primary, backgroundColor: hrmPalette['primary-container'] },
  chosenStrategy: { borderColor: hrmPalette.info, backgroundColor: hrmPalette['info-container'] },
  title: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 },
  result: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16, paddingVertical: 12 },
});
