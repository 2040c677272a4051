/*
 * Offers the active template sets of a store in a searchable sheet and hands the whole chosen set,
 * tasks included, to the parent. The wrapper mounts the inner sheet only while it is visible, and
 * that mount starts the fetch.
 */
import { HrmSelectSheet } from '@/components/hrm';
import type { VaskEventTaskTemplateSet } from '@/utils/vask/operationRecords';
import { useActiveEventTaskTemplateSetsQuery } from '../data/useEventSetQueries';
import { setSizeText } from './eventSetRules';

type Props = {
  visible: boolean;
  locationId: string;
  selectedId?: string;
  onSelect: (set: VaskEventTaskTemplateSet) => void;
  onClose: () => void;
};

/**
 * Closing unmounts the sheet. If it stayed mounted and only hid itself, `refetchOnMount` would not
 * run at the next opening.
 */
export const TemplateSetSheet = ({ visible, ...sheet }: Props) => visible && <OpenSheet {...sheet} />;

function OpenSheet({ locationId, selectedId, onSelect, onClose }: Omit<Props, 'visible'>) {
  const {
    data: sets,
    isLoading,
    isError,
  } = useActiveEventTaskTemplateSetsQuery(
    { locationId },
    // Fetched at each opening, also after a failure.
    { refetchOnMount: 'always' },
  );
  const emptyText = () => {
    // Loading and failure come first, so that an empty list isn't taken for a store without any
    // sets.
    if (isLoading) return 'Đang tải danh sách bộ…';
    if (isError) return 'Chưa lấy được danh sách bộ công việc mẫu — thử lại sau';
    return 'Chưa có bộ theo sự kiện nào đang hiệu lực và vận hành được tại cửa hàng này.';
  };
  return (
    <HrmSelectSheet
      visible
      title="Chọn bộ công việc mẫu theo sự kiện"
      searchable
      searchPlaceholder="Tìm theo tên bộ"
      items={(sets ?? []).map((set) => ({ id: set.id, title: set.name, subtitle: setSizeText(set) }))}
      selectedId={selectedId}
      emptyText={emptyText()}
      onSelect={(chosen) => {
        // The sheet reports only an ID. If a refetch has removed that set meanwhile, the tap does
        // nothing.
        const set = sets?.find(({ id }) => id === chosen);
        if (set) onSelect(set);
      }}
      onClose={onClose}
    />
  );
}
