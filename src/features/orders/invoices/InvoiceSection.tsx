import { CButton } from '@/components/CButton';
import { CText } from '@/components/CText';
import { R } from '@/theme/R';
import { InvoiceInfoSummary } from './InvoiceInfoSummary';
import type { ChargeInvoice } from './useChargeInvoice';

type Props = {
  invoice: ChargeInvoice;
  /** Leaves the bill request for the search of a customer. */
  onSelectCustomer: () => void;
};

/** To whom the order's VAT invoice is written. */
export function InvoiceSection({ invoice: { state, snapshot }, onSelectCustomer }: Props) {
  if (state === 'NO_CUSTOMER')
    return (
      <>
        <CText color={R.colors.red}>Đơn xuất hoá đơn phải có khách hàng</CText>
        <CButton title="Chọn khách hàng" variant="danger" onPress={onSelectCustomer} />
      </>
    );
  if (!snapshot) return <CText color={R.colors.darkBlue64}>Đơn chưa có thông tin xuất hoá đơn.</CText>;
  return <InvoiceInfoSummary invoice={1} snapshot={snapshot} isPaid />;
}
