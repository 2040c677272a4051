/*
 * Shows a manager the new hires due at their location and those already confirmed, in two tabs,
 * and opens the confirmation sheet for one person or several. The screen owns the state that the
 * parts share: the tab, the date range, select mode, the selection and the people being confirmed.
 * Rows toggle ids in `selection`, while the head and the action bar match those ids against the
 * current list, so a refetch is reflected at once. Filling `confirming`, from a row or from the
 * bar, opens the sheet, and emptying it removes the sheet.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  HrmActionBar,
  HrmCardListSkeleton,
  HrmHeader,
  HrmList,
  HrmSegmentedTabs,
  knownCount,
  PressableView,
  Text,
  useHrmList,
} from '@/components/hrm';
import { Page } from '@/components/layout';
import { useBackButton } from '@/hooks/useBackButton';
import { hrmLayout } from '@/theme/hrmLayout';
import { useIctToday } from '@/hooks/useIctToday';
import { type Selected, type Selection, useSelected, useSelection } from '@/hooks/useSelection';
import { HrmTeamAccessDenied } from '../../HrmTeamAccessDenied';
import { useTeamAccess } from '../../useTeamAccess';
import type { ExpectedArrival } from '../employeesApi';
import { useExpectedArrivalsQuery } from '../useEmployeesQueries';
import { sortExpectedArrivals } from './arrivalRules';
import { ArrivedTab, NO_RANGE } from './ArrivedTab';
import { ConfirmArrivalSheet } from './ConfirmArrivalSheet';
import { ExpectedArrivalRow } from './ExpectedArrivalRow';

const TITLE = 'Người mới';

export function ExpectedArrivalsScreen() {
  const { allowed } = useTeamAccess();
  const list = useHrmList(useExpectedArrivalsQuery({ refetchOnMount: 'always' }));
  const today = useIctToday();
  const [tab, setTab] = useState<'expected' | 'arrived'>('expected');
  // Kept here rather than in `ArrivedTab`, which unmounts on a tab switch, so a chosen range is
  // still there on return.
  const [range, setRange] = useState(NO_RANGE);
  const [selectMode, setSelectMode] = useState(false);
  const selection = useSelection<true>();
  // An empty array means that the sheet is closed.
  const [confirming, setConfirming] = useState<readonly ExpectedArrival[]>([]);
  // Has to stay below the hooks, which must run in the same order whether or not access is
  // allowed.
  if (!allowed) return <HrmTeamAccessDenied title={TITLE} />;

  const expected = sortExpectedArrivals(list.records, today);
  // Entering and leaving select mode both clear the ticks, so a new selection doesn't start with
  // old ones.
  const select = (isOn: boolean) => {
    setSelectMode(isOn);
    selection.clear();
  };
  // The list can become empty while select mode is on, for instance after a refetch. The bar then
  // goes away, and its back button handler with it, so the next press isn't spent on a selection
  // nobody can see.
  const isSelecting = tab === 'expected' && selectMode && expected.length > 0;
  return (
    // The action bar keeps clear of the system's bar itself.
    <Page edges={isSelecting ? [] : undefined} style={hrmLayout.screen}>
      <HrmHeader title={TITLE} subtitle="Hồ sơ chờ tại địa điểm của bạn" />
      <View style={styles.tabs}>
        <HrmSegmentedTabs
          tabs={[
            { key: 'expected', label: 'Sắp đến', count: knownCount(list) },
            { key: 'arrived', label: 'Đã đến' },
          ]}
          value={tab}
          onChange={(key) => {
            setTab(key);
            // Switching tabs ends the selection; coming back starts with the plain list.
            select(false);
          }}
        />
      </View>
      {tab === 'arrived' ? (
        <ArrivedTab range={range} onChangeRange={setRange} />
      ) : (
        <HrmList
          name="hrm-expected-arrivals"
          list={list}
          shown={expected}
          view={String(selectMode)}
          keyOf={({ employeeId }) => employeeId}
          header={
            <Head
              expected={expected}
              selection={selection}
              selectMode={selectMode}
              onToggle={() => select(!selectMode)}
            />
          }
          renderRow={(item) => (
            <ExpectedArrivalRow
              item={item}
              selectMode={selectMode}
              selection={selection}
              onToggle={() => selection.toggle(item.employeeId, true)}
              onArrived={() => setConfirming([item])}
            />
          )}
          skeleton={<HrmCardListSkeleton rows={4} />}
          emptyIcon="person-add-outline"
          emptyTitle="Không có hồ sơ chờ"
          emptyHint="Chưa có nhân viên mới nào dự kiến đến địa điểm của bạn"
        />
      )}
      {isSelecting && (
        <ConfirmBar expected={expected} selection={selection} onConfirm={setConfirming} onExit={() => select(false)} />
      )}
      {confirming.length > 0 && (
        <ConfirmArrivalSheet
          people={confirming}
          onClose={(hasConfirmed) => {
            // Emptied on every close, which unmounts the sheet and its outcomes. The selection
            // ends only if somebody was confirmed, so a manager who backs out of the sheet keeps
            // the ticks and can adjust them.
            setConfirming([]);
            if (hasConfirmed) select(false);
          }}
        />
      )}
    </Page>
  );
}

/** Selected people who have disappeared from the list since are neither counted nor sent. */
const selectedOf = (expected: readonly ExpectedArrival[], selected: Selected<true>) =>
  expected.filter(({ employeeId }) => selected.has(employeeId));

