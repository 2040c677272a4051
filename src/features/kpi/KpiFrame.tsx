/*
 * Frames the KPI screens with a restaurant header and provides the month strip they place in their
 * content. One choice object from `useKpiChoice` feeds both: the header changes its restaurant and
 * the chips its month, and the content receives it as an argument.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { Page } from '@/components/layout/Page';
import { RestaurantHeader } from '@/components/layout/RestaurantHeader';
import { hrmPalette } from '@/theme/hrmPalette';
import { R } from '@/theme/R';
import { type KpiChoice, useKpiAccess, useKpiChoice } from './useKpiChoice';

const { colors, values } = R;

/**
 * `children` is a function, so that the content gets the current choice without calling the hook a
 * second time.
 */
type Props = { title: string; children: (choice: KpiChoice) => ReactNode };

/** Shows its content only to people who may see KPIs, and holds the choice of restaurant and month. */
export const KpiFrame = (props: Props) => useKpiAccess() && <ChosenKpi {...props} />;

/**
 * A component of its own, because hooks can't be called conditionally: this way `useKpiChoice`
 * runs only once access is given.
 */
function ChosenKpi({ title, children }: Props) {
  const choice = useKpiChoice();
  return (
    <Page>
      <RestaurantHeader
        title={title}
        restaurants={choice.restaurants ?? []}
        restaurant={choice.restaurant}
        onSelect={choice.chooseRestaurant}
      />
      {children(choice)}
    </Page>
  );
}

export const MonthChips = ({ months, month: chosen, chooseMonth }: KpiChoice) => (
  <ScrollView
    horizontal
    showsHorizontalScrollIndicator={false}
    style={styles.strip}
    contentContainerStyle={styles.chips}
  >
    {months.map((option) => {
      // Compared by identity, so the chosen month must be an object out of `months`; an equal copy
      // would leave no chip selected.
      const selected = option === chosen;
      return (
        <CTouchable
          key={option.label}
          accessibilityRole="button"
          accessibilityState={{ selected }}
          hitSlop={4}
          style={[styles.chip, selected && styles.selected]}
          onPress={() => chooseMonth(option)}
        >
          <CText type={selected ? 'medium' : 'regular'} color={selected ? hrmPalette.primary : colors.slate600}>
            {option.label}
          </CText>
        </CTouchable>
      );
    })}
  </ScrollView>
);

/**
 * `flexGrow: 0` keeps the horizontal strip from taking up free height. The chip's 40 points and a
 * `hitSlop` of 4 on either side make a touch height of 48.
 */
const styles = StyleSheet.create({
  strip: { flexGrow: 0 },
  chips: { gap: 8, paddingHorizontal: values.padding, paddingVertical: 8 },
  chip: {
    height: 40,
    justifyContent: 'center',
    paddingHorizontal: 14,
    borderRadius: 20,
    borderWidth: 1,
    borderColor: colors.slate300,
  },
  selected: { borderColor: colors.primary },
});
