/*
 * Shows one period's payslip under a hero card, with a second tab listing the other periods. The
 * period comes from the route or, failing that, from the first entry of the list, so the list
 * query has to answer before the payslip can be chosen when the route names none. Once a period is
 * known, the payslip query drives the loading and error states; before that the list query does.
 * The history tab reuses the same list query, so it opens with what is already loaded.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  HrmAccessDenied,
  HrmBoardSkeleton,
  HrmGradientHero,
  HrmHeader,
  HrmOutdatedRow,
  HrmScreenState,
  PressableView,
  Text,
} from '@/components/hrm';
import { Page } from '@/components/layout';
import { joinQueries } from '@/services/query/joinQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { HRM_PERMISSIONS } from '@/utils/permissions';
import { useRouteParam } from '@/hooks/useRouteParam';
import { formatVnDateTime } from '@/utils/vietnamTime';
import { useHrmPermission } from '../useHrmPermission';
import type { Payslip } from './payApi';
import { RENEWING } from './payLabels';
import { PayslipHistory, PeriodStatusPill } from './PayslipHistory';
import { PayslipSections } from './PayslipSections';
import { overtimeTotal, periodName } from './payslipRules';
import { useMyPayslipQuery, useMyPayslipsQuery } from './usePayQueries';

/**
 * These keys also serve as React keys and end up in the tabs' test ids.
 */
type Tab = 'detail' | 'history';

/**
 * Two branches: with a known period that has finished loading, hero, tabs and content; otherwise a
 * full-page state for the skeleton, the error or a person without any period.
 */
export function PayslipDetailScreen() {
  const { allowed } = useHrmPermission(HRM_PERMISSIONS.PAYSLIP_VIEW);
  const [tab, setTab] = useState<Tab>('detail');
  const asked = useRouteParam('periodId');
  // Needed even when the route names a period, because it also supplies the tab's count and the
  // history.
  const list = useMyPayslipsQuery({ refetchOnMount: 'always' });
  // The route wins, then the first period in the order the service sent, then ''. With no route
  // parameter and a list starting with "p7" this is '' while loading and "p7" afterwards. The
  // empty string is falsy, which the checks below rely on.
  const periodId = asked || list.data?.[0]?.periodId || '';
  // Called with '' until a period is known, since a hook can't be skipped. Its state is ignored
  // during that time.
  const query = useMyPayslipQuery(periodId, { refetchOnMount: 'always', keepData: false });
  // Comes after the hooks, which must run on each render regardless of the permission.
  if (!allowed) return <HrmAccessDenied title="Bảng công" />;

  const payslip = query.data;
  // Follows whichever query the screen is waiting for. If a route period is given, a failed list
  // doesn't block the payslip. Further down, a missing payslip is passed on as an error, while a
  // payslip without details counts as a period that isn't closed yet.
  const state = joinQueries(periodId ? query : list);
  return (
    <Page style={hrmLayout.screen}>
      <HrmHeader title="Bảng công" subtitle={state.isRefreshing ? RENEWING : undefined} />
      {periodId && !state.isLoading ? (
        <>
          {payslip && (
            <View style={styles.hero}>
              <HeroCard payslip={payslip} />
            </View>
          )}
          {/* Shown even for a period without figures: the tabs lead to the other periods. */}
          <UnderlineTabs active={tab} onChange={setTab} historyCount={list.data?.length} />
          {tab === 'history' ? (
            <PayslipHistory list={list} shownId={periodId} />
          ) : (
            <HrmScreenState
              {...state}
              isError={state.isError || !payslip}
              isEmpty={!payslip?.details}
              emptyIcon="lock-closed-outline"
              emptyTitle="Kỳ lương chưa chốt"
              emptyHint="Dữ liệu công lương sẽ hiển thị sau khi kỳ được chốt số."
            >
              <HrmOutdatedRow list={state} what="Số liệu" />
              {payslip?.details && <PayslipSections payslip={payslip} details={payslip.details} />}
            </HrmScreenState>
          )}
        </>
      ) : (
        <HrmScreenState
          {...state}
          skeleton={<HrmBoardSkeleton withHero tiles={0} sections={3} />}
          isEmpty
          emptyIcon="lock-closed-outline"
          emptyTitle="Chưa có kỳ lương"
          emptyHint="Bảng công sẽ hiển thị khi kỳ lương đầu tiên được tạo."
        />
      )}
    </Page>
  );
}

/**
 * Works for a payslip without details: workdays and overtime then show a dash and the footer is
 * left out. With details, 0 workdays is still shown as 0, because only null and undefined fall
 * back to the dash.
 */
function HeroCard({ payslip }: { payslip: Payslip }) {
  const { details, status } = payslip;
  return (
    <HrmGradientHero
      gradient="pay"
      eyebrow="Kỳ lương"
      title={periodName(payslip)}
      trailing={<PeriodStatusPill status={status} />}
      value="Đang cập nhật"
      caption="Lương thực nhận · lấy từ hệ thống lương sau khi kỳ chốt số"
      chips={[
        { label: 'Ngày công', icon: 'calendar-outline', value: `${details?.totalWorkDays ?? '—'}` },
        { label: 'Giờ OT', icon: 'trending-up-outline', value: details ? `${overtimeTotal(details)}h` : '—' },
      ]}
      footer={
        details?.snapshotAt && (
          <Text size={12} color="on-primary">
            {`Chốt số ${formatVnDateTime(details.snapshotAt)}`}
          </Text>
        )
      }
    />
  );
}

/**
 * A count that is undefined or 0 leaves the bare title, so no "(0)" appears while the list loads.
 */
type TabsProps = { active: Tab; onChange: (tab: Tab) => void; historyCount?: number };

/**
 * The tuple is declared "as const" so that the keys keep their literal types and can be passed to
 * onChange as a Tab without a cast.
 */
const UnderlineTabs = ({ active, onChange, historyCount }: TabsProps) => (
  <View accessibilityRole="tablist" style={styles.tabs}>
    {(
      [
        ['detail', 'Chi tiết'],
        ['history', historyCount ? `Lịch sử (${historyCount})` : 'Lịch sử'],
      ] as const
    ).map(([key, label]) => {
      // Drives the underline, the text weight and the selected state announced to screen readers,
      // so these can't disagree.
      const isActive = key === active;
      return (
        <PressableView
          key={key}
          testID={`Payslip#tab-${key}`}
          accessibilityRole="tab"
          aria-selected={isActive}
          onPress={() => onChange(key)}
          style={[styles.tab, isActive && styles.active]}
        >
          <Text weight={isActive ? 'bold' : 'medium'} size={14} color={isActive ? 'primary' : 'on-surface-variant'}>
            {label}
          </Text>
        </PressableView>
      );
    })}
  </View>
);

/**
 * Both tabs have a 2-point bottom border and the active style changes just its colour, so
 * switching doesn't move the labels.
 */
const styles = StyleSheet.create({
  hero: { paddingTop: 12 },
  tabs: { flexDirection: 'row', backgroundColor: hrmPalette['surface-container-lowest'] },
  tab: {
    ...hrmLayout.fill,
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 2,
    borderBottomColor: hrmPalette['surface-variant'],
  },
  active: { borderBottomColor: hrmPalette.primary },
});
