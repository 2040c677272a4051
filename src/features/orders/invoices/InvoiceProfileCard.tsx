/*
 * Draws one buyer's invoice details as a card, either from a customer's saved profile or from the
 * copy kept in an order. The callbacks decide how it behaves: with onPress the texts become a
 * radio button, with onEdit a separate edit button appears below, and without both the card is
 * read-only. It holds no state, so the parent has to pass the selection.
 */
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import type { InvoiceProfile } from '@/services/apis/customerApi';
import { R } from '@/theme/R';
import { invoiceSubtitle, invoiceTitle } from './invoiceRules';
import type { InvoiceSnapshot } from './invoiceSummary';

const { colors, values } = R;

type Props = {
  info: InvoiceProfile | InvoiceSnapshot;
  /**
   * Changes the border and background in any case, but is announced to screen readers only if
   * onPress is set.
   */
  selected?: boolean;
  /** If set, the card is a radio button. */
  onPress?: () => void;
  onEdit?: () => void;
  /**
   * Shares the bottom row with the edit button; the row is left out if both are missing.
   */
  rightLabel?: string;
};

/** The buyer's details for a VAT invoice. */
export function InvoiceProfileCard({ info, selected = false, onPress, onEdit, rightLabel }: Props) {
  // Empty if there is neither a tax code nor an email. The double negation below then yields
  // false, so no bare empty string is rendered outside a text component.
  const subtitle = invoiceSubtitle(info);
  // The dash also keeps the accessibility labels of the card and its edit button from being empty.
  const title = invoiceTitle(info) || '—';
  // Built once, so that the pressable and the read-only card have the same content. The default
  // mark goes through Number because the flag may be 1 or "1".
  const texts = (
    <>
      <View style={styles.row}>
        <CText type="medium" lineHeight="medium" numberOfLines={2} style={styles.title}>
          {title}
        </CText>
        {Number(info.is_default) === 1 && (
          <View style={styles.pill}>
            <CText size="tiny" color={colors.primaryStrong}>
              Mặc định
            </CText>
          </View>
        )}
      </View>
      {!!subtitle && (
        <CText size="small" color={colors.darkBlue64}>
          {subtitle}
        </CText>
      )}
      {!!info.address && (
        <CText size="small" lineHeight="medium" color={colors.darkBlue64} numberOfLines={2}>
          {info.address}
        </CText>
      )}
    </>
  );
  // The edit button stays outside the pressable texts, so that editing a profile doesn't also
  // select it and screen readers can reach both.
  return (
    <View style={[styles.card, selected && styles.selected]}>
      {onPress ? (
        <CTouchable
          accessibilityRole="radio"
          accessibilityLabel={title}
          aria-checked={selected}
          style={styles.texts}
          onPress={onPress}
        >
          {texts}
        </CTouchable>
      ) : (
        <View style={styles.texts}>{texts}</View>
      )}
      {(!!rightLabel || !!onEdit) && (
        <View style={[styles.row, styles.actions]}>
          <CText size="small" color={colors.darkBlue64} style={styles.title}>
            {rightLabel}
          </CText>
          {onEdit && (
            <CTouchable
              accessibilityRole="button"
              accessibilityLabel={`Sửa ${title}`}
              hitSlop={8}
              style={styles.edit}
              onPress={onEdit}
            >
              <CText type="medium" size="small" color={colors.primaryStrong}>
                Sửa
              </CText>
            </CTouchable>
          )}
        </View>
      )}
    </View>
  );
}

/**
 * `title` also stretches the right label, which pushes the edit button to the far edge even
 * without a text. The edit button's 48 by 32 minimum grows to a touch area of 64 by 48 with its
 * hitSlop of 8.
 */
const styles = StyleSheet.create({
  card: { borderWidth: 1, borderColor: colors.slate200, borderRadius: values.borderRadiusLarge },
  selected: { borderColor: colors.primary, backgroundColor: colors.primary50 },
  texts: { gap: 4, padding: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: values.paddingSmall },
  title: { flex: 1 },
  pill: {
    paddingHorizontal: values.paddingSmall,
    paddingVertical: 2,
    borderRadius: 10,
    backgroundColor: colors.primary100,
  },
  actions: { paddingLeft: 12, paddingBottom: values.paddingSmall },
  edit: { minWidth: 48, minHeight: 32, alignItems: 'center', justifyContent: 'center' },
});
