/*
 * Shows how many people have checked in today, on time or late, and how many haven't. The chosen
 * restaurant and the day feed one statistics query, whose counts fill the first card. That card
 * opens the attendance history, and a second one opens the schedule.
 */
import { router } from 'expo-router';
import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { CIcon } from '@/components/CIcon';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { Page } from '@/components/layout/Page';
import { RestaurantHeader } from '@/components/layout/RestaurantHeader';
import { useAuthStore } from '@/stores/useAuthStore';
import { TONE_TEXT } from '@/theme/hrmTones';
import { R } from '@/theme/R';
import { phoneDayOf } from '@/utils/calendarDays';
import { PATH } from '@/utils/routePaths';
import { CheckedInItem } from './CheckedInItem';
import { ShiftData } from './ShiftData';
import { useStaffShiftStatisticsQuery } from './useStaffShiftQueries';

const { colors, images, values } = R;

/** Today's attendance of a restaurant, with links to its history and schedule. @public */
export function StaffsScreen() {
  // The fallback stands outside the selector, so the selector itself returns the stored list and
  // not a new array.
  const restaurants = useAuthStore((state) => state.restaurantList) ?? [];
  // Keeps the id rather than the restaurant, so the name and other data come from the current
  // list.
  const [chosenId, chooseId] = useState<number>();
  // Before a choice, or when the chosen id is no longer in the list, the first restaurant counts.
  // With an empty list this is undefined, and the query below gets no parameters.
  const restaurant = restaurants.find(({ id }) => id === chosenId) ?? restaurants[0];
  // The function runs on the first render only, so the query keeps the same date while the screen
  // stays mounted.
  const [date] = useState(() => phoneDayOf(Date.now()));
  const query = useStaffShiftStatisticsQuery(restaurant && { date, restaurant_id: restaurant.id });
  // Undefined until there is an answer, which hides the attendance card. Counts of 0 still show
  // it, since the test is on the object.
  const counts = query.data;
  // The schedule card stands outside `ShiftData`, so it can still be opened when the statistics
  // couldn't be fetched.
  return (
    <Page>
      <RestaurantHeader
        title="Quản lý nhân sự"
        canGoBack={false}
        restaurants={restaurants}
        restaurant={restaurant}
        onSelect={({ id }) => chooseId(id)}
      />
      <ScrollView contentContainerStyle={styles.content}>
        <ShiftData query={query} failure="Chưa tải được chấm công hôm nay">
          {counts && (
            <LinkCard title="Chấm công hôm nay" onPress={() => router.push(PATH.SHIFT_HISTORY.SCREEN)}>
              <View style={styles.boxes}>
                <View style={[styles.box, styles.wide]}>
                  <CText size="small">Đã vào ca</CText>
                  <View style={styles.counts}>
                    <CheckedInItem isOnTime numb={counts.totalCheckIn} />
                    <View style={styles.line} />
                    <CheckedInItem isOnTime={false} numb={counts.totalLateCheckIn} />
                  </View>
                </View>
                <View style={styles.box}>
                  <CText size="small">Chưa vào ca</CText>
                  <CText size="xx-large" color={TONE_TEXT.danger}>
                    {counts.totalUnCheckIn}
                  </CText>
                </View>
              </View>
            </LinkCard>
          )}
        </ShiftData>
        <LinkCard title="Lịch làm việc" onPress={() => router.push(PATH.SHIFT_SCHEDULE.SCREEN)} />
      </ScrollView>
    </Page>
  );
}

/**
 * The whole card is one button, including its `children`; without them it is just the title and
 * the arrow. It may be declared below the screen because it is first read at render, after the
 * module has run.
 */
const LinkCard = ({ title, onPress, children }: { title: string; onPress: () => void; children?: ReactNode }) => (
  <CTouchable accessibilityRole="button" style={styles.card} onPress={onPress}>
    <View style={styles.head}>
      <CText type="medium" style={styles.title}>
        {title}
      </CText>
      <CIcon source={images.icNextSolid} size={20} />
    </View>
    {children}
  </CTouchable>
);

/**
 * `wide` comes after `box` in the style array, so its `flex: 2` wins: the checked-in box gets
 * about two thirds of the row, the other one third. `title` fills its row, which moves the arrow
 * to the right edge.
 */
const styles = StyleSheet.create({
  content: { gap: 12, padding: values.padding },
  card: {
    gap: 12,
    padding: values.padding,
    borderRadius: values.borderRadiusLarge,
    borderWidth: 1,
    borderColor: colors.slate200,
  },
  head: { minHeight: 24, flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1 },
  boxes: { flexDirection: 'row', gap: 8 },
  box: { flex: 1, gap: 8, padding: 8, borderRadius: values.borderRadius, backgroundColor: colors.slate100 },
  wide: { flex: 2 },
  counts: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 },
  line: { width: 1, height: 24, backgroundColor: colors.slate300 },
});
