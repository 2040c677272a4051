/*
 * Lists tasks that a cancellation left open in one sheet, where each `CascadeRow` sends its own
 * decision. The list itself keeps no track of what has been decided, so it can be closed at any
 * time.
 */
import { useRef } from 'react';
import { View } from 'react-native';
import { CButton } from '@/components/CButton';
import type { CommonBottomSheetRef } from '@/components/CommonBottomSheet';
import { HrmCallout, HrmSheet } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { CascadeRow } from './CascadeRow';

type Props = {
  visible: boolean;
  /**
   * The rows get no bulk request, so they decide by the rules for a cancelled event.
   */
  tasks: readonly VaskTask[];
  /** What caused the cancellation. */
  sourceLabel?: string;
  onClose: () => void;
};

/** The tasks that a cancellation has left open, to be decided one by one. */
export function CascadeDecisionListDialog({ visible, tasks, sourceLabel, onClose }: Props) {
  const sheet = useRef<CommonBottomSheetRef>(null);
  if (!visible) return null;
  // Lacks its first letter: it starts the sentence with "P", or follows the cause with "p".
  const what = 'hần chứa đầu việc quan trọng hoặc đang dở cần bạn quyết từng dòng.';
  return (
    <HrmSheet
      ref={sheet}
      title="Phần dở chờ quyết"
      snapPoint="75%"
      onClose={onClose}
      footer={<CButton fullWidth variant="outline" title="Đóng" onPress={() => sheet.current?.close()} />}
    >
      <View style={hrmLayout.content}>
        <HrmCallout>{sourceLabel ? `Tự huỷ vì ${sourceLabel} — p${what}` : `P${what}`}</HrmCallout>
        {tasks.map((task) => (
          <CascadeRow key={task.id} task={task} />
        ))}
      </View>
    </HrmSheet>
  );
}
