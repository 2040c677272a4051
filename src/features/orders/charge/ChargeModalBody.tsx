/*
 * Renders the scrolling part of the bill sheet as three checkbox sections: returned dishes, VAT
 * invoice and split bill. It keeps no state of its own. Values and setters come from the form
 * object that `useChargeModal` reads from context, so it has to be rendered inside
 * `ChargeModalContent`. A change here goes to the form's setters, and the footer sends from that
 * same form.
 */
import Ionicons from '@expo/vector-icons/Ionicons';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CInput } from '@/components/CInput';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { CheckBox } from '@/components/widgets/CheckBox';
import ItemSeparatorComponent from '@/components/widgets/ItemSeparatorComponent';
import { R } from '@/theme/R';
import { InvoiceSection } from '../invoices/InvoiceSection';
import { RetakeablePhoto } from '../proofs/RetakeablePhoto';
import { useChargeModal } from './ChargeModalContent';
import { returnedOf } from './billRequest';
import { RefundItem } from './RefundItem';

const { colors, values } = R;

/**
 * The returns section is left out if the order has no refundable line. A row shows the entered
 * quantity or, without an entry, what the order already contains. `??` lets an entered 0 win: a
 * line returned twice before and set back to 0 shows 0, not 2.
 */
export function ChargeModalBody() {
  const form = useChargeModal();
  return (
    <View style={styles.body}>
      {form.refundable.length > 0 && (
        <Section title="Trả hàng" isOn={form.isRefund} onSwitch={form.setIsRefund}>
          {form.refundable.map((item) => (
            <RefundItem
              key={item.id}
              item={item}
              quantity={form.productRefund[item.id] ?? returnedOf(item)}
              onChange={(quantity) => form.setRefund(item.id, quantity)}
            />
          ))}
        </Section>
      )}
      <Section
        title="Xuất hóa đơn đỏ"
        isOn={form.isVATInvoice}
        onSwitch={form.setIsVATInvoice}
        disabled={form.isInvoiceFixed}
      >
        <InvoiceSection invoice={form.invoice} onSelectCustomer={form.goSelectCustomer} />
        {!form.isPaid && <InvoicePhoto uri={form.photoUri} onPress={form.pickVATInfo} />}
      </Section>
      <ItemSeparatorComponent />
      <Section title="Tách hóa đơn" isOn={form.isSplitBill} onSwitch={form.setIsSplitBill}>
        <CInput
          accessibilityLabel="Thông tin tách hóa đơn"
          placeholder="Nhập thông tin tách hóa đơn: Số lượng hóa đơn, số tiền mỗi/từng hóa đơn..."
          multiline
          numberOfLines={4}
          value={form.splitNote}
          onChangeText={form.setSplitNote}
          style={styles.note}
        />
      </Section>
    </View>
  );
}

type SectionProps = {
  title: string;
  isOn: boolean;
  /**
   * Gets the wanted state. The section stores nothing, so the box changes only when a new `isOn`
   * comes in.
   */
  onSwitch: (on: boolean) => void;
  disabled?: boolean;
  /**
   * Unmounted while the box is not ticked. What was entered survives, because it lives in the
   * form.
   */
  children: ReactNode;
};

/** A checkbox that shows its details while it is ticked. */
const Section = ({ title, isOn, onSwitch, disabled = false, children }: SectionProps) => {
  // Shared by the row and the box, so a tap on the title counts as well. The row is not accessible
  // itself: the box carries the title as its label.
  const toggle = () => onSwitch(!isOn);
  return (
    <View style={styles.section}>
      <CTouchable accessible={false} disabled={disabled} onPress={toggle} style={styles.header}>
        <CheckBox accessibilityLabel={title} size={16} checked={isOn} disabled={disabled} onChange={toggle} />
        <CText type="medium">{title}</CText>
      </CTouchable>
      {isOn && children}
    </View>
  );
};

/**
 * Without an address, undefined or empty, the dashed button takes the photo's place. Both call the
 * same `onPress`, so an existing photo can be replaced.
 */
const InvoicePhoto = ({ uri, onPress }: { uri?: string; onPress: () => void }) => (
  <>
    <CText size="small" color={colors.darkBlue64}>
      Đính kèm ảnh (tuỳ chọn)
    </CText>
    {uri ? (
      <RetakeablePhoto uri={uri} style={styles.photo} onPress={onPress} />
    ) : (
      <CTouchable accessibilityRole="button" style={styles.take} onPress={onPress}>
        <Ionicons name="camera-outline" size={22} color={colors.primary} />
        <CText size="small" color={colors.primaryStrong}>
          Chụp ảnh thông tin xuất hoá đơn
        </CText>
      </CTouchable>
    )}
  </>
);

const styles = StyleSheet.create({
  body: { gap: 8, padding: values.padding },
  section: { gap: 10 },
  header: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 12 },
  note: {
    minHeight: 96,
    padding: 12,
    borderWidth: 1,
    borderColor: colors.slate300,
    borderRadius: values.borderRadiusLarge,
  },
  photo: { height: 200 },
  take: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.primary,
    borderRadius: values.borderRadiusLarge,
  },
});
