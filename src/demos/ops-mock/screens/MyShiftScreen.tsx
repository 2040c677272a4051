/*
 * Shows the current person's tasks in the shift, or the unclaimed ones, depending on the segment
 * chosen. `myShiftBlocks` sorts the data into four groups: two feed the segments, and the other
 * two appear below the person's own tasks. Claiming goes to the store by task id; the screen keeps
 * no list of its own, so the rows follow whatever the store data gives on the next render.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { EmptyState, SegmentedControl } from '@/components/design';
import { SteadyRows } from '@/components/SteadyRows';
import { isOverdue, myShiftBlocks, type OpsTask, useOpsData, useOpsMockStore } from '..';
import { OC, OpsBigHeader, OpsGroupLabel, OpsMoreInfo, OpsNote, OpsTaskRow } from '../components';
import { goOpsTask } from '../opsNavigation';

/** The person's tasks in this shift, and those that they can claim. */
export function MyShiftScreen() {
  const data = useOpsData();
  const claimTask = useOpsMockStore((state) => state.claimTask);
  // The only local state. It picks the list, the headline and the empty text, and it is also
  // passed to `SteadyRows` as the view.
  const [segment, setSegment] = useState<'cua-toi' | 'chua-ai-nhan'>('cua-toi');
  const { nowIso, shift, shiftClosed, currentUserId } = data;
  // All four groups are worked out whichever segment is open, because both segment labels show
  // their count at the same time.
  const { mine, unclaimed, upcoming, others } = myShiftBlocks(data, currentUserId);
  // Only an explicit false counts as out of the shift. A person who is not found, or has no
  // `inShift` value, gives undefined and is treated as being in it.
  const isInShift = data.people.find(({ id }) => id === currentUserId)?.inShift !== false;
  const isMine = segment === 'cua-toi';
  const shown = isMine ? mine : unclaimed;
  // Counted in the visible list alone, so the flag in the header changes with the segment. With 1
  // overdue task of one's own and 2 unclaimed, it says 1 and then 2.
  const overdue = shown.filter((task) => isOverdue(task, nowIso)).length;

  // The props that the rows of all groups share. The key and the test id are left to the caller:
  // React wants the key written on the element rather than spread, and the test ids differ between
  // the groups.
  const rowOf = (task: OpsTask) => ({
    task,
    nowIso,
    shiftDayIso: shift.startIso,
    onPress: () => goOpsTask(task.id),
  });

  // The upcoming tasks belong to the person's own segment, and so do those of other people, which
  // also need the person to be in the shift. Both blocks vanish when empty, title included. The
  // note on the closed shift does not depend on the segment. The empty text for unclaimed tasks
  // depends on `isInShift`, since someone outside the shift is told to expect other tasks here.
  return (
    <>
      <OpsBigHeader
        eyebrow={`Ca của tôi · ${shift.storeName}`}
        headline={isMine ? `${mine.length} việc của bạn` : `${unclaimed.length} việc chưa ai nhận`}
        flag={overdue > 0 ? `${overdue} quá hạn` : undefined}
      />
      <View style={styles.segments}>
        <SegmentedControl
          size="sm"
          items={[
            { key: 'cua-toi', label: `Việc của tôi · ${mine.length}` },
            { key: 'chua-ai-nhan', label: `Chưa ai nhận · ${unclaimed.length}` },
          ]}
          activeKey={segment}
          onChange={setSegment}
        />
      </View>

      {/* When a row has been claimed, the next one moves up under the finger. */}
      <SteadyRows view={segment}>
        {shown.map((task) => (
          <OpsTaskRow
            key={task.id}
            {...rowOf(task)}
            meta={task.handover?.doneSummary}
            action={
              isMine
                ? undefined
                : {
                    label: 'Nhận',
                    icon: 'solar:user-check-rounded-bold-duotone',
                    // Offered in the unclaimed segment alone; rows of one's own tasks get no
                    // action. The id is enough, as the store holds the task.
                    onPress: () => claimTask(task.id),
                  }
            }
            testID={`MyShiftScreen#row-${task.id}`}
          />
        ))}
      </SteadyRows>
      {shown.length === 0 &&
        (isMine ? (
          <EmptyState
            iconName="solar:check-circle-bold-duotone"
            title="Bạn chưa có việc nào trong ca"
            description="Việc của ca sẽ tự xuất hiện theo lịch — bạn không phải chờ ai phát việc."
          />
        ) : (
          <EmptyState
            iconName="solar:inbox-bold-duotone"
            title="Không còn việc nào chờ người nhận"
            description={
              isInShift
                ? 'Việc hợp chức danh của bạn mà chưa ai nhận sẽ hiện ở đây.'
                : 'Bạn ngoài ca hôm nay — chỉ việc theo sự kiện của cửa hàng hợp chức danh hiện ở đây.'
            }
          />
        ))}

      {isMine && upcoming.length > 0 && (
        <>
          <OpsGroupLabel title="Sắp tới" count={upcoming.length} />
          {upcoming.map((task) => (
            <OpsTaskRow
              key={task.id}
              {...rowOf(task)}
              upcoming
              meta={task.handover?.doneSummary}
              testID={`MyShiftScreen#row-${task.id}`}
            />
          ))}
          <OpsNote>Việc giao trước tính hạn theo thời điểm đã khai — thấy được cả ngoài giờ ca của bạn.</OpsNote>
        </>
      )}
      {isMine && isInShift && others.length > 0 && (
        <View style={styles.others}>
          <OpsMoreInfo
            bodyPadded
            icon="solar:users-group-rounded-bold-duotone"
            title={`Người khác trong ca · ${others.length}`}
            testID="MyShiftScreen#others"
          >
            <View style={styles.rows}>
              {others.map((task) => (
                <OpsTaskRow key={task.id} {...rowOf(task)} testID={`MyShiftScreen#other-${task.id}`} />
              ))}
            </View>
          </OpsMoreInfo>
        </View>
      )}
      {shiftClosed && (
        <OpsNote title="Ca đã kết">
          Việc dở dang đã được xếp chỗ khi kết ca — mở Sổ kết ca ở tab Điều phối để đọc từng nhóm.
        </OpsNote>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  segments: { marginBottom: 8, paddingHorizontal: 16, paddingVertical: 8, backgroundColor: OC.bg.paper },
  others: { marginTop: 12 },
  // Cancels the padding around the rows, which have their own margins.
  rows: { marginHorizontal: -16, marginBottom: -8 },
});
