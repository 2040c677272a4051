/*
 * Lists the tasks of the shift in fixed groups, with a strip of counts on top that scrolls to each
 * group. `LOOKS` drives both: its keys give the groups and their order, and its values the icon,
 * the colours and the text for an empty group. The role is checked first, and only then is
 * `Ledger` mounted. It takes the groups from the data, records where each is laid out, and asks
 * `metaOf` for the line that explains each task.
 */
import { useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Label } from '@/components/design';
import { HrmIcon } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import {
  OPS_SHIFT_LOG_GROUP,
  type OpsMockData,
  type OpsShiftLogGroupKey,
  type OpsTask,
  opsWhen,
  reviewHolderName,
  shiftLogGroups,
  useHasOpsRole,
  useOpsData,
} from '..';
import {
  AMBER,
  BLUE,
  OpsBigHeader,
  OpsGroupLabel,
  OpsHint,
  OpsInfoLine,
  OpsMissingScreen,
  OpsMoreInfo,
  OpsNote,
  OpsScreen,
  OpsTaskRow,
  RED,
  TEAL,
} from '../components';
import { goOpsTask } from '../opsNavigation';
import { OpsCountStrip } from './OpsCountStrip';

const TITLE = 'Sổ kết ca';

/**
 * The order of the keys is the order on screen, in the strip as well as in the list. An icon is a
 * name or an element; an element sets its own colour, as the strip cannot colour it.
 */
const LOOKS = {
  closed: { look: TEAL, icon: 'solar:check-circle-bold-duotone', empty: 'Chưa có việc nào đóng trong ca.' },
  missed: { look: AMBER, icon: 'solar:close-circle-bold-duotone', empty: 'Không có việc nào rơi vào nhóm này.' },
  handover: { look: BLUE, icon: 'solar:refresh-circle-bold-duotone', empty: 'Không có việc nào bàn giao sang ca sau.' },
  awaitingReview: {
    look: AMBER,
    icon: <HrmIcon name="clipboard" size={18} color={AMBER.color} />,
    empty: 'Không có việc nào đang chờ nghiệm thu.',
  },
  openOffShift: { look: RED, icon: 'solar:alarm-bold-duotone', empty: 'Không có việc nào còn mở ngoài nhịp ca.' },
};
/**
 * `Object.keys` is typed as plain strings, hence the cast, which checks nothing. A group that has
 * no entry in `LOOKS` would show up neither in the strip nor in the list.
 */
const GROUPS = Object.keys(LOOKS) as OpsShiftLogGroupKey[];

/** A read-only ledger of the shift, which groups the tasks by what has become of them. */
export function ShiftLogScreen() {
  // The hook runs on each render, so a change of role swaps the ledger and the message at once.
  return useHasOpsRole('giao-viec') ? (
    <Ledger />
  ) : (
    <OpsMissingScreen
      title={TITLE}
      message="Bạn không giữ vai giao công việc"
      description="Đổi vai ở thanh vai demo để xem sổ kết ca."
    />
  );
}

