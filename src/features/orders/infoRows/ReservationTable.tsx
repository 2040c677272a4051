/*
 * Shows the tables of a reservation by name, joined with a hyphen, as in "A1-A2", or "_" if there
 * are none.
 */
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { R } from '@/theme/R';
import type { PickedTable } from '@/utils/transform/transformTable';
import { InfoRow, InfoText } from './InfoRow';

const { colors, values } = R;

/**
 * `tables` may be missing, null or empty, all shown alike. `onRequestChange` matters only with
 * `editable`, since the button isn't drawn otherwise.
 */
type Props = { tables?: readonly PickedTable[] | null; editable?: boolean; onRequestChange?: () => void };

/** Shows only the names. The caller opens its own picker. @public */
export const ReservationTable = ({ tables, editable = false, onRequestChange }: Props) => (
  <InfoRow
    title="Bàn/Phòng"
    control={
      editable && (
        <CTouchable
          accessibilityRole="button"
          accessibilityLabel="Thay đổi bàn/phòng"
          hitSlop={{ top: values.padding, bottom: values.padding }}
          onPress={onRequestChange}
        >
          <CText type="medium" size="small" color={colors.primary}>
            Thay đổi
          </CText>
        </CTouchable>
      )
    }
  >
    <InfoText>{tables?.length ? tables.map(({ name }) => name).join('-') : '_'}</InfoText>
  </InfoRow>
);
