/*
 * Shows the tasks of the shift with counts, filter chips, bundle progress and buttons that lead to
 * assigning. The chosen filter is the only state kept here; the counts, groups and lists are
 * worked out again on each render from what `useOpsData` returns. One helper, `row`, builds the
 * task rows of all groups, so a task looks and behaves the same wherever it appears. While the
 * filter is 'tat-ca', the urgent tasks and the bundles come before the full list; with another
 * filter, that list stands alone. Presses change no task here: they go to the navigation
 * functions.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Button, EmptyState, Icon, Label, ProgressBar } from '@/components/design';
import { Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { PATH } from '@/utils/routePaths';
import {
  bundleProgress,
  coordinationCounts,
  coordinationList,
  describeWaited,
  eventBundles,
  isClosedStatus,
  needsAttention,
  OPS_MARK_LABEL,
  OPS_SHIFT_LOG_GROUP,
  OPS_STATUS_LABEL,
  type OpsBundle,
  type OpsCoordinationFilter,
  opsWhen,
  type OpsTask,
  shiftBundles,
  taskTouched,
  useHasOpsRole,
  useOpsData,
  waitedMinutes,
} from '..';
import {
  OC,
  OPS_BOX,
  OPS_TEXT,
  OpsBigHeader,
  OpsFilterChips,
  OpsGroupLabel,
  OpsTaskRow,
  ORIGIN_CFG,
} from '../components';
import { goOps, goOpsAssign, goOpsBundle, goOpsTask } from '../opsNavigation';
import { OpsChipBar } from './OpsChipBar';

const { CREATE, REVIEW_QUEUE, SHIFT_LOG, EVENT_BUNDLE } = PATH.OPS_TASKS;

/** How many overdue tasks are shown at the top. The filter chip shows all. */
const OVERDUE_SHOWN = 3;

