/*
 * Lists the stores to pick from, searchable, while `sheetOpen` is set. It must get the same
 * `choice` as the picker, whose tap sets that state; without `canPick` nothing is rendered.
 */
import { HrmSelectSheet } from '@/components/hrm';
import type { VaskStoreChoice } from './useStoreSheet';

type Props = { choice: VaskStoreChoice };

/** What `VaskStorePicker` opens. Mount it at the screen's root. */
export const VaskStorePickerSheet = ({
  choice: { canPick, locationId, stores, sheetOpen, setSheetOpen, select },
}: Props) =>
  canPick && (
    <HrmSelectSheet
      visible={sheetOpen}
      title="Chọn cửa hàng"
      items={stores.map(({ id, name, code }) => ({ id, title: name, subtitle: code }))}
      selectedId={locationId}
      searchable
      searchPlaceholder="Tìm theo tên hoặc mã cửa hàng"
      onSelect={select}
      onClose={() => setSheetOpen(false)}
    />
  );
