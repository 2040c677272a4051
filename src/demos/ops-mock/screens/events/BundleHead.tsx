/*
 * Draws the head of a set: name, status label, the event's time and place, and how many tasks are
 * closed, as text and as a bar.
 */
import { View } from 'react-native';
import { Label, ProgressBar } from '@/components/design';
import { Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { bundleProgress, type OpsBundle, opsWhen, useOpsData } from '../..';
import { OC, OPS_TEXT, OpsHead, OpsHint } from '../../components';

/**
 * Keyed by the set's status, so a new status needs an entry here. The elements take no props from
 * a set and can be built once.
 */
const STATUS_LABEL = {
  'da-huy': <Label startDot>Đã huỷ</Label>,
  xong: (
    <Label startDot color="success">
      Xong
    </Label>
  ),
  'dang-chay': (
    <Label startDot color="info">
      Đang chạy
    </Label>
  ),
};

/** The name, status, event and progress of a set. */
export function BundleHead({ bundle: { id, name, status, eventTimeIso, eventPlace } }: { bundle: OpsBundle }) {
  const data = useOpsData();
  // With 3 of 4 closed, the text reads "3 / 4", the hint says 1 is left and the bar gets 75. A
  // total of 0 is passed on as 0, since dividing 0 by 0 would give NaN.
  const { closed, total } = bundleProgress(data, id);
  const isDone = closed === total;
  // Empty parts are dropped before joining, so a lone place has no stray separator. If both are
  // missing, the string is empty and the line is hidden.
  const event = [opsWhen(eventTimeIso, data.shift.startIso), eventPlace].filter(Boolean).join(' · ');
  return (
    <OpsHead name={name} right={STATUS_LABEL[status]}>
      {!!event && <OpsHint>{event}</OpsHint>}
      <View style={hrmLayout.spread}>
        <Text weight="semibold" {...OPS_TEXT.small} color={OC.text.primary}>
          {`${closed} / ${total} việc đã đóng`}
        </Text>
        <OpsHint>{isDone ? 'Bộ đã xong' : `còn ${total - closed}`}</OpsHint>
      </View>
      <ProgressBar value={total && (closed / total) * 100} color={isDone ? OC.success.main : OC.primary.main} />
    </OpsHead>
  );
}
