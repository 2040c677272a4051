/*
 * Draws the fixed controls above a dispatch list and turns presses into filter changes. It keeps
 * no state of its own: the current choice comes in through props, and a press goes out through
 * `onChoose`, so nothing looks different until the parent passes a new choice. The tiles and the
 * lower chip row set the same `chip` filter, while the session chips, shown from two sessions on,
 * set `session` independently of it. Counts may arrive later than the rest; until then the tiles
 * show a dash.
 */
import { StyleSheet, View } from 'react-native';
import { HrmToolbarButton, PressableView } from '@/components/hrm';
import { NC, Text, VaskFilterChips } from '@/components/vask';
import { hrmLayout } from '@/theme/hrmLayout';
import { joinWithDots } from '@/utils/joinWithDots';
import { useIctToday } from '@/hooks/useIctToday';
import { formatVnDate } from '@/utils/vietnamTime';
import type { VaskStoreChoice } from '../stores/useStoreSheet';
import { VaskStorePicker } from '../stores/VaskStorePicker';
import { useVaskPermission } from '../useVaskPermission';
import { goToCreateAdhocTask } from '../vaskNavigation';
import { VASK_PERMISSIONS } from '../vaskPermissions';
import { chipLabel, DISPATCH_CHIPS, type DispatchChip, type DispatchChoice } from './dispatchBoard';

type Props = {
  store: VaskStoreChoice;
  /** The day's sessions, by id. */
  sessions: readonly (readonly [id: string, label: string])[];
  choice: DispatchChoice;
  /**
   * Receives only the key that was touched, not the whole choice. A key that is present with the
   * value undefined means that this filter was cleared, so the other filter has to be kept by
   * whoever merges the change.
   */
  onChoose: (changed: DispatchChoice) => void;
  /** Undefined until they are known. */
  counts?: Record<DispatchChip, number> & { all: number };
};

/**
 * Stands for "no filter" in the chip rows, which need a key for every item. It never leaves this
 * component: both handlers turn it into undefined. Session ids share the same key space, so none
 * of them may equal it.
 */
const ALL = 'all';

/** The top of the dispatch: store, day, counts and filters. */
export function DispatchTop({ store, sessions, choice, onChoose, counts }: Props) {
  const canCreate = useVaskPermission(VASK_PERMISSIONS.TASK_CREATE_ADHOC).allowed;
  const day = formatVnDate(useIctToday());
  // Shared by the tiles and the chip row, so both clear the filter in the same way. Pressing the
  // overdue tile sends { chip: 'overdue' }; pressing the total sends { chip: undefined }, which
  // then highlights the first chip through `choice.chip ?? ALL`.
  const chooseChip = (chip: DispatchChip | typeof ALL) => onChoose({ chip: chip === ALL ? undefined : chip });
  return (
    <View style={styles.top}>
      <View style={[hrmLayout.spread, hrmLayout.inset, styles.line]}>
        {store.canPick ? (
          <VaskStorePicker choice={store} suffix={day} />
        ) : (
          <Text size={13} narrowSize={12} color={NC.grey.g500} numberOfLines={1} style={hrmLayout.fill}>
            {joinWithDots(store.name, day)}
          </Text>
        )}
        {canCreate && (
          <View testID="ShiftDispatch#createTask">
            <HrmToolbarButton variant="primary" icon="add" label="Tạo việc" onPress={goToCreateAdhocTask} />
          </View>
        )}
      </View>
      <View style={[styles.tiles, hrmLayout.inset]}>
        <Tile id="total" label="việc trong ca" value={counts?.all} onPress={() => chooseChip(ALL)} />
        <Tile id="overdue" label="quá hạn" value={counts?.overdue} isAlarming onPress={() => chooseChip('overdue')} />
        <Tile
          id="unassigned"
          label="chưa ai nhận"
          value={counts?.unassigned}
          onPress={() => chooseChip('unassigned')}
        />
      </View>
      {sessions.length > 1 && (
        <VaskFilterChips
          testIDPrefix="ShiftDispatch#session"
          activeKey={choice.session ?? ALL}
          onChange={(key) => onChoose({ session: key === ALL ? undefined : key })}
          items={[{ key: ALL, label: 'Tất cả' }, ...sessions.map(([key, label]) => ({ key, label }))]}
        />
      )}
      <VaskFilterChips
        testIDPrefix="ShiftDispatch#filter"
        activeKey={choice.chip ?? ALL}
        onChange={chooseChip}
        items={[
          { key: ALL, label: 'Tất cả', count: counts?.all },
          ...DISPATCH_CHIPS.map((key) => ({
            key,
            label: chipLabel(key),
            count: counts?.[key],
            danger: key === 'overdue',
            hideWhenEmpty: key === 'overdue',
          })),
        ]}
      />
    </View>
  );
}

type TileProps = { id: string; label: string; value?: number; isAlarming?: boolean; onPress: () => void };

/**
 * Zero and unknown differ here: 0 is printed as a number, and only undefined becomes the dash. The
 * alarm colour needs a value above nothing, so an alarming tile with 0 or no value keeps the
 * normal text colour.
 */
const Tile = ({ id, label, value, isAlarming, onPress }: TileProps) => (
  <PressableView
    testID={`ShiftDispatch#stat-${id}`}
    onPress={onPress}
    style={styles.tile}
    pressedStyle={{ opacity: 0.7 }}
  >
    <Text weight="bold" size={18} color={isAlarming && value ? NC.error.main : NC.text.primary}>
      {value ?? '–'}
    </Text>
    <Text size={12} narrowSize={11} color={NC.grey.g500} numberOfLines={1}>
      {label}
    </Text>
  </PressableView>
);

/**
 * With `flex: 1` the three tiles share the width equally, however long their labels are; a label
 * that doesn't fit is cut to one line.
 */
const styles = StyleSheet.create({
  top: { borderBottomWidth: 1, borderBottomColor: NC.grey.g300, backgroundColor: NC.bg.paper },
  line: { minHeight: 44, paddingVertical: 4 },
  tiles: { flexDirection: 'row', gap: 8 },
  tile: {
    flex: 1,
    minHeight: 48,
    justifyContent: 'center',
    paddingHorizontal: 6,
    borderRadius: 12,
    backgroundColor: NC.grey.g200,
  },
});