/** All tasks of the shift, for the people who coordinate it. */
export function CoordinationScreen() {
  const data = useOpsData();
  // Governs two things: the button in the header that creates a task, and the assign button on the
  // rows. Without this role, the rows can still be opened.
  const mayAssign = useHasOpsRole('giao-viec');
  // Starts at 'tat-ca', the one value for which the extra groups above the list are drawn.
  const [filter, setFilter] = useState<OpsCoordinationFilter>('tat-ca');
  // The rows and the waiting times use the `nowIso` of the data instead of reading the clock
  // themselves, so they agree with each other within a render.
  const { nowIso, shift, tasks } = data;
  // Counted from all the data, not from the filtered list, so the numbers on the chips stay put
  // when the filter changes.
  const counts = coordinationCounts(data);
  // These three groups also ignore the filter. They are hidden by `showsAll` further down, not
  // emptied.
  const { importantWaiting, overdue, dropped } = needsAttention(data);
  const listed = coordinationList(data, filter);
  const showsAll = filter === 'tat-ca';
  // The waiting time as row text, measured up to `nowIso`. It is used for the important tasks that
  // wait, and in the main list for open tasks without an owner.
  const waited = (task: OpsTask) => `chờ ${describeWaited(waitedMinutes(task, nowIso))}`;

  // The same task can be drawn several times, for example under 'overdue', in its bundle and in
  // the main list. So `place` goes into the key and the test id, and tells these rows apart. The
  // assign button needs the role, an open task, and either no owner or an owner who has left the
  // shift. A task with an owner and no `droppedFromShift` therefore gets no button, whatever
  // `assign` says.
  const row = (task: OpsTask, place: string, { meta, assign = 'Giao' }: { meta?: string; assign?: string } = {}) => (
    <OpsTaskRow
      key={`${place}-${task.id}`}
      task={task}
      nowIso={nowIso}
      shiftDayIso={shift.startIso}
      onPress={() => goOpsTask(task.id)}
      meta={meta}
      action={
        mayAssign && !isClosedStatus(task.status) && (!task.ownerId || task.droppedFromShift)
          ? { label: assign, icon: 'solar:user-check-rounded-bold-duotone', onPress: () => goOpsAssign(task.id) }
          : undefined
      }
      testID={`CoordinationScreen#${place}-${task.id}`}
    />
  );

  // The urgent block appears only if its three groups hold at least one task together. The
  // comparison with 0 matters: a bare 0 would be rendered as text, which React Native does not
  // allow outside a `Text`. Of 5 overdue tasks, 3 get a row and the line below says that 2 remain;
  // with 3 or fewer, that line is left out.
  return (
    <>
      <OpsBigHeader
        eyebrow={`Công việc vận hành · ${shift.name}`}
        headline={`${tasks.length} việc trong ca`}
        flag={counts.overdue > 0 ? `${counts.overdue} quá hạn` : undefined}
        right={
          mayAssign && (
            <Button
              testID="CoordinationScreen#createTaskPrimary"
              size="sm"
              startIcon={<Icon name="solar:add-bold-duotone" size={18} color={OC.primary.contrast} />}
              onPress={() => goOps(CREATE)}
            >
              Tạo việc
            </Button>
          )
        }
      />
      <OpsFilterChips
        testIDPrefix="CoordinationScreen#filter"
        activeKey={filter}
        onChange={setFilter}
        items={[
          { key: 'tat-ca', label: 'Tất cả', count: tasks.length },
          { key: 'qua-han', label: OPS_MARK_LABEL.overdue, count: counts.overdue, danger: true, hideWhenEmpty: true },
          { key: 'chua-ai-nhan', label: OPS_STATUS_LABEL['chua-ai-nhan'], count: counts.unclaimed },
          { key: 'dang-lam', label: OPS_STATUS_LABEL['dang-lam'], count: counts.working },
          { key: 'cho-duyet', label: OPS_STATUS_LABEL['cho-duyet'], count: counts.awaitingReview },
          { key: 'da-dong', label: OPS_SHIFT_LOG_GROUP.closed, count: counts.closed },
        ]}
      />

      {showsAll && importantWaiting.length + overdue.length + dropped.length > 0 && (
        <>
          <OpsGroupLabel title="Cần tay tôi" />
          {importantWaiting.map((task) => row(task, 'waiting', { meta: waited(task), assign: 'Giao ngay' }))}
          {dropped.map((task) =>
            row(task, 'dropped', {
              meta: taskTouched(task)
                ? 'đã rời ca, phần đã làm còn nguyên'
                : 'đã rời ca — chưa có phần làm, chờ giao lại',
              assign: 'Giao lại',
            }),
          )}
          {overdue.slice(0, OVERDUE_SHOWN).map((task) => row(task, 'overdue'))}
          {overdue.length > OVERDUE_SHOWN && (
            <Text {...OPS_TEXT.small} color={OC.grey.g600} style={styles.hint}>
              {`Còn ${overdue.length - OVERDUE_SHOWN} việc quá hạn nữa — mở chip Quá hạn để xem đủ.`}
            </Text>
          )}
        </>
      )}
      {showsAll &&
        shiftBundles(data).map(({ id, name }) => {
          // With 3 of 8 tasks closed, the bar gets 3 / 8 * 100 = 37.5. For a bundle without tasks,
          // `total &&` stops at 0 and so avoids 0 / 0, which would be NaN.
          const { closed, total } = bundleProgress(data, id);
          return (
            <View key={id}>
              <OpsGroupLabel
                title={name}
                right={
                  <Text {...OPS_TEXT.small} color={OC.grey.g600}>
                    {`${closed}/${total} đã đóng`}
                  </Text>
                }
              />
              <View style={styles.progress}>
                <ProgressBar
                  value={total && (closed / total) * 100}
                  color={closed === total ? OC.success.main : OC.primary.main}
                />
              </View>
              {tasks.filter(({ bundleId }) => bundleId === id).map((task) => row(task, 'bundle'))}
            </View>
          );
        })}
      {showsAll && <EventBundles />}

      <OpsGroupLabel title={showsAll ? 'Toàn bộ công việc của ca' : 'Đang lọc'} count={listed.length} />
      {listed.map((task) =>
        row(task, 'row', { meta: isClosedStatus(task.status) || task.ownerId ? undefined : waited(task) }),
      )}
      {listed.length === 0 && (
        <EmptyState
          iconName="solar:inbox-bold-duotone"
          title="Không có công việc nào trong nhóm này"
          description="Bấm chip khác phía trên để xem nhóm việc khác."
        />
      )}
      <Shortcuts awaitingReview={counts.awaitingReview} />
    </>
  );
}

/**
 * The badge at the end of a bundle row, looked up by status. A running bundle has null, which
 * React draws as nothing.
 */
const BUNDLE_LABEL = {
  'da-huy': <Label>Đã huỷ</Label>,
  xong: <Label color="success">Xong</Label>,
  'dang-chay': null,
};

