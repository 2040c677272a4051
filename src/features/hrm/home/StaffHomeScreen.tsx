/*
 * Composes the staff home from the day's shift, the store tasks and the shortcuts, in one scroll
 * view under a fixed header. `MyDay` reads the shifts once and hands the same shift to the
 * attendance card and the shift card, so the two can't disagree. The shortcuts read their own
 * query and don't wait for the shifts.
 */
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { HrmInlineListSkeleton, HrmQuickActionTile, HrmScreenState } from '@/components/hrm';
import { Page } from '@/components/layout';
import { goHrm } from '@/components/layout/navigation';
import { useTabBarAutoHide, useTabBarSpace } from '@/components/layout/tabBarMotion';
import { useRecruitmentAccessQuery } from '@/features/recruitment/useRecruitmentAccessQuery';
import { hrmLayout } from '@/theme/hrmLayout';
import { HRM_PERMISSIONS } from '@/utils/permissions';
import { PATH } from '@/utils/routePaths';
import { ictDayOf } from '@/utils/vietnamTime';
import { AttendanceHero, AttendanceHeroSkeleton } from './AttendanceHero';
import { exceptionPath } from './heroView';
import { MyHomeHeader } from './HomeHeader';
import { INTERVIEW_QUICK_ACTION, STAFF_QUICK_ACTIONS } from './homeTiles';
import { OldShiftNotice } from './OldShiftNotice';
import { SectionHeader } from './SectionHeader';
import { NoShiftHint, TodayShiftCard } from './TodayShiftCard';
import { useHomeShifts } from './useHomeShifts';
import { VaskHomeSection } from './VaskHomeSection';

/**
 * Defined outside the components, so that the cards get the same function on each render.
 */
const openCheckin = () => goHrm(PATH.HRM.CHECKIN);
const openShifts = () => goHrm(PATH.HRM.SHIFTS);

export function StaffHomeScreen() {
  const onScroll = useTabBarAutoHide();
  const paddingBottom = useTabBarSpace() + 24;
  return (
    <Page edges={[]} style={hrmLayout.screen}>
      <MyHomeHeader />
      <Animated.ScrollView
        showsVerticalScrollIndicator={false}
        onScroll={onScroll}
        scrollEventThrottle={16}
        contentContainerStyle={[styles.content, { paddingBottom }]}
      >
        <MyDay />
        <VaskHomeSection />
        <SectionHeader title="Thao tác nhanh" />
        <QuickActions />
      </Animated.ScrollView>
    </Page>
  );
}

function MyDay() {
  const day = useHomeShifts(ictDayOf);
  const { shift, isKnown, isLoading, isError, error, onRetry } = day;
  // The full error state is only for a failure with no shift to show. If there is a shift, the
  // cards stay, because the user may still have to check out; `OldShiftNotice` offers the retry
  // when the day is marked old.
  if (!shift && isError) return <HrmScreenState isError error={error} errorText={NO_SHIFTS} onRetry={onRetry} />;
  // Without a shift there are two cases below: `isKnown` allows the statement that there is none
  // today, and anything else gets a skeleton, since the answer isn't there yet.
  return (
    <View>
      {shift ? (
        <AttendanceHero
          shift={shift}
          hasShiftToday
          onCheckIn={openCheckin}
          onOffsite={() => goHrm(exceptionPath(shift))}
        />
      ) : (
        isLoading && <AttendanceHeroSkeleton />
      )}
      <OldShiftNotice day={day} />
      <SectionHeader title="Ca hôm nay" actionLabel="Xem lịch tuần" onPressAction={openShifts} />
      {shift ? (
        <TodayShiftCard shift={shift} onPress={openShifts} />
      ) : isKnown ? (
        <NoShiftHint />
      ) : (
        <View style={hrmLayout.inset}>
          <HrmInlineListSkeleton rows={1} />
        </View>
      )}
    </View>
  );
}

const NO_SHIFTS = 'Chưa tải được ca làm việc của bạn. Kiểm tra kết nối mạng rồi thử lại.';

/**
 * The access query is read here and not in the screen, so its answer redraws the tiles without
 * redrawing the cards above.
 */
export function QuickActions() {
  const codes = useRecruitmentAccessQuery().data?.codes;
  const holdsInterviews = codes?.includes(HRM_PERMISSIONS.RECRUITMENT_INTERVIEW);
  // The extra tile goes last, so the others keep their places when the answer arrives.
  const actions = holdsInterviews ? [...STAFF_QUICK_ACTIONS, INTERVIEW_QUICK_ACTION] : STAFF_QUICK_ACTIONS;
  return (
    <View style={[hrmLayout.wrap, hrmLayout.inset]}>
      {actions.map(({ route, ...tile }) => (
        <HrmQuickActionTile
          key={tile.title}
          {...tile}
          testID={`HrmQuickAction#${route}`}
          onPress={() => goHrm(route)}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ content: { paddingTop: 12 } });