function Ledger() {
  const data = useOpsData();
  const scroll = useRef<ScrollView>(null);
  // The top of each group, filled in by `onLayout`. It is a ref because a new position needs no
  // render. Entries are missing until the layout has run, hence `Partial`.
  const tops = useRef<Partial<Record<OpsShiftLogGroupKey, number>>>({});
  const { shift, shiftClosed, nowIso } = data;
  const groups = shiftLogGroups(data);
  // Start and end of the shift, joined by a dash, for the headline and the details.
  const hours = [shift.startIso, shift.endIso].map((at) => opsWhen(at, shift.startIso)).join('–');
  // The groups are direct children of the scroll content, so their layout `y` is already the
  // offset to scroll to. Wrapping them in another view would make it relative to that view. The
  // test is against undefined and not for truth, because 0 is a valid position; a press before the
  // layout does nothing.
  const scrollTo = (key: OpsShiftLogGroupKey) => {
    const y = tops.current[key];
    if (y !== undefined) scroll.current?.scrollTo({ y, animated: true });
  };
  // The header stands outside the `ScrollView`, so it stays in place while the strip and the
  // groups scroll. Empty groups keep their title and show a hint, so each cell of the strip has a
  // place to scroll to.
  return (
    <OpsScreen title={TITLE}>
      <OpsBigHeader
        eyebrow={TITLE}
        headline={`${shift.name} ${hours} · ${shift.managerName}`}
        right={
          <Label startDot color={shiftClosed ? 'default' : 'info'}>
            {shiftClosed ? 'Đã kết ca' : 'Đang chạy'}
          </Label>
        }
      />
      <ScrollView ref={scroll} contentContainerStyle={hrmLayout.content}>
        <OpsCountStrip
          cells={GROUPS.map((key) => ({
            key,
            label: OPS_SHIFT_LOG_GROUP[key],
            value: groups[key].length,
            icon: LOOKS[key].icon,
            hex: LOOKS[key].look.color,
            bg: LOOKS[key].look.bg,
            testID: `ShiftLogScreen#count-${key}`,
            onPress: () => scrollTo(key),
          }))}
        />
        <OpsMoreInfo testID="ShiftLogScreen#moreInfo">
          <OpsInfoLine label="Cửa hàng" value={shift.storeName} />
          <OpsInfoLine label="Khung giờ ca" value={hours} last />
        </OpsMoreInfo>
        {!shiftClosed && (
          <OpsNote title="Ca chưa kết">
            Sổ đang phản ánh hiện trạng của ca đang chạy. Bấm Kết ca ở thanh vai demo để khép ca rồi đọc lại sổ.
          </OpsNote>
        )}
        {GROUPS.map((key) => (
          <View key={key} onLayout={({ nativeEvent }) => (tops.current[key] = nativeEvent.layout.y)}>
            <OpsGroupLabel title={OPS_SHIFT_LOG_GROUP[key]} count={groups[key].length} />
            {groups[key].length === 0 && <OpsHint style={styles.line}>{LOOKS[key].empty}</OpsHint>}
            {groups[key].map((task) => (
              <OpsTaskRow
                key={task.id}
                testID={`ShiftLogScreen#row-${task.id}`}
                task={task}
                nowIso={nowIso}
                shiftDayIso={shift.startIso}
                meta={metaOf(key, task, data)}
                onPress={() => goOpsTask(task.id)}
              />
            ))}
          </View>
        ))}
        <OpsHint style={styles.line}>
          Sổ kết ca chỉ để đọc — không sửa được gì ở đây. Mở từng dòng để xem chi tiết công việc và lịch sử thao tác đầy
          đủ.
        </OpsHint>
      </ScrollView>
    </OpsScreen>
  );
}

/** Why the task is in its group. */
function metaOf(key: OpsShiftLogGroupKey, task: OpsTask, data: OpsMockData): string | undefined {
  const { closeNote, handover, reviewDeadlineIso, ownerName, assignedByName, escalated, exposedToAssigner } = task;
  // `??` falls back for null and undefined only; an empty note would be kept as it is.
  if (key === 'missed') return closeNote ?? 'Việc của riêng ca, không quan trọng, hết ca chưa được làm';
  // Undefined if the task has no handover, and the row then gets no such text.
  if (key === 'handover') return handover?.doneSummary;
  // Two facts are shown: the deadline, or that none is set, and then who holds the queue.
  if (key === 'awaitingReview') {
    const deadline = reviewDeadlineIso
      ? `Duyệt trước ${opsWhen(reviewDeadlineIso, data.shift.startIso)}`
      : 'Chưa đặt hạn nghiệm thu';
    return `${deadline} · ${reviewHolderName(data, task)} đang giữ hàng chờ`;
  }
  // Up to three parts, where missing ones are filtered out so that no stray dot remains. The
  // escalation wins over `exposedToAssigner` if both are set. An escalated task without owner or
  // assigner gives 'Chưa ai nhận · việc quan trọng chưa xong, đã báo lên cấp trên'.
  if (key === 'openOffShift')
    return [
      ownerName ? `${ownerName} đang giữ` : 'Chưa ai nhận',
      assignedByName && `${assignedByName} giao`,
      escalated
        ? 'việc quan trọng chưa xong, đã báo lên cấp trên'
        : exposedToAssigner && 'người giao và quản lý cửa hàng cùng thấy',
    ]
      .filter(Boolean)
      .join(' · ');
  // What is left is 'closed', which needs no reason.
  return undefined;
}

const styles = StyleSheet.create({ line: { marginHorizontal: 16, marginVertical: 4 } });
