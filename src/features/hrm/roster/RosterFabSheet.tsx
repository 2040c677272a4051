import { HrmMenuRow, HrmSheet } from '@/components/hrm';

type Props = { onAssignManual: () => void; onCopyWeek: () => void; onClose: () => void };

/** Offers the two ways to create shifts. The caller closes the sheet when one is chosen. */
export const RosterFabSheet = ({ onAssignManual, onCopyWeek, onClose }: Props) => (
  <HrmSheet title="Tạo ca làm việc" snapPoint={38} onClose={onClose}>
    <HrmMenuRow
      leadingIcon="add-circle-outline"
      leadingTone="brand"
      title="Xếp ca thủ công"
      subtitle="Chọn 1 NV, 1 ngày và ca mẫu"
      onPress={onAssignManual}
    />
    <HrmMenuRow
      last
      leadingIcon="copy-outline"
      title="Sao chép tuần"
      subtitle="Copy lịch tuần đã ổn định sang tuần mới"
      onPress={onCopyWeek}
    />
  </HrmSheet>
);
