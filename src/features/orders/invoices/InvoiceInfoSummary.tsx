import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { R } from '@/theme/R';
import { type InvoiceFacts, resolveInvoiceSummary } from './invoiceSummary';

const { colors, values } = R;

const warnings = {
  NO_CUSTOMER: 'Đơn xuất hoá đơn phải có khách hàng',
  MISSING: 'Đơn xuất hoá đơn chưa có thông tin xuất hoá đơn của khách hàng hiện tại',
};

/** The VAT invoice details of an order, to read. */
export function InvoiceInfoSummary(facts: InvoiceFacts) {
  const summary = resolveInvoiceSummary(facts);
  switch (summary.state) {
    case 'HIDDEN':
      return null;
    case 'PAID_NO_INFO':
      return (
        <CText size="small" color={colors.darkBlue64}>
          Đơn đã thu tiền, không có thông tin xuất hoá đơn.
        </CText>
      );
    case 'READY': {
      const { company_name, tax_code, email, address } = summary.info;
      const subtitle = [tax_code && `MST ${tax_code}`, email].filter(Boolean).join(' · ');
      return (
        <View style={styles.box}>
          <CText type="medium" numberOfLines={2}>
            {company_name || '—'}
          </CText>
          {!!subtitle && (
            <CText size="small" color={colors.darkBlue64}>
              {subtitle}
            </CText>
          )}
          {!!address && (
            <CText size="small" color={colors.darkBlue64} numberOfLines={2}>
              {address}
            </CText>
          )}
        </View>
      );
    }
    default:
      return (
        <View style={[styles.box, styles.warning]}>
          <CText type="medium" size="small" color={colors.red}>
            {warnings[summary.state]}
          </CText>
          <CText size="small" color={colors.red}>
            Bổ sung thông tin xuất hoá đơn cho đơn (Yêu cầu tính tiền / Cập nhật trả hàng, hoặc trên POS) rồi mới thu
            tiền.
          </CText>
        </View>
      );
  }
}

const styles = StyleSheet.create({
  box: {
    gap: 4,
    padding: 12,
    borderWidth: 1,
    borderColor: colors.slate200,
    borderRadius: values.borderRadiusLarge,
  },
  warning: { borderColor: colors.red, backgroundColor: colors.colorWithAlpha({ color: colors.red, alpha: 0.05 }) },
});
