/*
 * Shows the number of guests of a reservation, either as a field to type in or as text with a
 * change button. The count is held by the caller: the field reports each readable input and shows
 * whatever comes back.
 */
import { StyleSheet } from 'react-native';
import { CInput } from '@/components/CInput';
import { R } from '@/theme/R';
import { readGuestCount } from './guestCount';
import { InfoRow, InfoText } from './InfoRow';

const { colors, values } = R;

type Props = {
  numbOfGuest?: number | null;
  editable?: boolean;
  /** If given, the number is typed in the row. */
  onChange?: (count: number) => void;
  /** Used without `onChange`: the caller opens its own editor. */
  onRequestChange?: () => void;
};

/**
 * Typing needs both `editable` and `onChange`; any other combination gives the text row.
 */
export function ReservationGuest({ numbOfGuest, editable = false, onChange, onRequestChange }: Props) {
  if (editable && onChange)
    return (
      <InfoRow title="Số lượng khách">
        <CInput
          accessibilityLabel="Số lượng khách"
          value={numbOfGuest ? String(numbOfGuest) : ''}
          onChangeText={(text) => {
            const count = readGuestCount(text);
            // Compared with undefined, so a count of 0 is passed on too. The field shows 0 as
            // empty, and leaving it then sets the count to 1.
            if (count !== undefined) onChange(count);
          }}
          onBlur={() => numbOfGuest === 0 && onChange(1)}
          keyboardType="number-pad"
          textAlign="center"
          type="medium"
          style={styles.field}
          focusStyle={styles.focused}
        />
      </InfoRow>
    );
  return (
    <InfoRow title="Số lượng khách" onChange={editable && onRequestChange}>
      <InfoText>{numbOfGuest && numbOfGuest > 0 ? numbOfGuest : '_'}</InfoText>
    </InfoRow>
  );
}

const styles = StyleSheet.create({
  field: {
    width: 96,
    height: 48,
    borderWidth: 1,
    borderColor: colors.darkBlue16,
    borderRadius: values.borderRadius,
    textAlign: 'center',
  },
  focused: { borderColor: colors.primary },
});
