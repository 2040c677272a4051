/*
 * Switches between two headers: in selection mode, back calls onExitSelect and the title counts
 * the selected requests; otherwise the normal title appears, with its subtitle in the danger tone
 * once anything is overdue.
 */
import { HrmHeader, HrmToolbarButton } from '@/components/hrm';

type Props = {
  subtitle?: string;
  /** How many of the requests are overdue. */
  overdue: number;
  canSelect: boolean;
  selectMode: boolean;
  selectedCount: number;
  /**
   * A tab's header has no back button outside selection mode.
   */
  asTab: boolean;
  onEnterSelect: () => void;
  onExitSelect: () => void;
};

export const InboxHeader = ({
  subtitle,
  overdue,
  canSelect,
  selectMode,
  selectedCount,
  asTab,
  onEnterSelect,
  onExitSelect,
}: Props) =>
  selectMode ? (
    <HrmHeader title={`Đã chọn ${selectedCount}`} onBack={onExitSelect} />
  ) : (
    <HrmHeader
      title="Duyệt đơn"
      canGoBack={!asTab}
      subtitle={subtitle}
      subtitleTone={overdue > 0 ? 'danger' : 'default'}
      right={canSelect && <HrmToolbarButton icon="checkbox-outline" label="Chọn nhiều" onPress={onEnterSelect} />}
    />
  );