type SelectionProps = { expected: readonly ExpectedArrival[]; selection: Selection<true> };

/**
 * The count comes from the people still listed, not from the number of ticks: with 1, 2 and 3
 * ticked and 2 gone from the list it reads 2.
 */
function Head({
  expected,
  selection,
  selectMode,
  onToggle,
}: SelectionProps & { selectMode: boolean; onToggle: () => void }) {
  const selected = selectedOf(expected, useSelected(selection)).length;
  return (
    <View style={styles.head}>
      <Text weight="medium" size={13} color="on-surface-variant">
        {selectMode ? `${selected} đã chọn` : `${expected.length} người chờ`}
      </Text>
      <PressableView testID="ExpectedArrivalsScreen#toggle-select" onPress={onToggle} style={styles.link}>
        <Text weight="semibold" size={13} color="primary">
          {selectMode ? 'Xong' : 'Chọn nhiều'}
        </Text>
      </PressableView>
    </View>
  );
}

type BarProps = SelectionProps & {
  onConfirm: (people: readonly ExpectedArrival[]) => void;
  /** Also called by the system's back button, which ends the selection instead of leaving the screen. */
  onExit: () => void;
};

function ConfirmBar({ expected, selection, onConfirm, onExit }: BarProps) {
  // Returning true marks the press as handled, so it goes no further. The handler lives only as
  // long as the bar, which is mounted just while people can be selected.
  useBackButton(() => {
    onExit();
    return true;
  });
  // Filtering keeps the order of `expected`, so people reach the sheet in list order, whatever
  // order they were tapped in.
  const people = selectedOf(expected, useSelected(selection));
  const isEmpty = !people.length;
  return (
    <HrmActionBar
      secondary={{ label: 'Bỏ chọn', disabled: isEmpty, onPress: selection.clear }}
      primary={{
        testID: 'ExpectedArrivalsScreen#bulk-confirm',
        label: isEmpty ? 'Xác nhận đến làm' : `Xác nhận đến làm (${people.length})`,
        disabled: isEmpty,
        // Hands over the records themselves, not their ids. Select mode stays on behind the sheet
        // until it closes with somebody confirmed.
        onPress: () => onConfirm(people),
      }}
    />
  );
}

const styles = StyleSheet.create({
  tabs: { paddingTop: 12, marginBottom: -4 },
  head: { ...hrmLayout.spread, marginLeft: 16, marginTop: -12, marginBottom: -8 },
  link: { minHeight: 48, justifyContent: 'center', paddingHorizontal: 16 },
});
