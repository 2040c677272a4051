/*
 * Shows the invoice details under their heading, but renders `false`, so neither heading nor
 * details, when `resolveInvoiceSummary` gives the state HIDDEN for the same facts.
 */
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { InvoiceInfoSummary } from '../invoices/InvoiceInfoSummary';
import { type InvoiceFacts, resolveInvoiceSummary } from '../invoices/invoiceSummary';

export const InvoiceSummarySection = (facts: Omit<InvoiceFacts, 'isPaid'>) =>
  resolveInvoiceSummary(facts).state !== 'HIDDEN' && (
    <View style={styles.section}>
      <CText type="medium">Thông tin xuất hoá đơn</CText>
      <InvoiceInfoSummary {...facts} />
    </View>
  );

const styles = StyleSheet.create({ section: { gap: 8 } });