/**
 * Takes no props and reads the data itself. It shows the bundles from `eventBundles`, each as one
 * row that opens the bundle, while those from `shiftBundles` are spread out into their tasks by
 * the screen.
 */
function EventBundles() {
  const data = useOpsData();
  const bundles = eventBundles(data);
  // The second line of a row. With 2 of 5 tasks closed it ends in '2/5 đã đóng'; the time of the
  // event comes before that only if the bundle has one.
  const facts = ({ id, eventTimeIso }: OpsBundle) => {
    const { closed, total } = bundleProgress(data, id);
    const done = `${closed}/${total} đã đóng`;
    return eventTimeIso ? `Sự kiện ${opsWhen(eventTimeIso, data.shift.startIso)} · ${done}` : done;
  };
  // Without bundles this returns false, so the group title disappears along with the rows.
  return (
    bundles.length > 0 && (
      <>
        <OpsGroupLabel title="Bộ theo sự kiện" />
        {bundles.map((bundle) => (
          <Pressable
            key={bundle.id}
            testID={`CoordinationScreen#eventBundle-${bundle.id}`}
            accessibilityRole="button"
            onPress={() => goOpsBundle(bundle.id)}
            style={({ pressed }) => [styles.bundle, pressed && hrmLayout.pressed]}
          >
            <Icon name="solar:star-bold-duotone" size={22} color={ORIGIN_CFG['su-kien'].hex} />
            <View style={hrmLayout.fill}>
              <Text weight="bold" {...OPS_TEXT.title} color={OC.text.primary} numberOfLines={1}>
                {bundle.name}
              </Text>
              <Text {...OPS_TEXT.small} color={OC.grey.g600}>
                {facts(bundle)}
              </Text>
            </View>
            {BUNDLE_LABEL[bundle.status]}
          </Pressable>
        ))}
      </>
    )
  );
}

/**
 * The count comes from the screen, so the badge shows the same number as the 'cho-duyet' chip.
 */
function Shortcuts({ awaitingReview }: { awaitingReview: number }) {
  // The hook stands to the left of each `&&`, so all three calls run on each render and in the
  // same order, as React requires. Moving one behind a condition would break that. A role that is
  // not held leaves false in the array, which the filter then removes.
  const chips = [
    useHasOpsRole('nghiem-thu') && {
      key: 'reviewQueue',
      label: 'Chờ tôi duyệt',
      icon: 'solar:check-circle-bold-duotone',
      hex: OC.success.main,
      badge: awaitingReview,
      onPress: () => goOps(REVIEW_QUEUE),
    },
    useHasOpsRole('giao-viec') && {
      key: 'shiftLog',
      label: 'Sổ kết ca',
      icon: 'solar:document-text-bold-duotone',
      hex: OC.info.main,
      onPress: () => goOps(SHIFT_LOG),
    },
    useHasOpsRole('khoi-tao-bo') && {
      key: 'eventBundle',
      label: 'Khởi tạo bộ sự kiện',
      icon: 'solar:star-bold-duotone',
      hex: ORIGIN_CFG['su-kien'].hex,
      onPress: () => goOps(EVENT_BUNDLE),
    },
  ].filter((chip) => chip !== false);

  // Reached when none of the three roles is held. The hint takes the place of the bar, which would
  // draw nothing for an empty list.
  if (chips.length === 0)
    return (
      <Text {...OPS_TEXT.small} color={OC.grey.g600} style={styles.hint}>
        Bạn chưa giữ vai điều phối nào — đổi vai ở thanh vai demo để thấy các lối vào.
      </Text>
    );
  // The test id is made from the key, so 'shiftLog' becomes 'CoordinationScreen#shiftLog'.
  // Renaming a key renames the test id too.
  return <OpsChipBar chips={chips.map((chip) => ({ ...chip, testID: `CoordinationScreen#${chip.key}` }))} />;
}

/**
 * `OPS_BOX` is spread first in `bundle`, so the values after it win where both set the same
 * property.
 */
const styles = StyleSheet.create({
  hint: { marginHorizontal: 16, marginVertical: 8 },
  progress: { marginHorizontal: 16, marginBottom: 8 },
  bundle: {
    ...OPS_BOX,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    marginHorizontal: 16,
    marginBottom: 8,
    padding: 12,
    borderRadius: 14,
  },
});
