/*
 * Shows the form for a new customer, with optional invoice details. The values and the actions
 * come from `useCustomerForm`, and each text field sends back a patch with just the field that was
 * edited. The screen itself only keeps whether the gender picker is open. When the form calls back
 * with a customer, the callback passes it on under `pendingCustomer`, the key from which
 * `usePickedChoices` fills the customer of the new order.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { FormScrollView } from '@/components/FormScrollView';
import { GenderPickerModal } from '@/components/GenderPickerModal';
import { KeyboardArea } from '@/components/KeyboardArea';
import { Labelled } from '@/components/LabelledInput';
import { Header } from '@/components/layout/Header';
import { Page } from '@/components/layout/Page';
import { VMAuthInput } from '@/components/widgets/VMAuthInput';
import { dismissKeyboard } from '@/platform/keyboard';
import { R } from '@/theme/R';
import { useRouteParam } from '@/hooks/useRouteParam';
import { useHandBack } from '../choices/useHandBack';
import { InvoiceProfileForm } from '../invoices/InvoiceProfileForm';
import { useCustomerForm } from './useCustomerForm';

const { colors, values } = R;

/** Creates an account for a guest and hands the new customer to the order. */
export function CreateCustomerScreen() {
  // Only its presence matters here: it decides whether the customer is handed back, and its value
  // isn't used as a destination.
  const previousRoute = useRouteParam('previousRoute');
  // Also closes the search, which has found nobody.
  const handBack = useHandBack(2);
  // Without a previous route an empty object is handed back, so no customer is chosen for anyone.
  // An empty phone is left out altogether: `phone && { phone }` then spreads nothing, and
  // `usePickedChoices` treats a missing phone in the same way.
  const form = useCustomerForm(useRouteParam('phone'), ({ id, name, phone }) =>
    handBack(previousRoute ? { pendingCustomer: { id, name, ...(phone && { phone }) } } : {}),
  );
  const [isPickingGender, setIsPickingGender] = useState(false);
  // `gender` may be undefined until one is chosen. Its name is shown in the form, and its id marks
  // the current choice in the modal.
  const { fields, change, gender } = form;

  return (
    <Page>
      <Header title="Tạo khách hàng" centerTitle={false} isWhite />
      <KeyboardArea>
        <FormScrollView contentContainerStyle={styles.form}>
          <Labelled label="Tên" required>
            <VMAuthInput
              accessibilityLabel="Tên"
              placeholder="Nhập tên khách hàng"
              autoCapitalize="words"
              value={fields.firstName}
              onChangeText={(firstName) => change({ firstName })}
            />
          </Labelled>
          <Labelled label="Họ">
            <VMAuthInput
              accessibilityLabel="Họ"
              placeholder="Nhập họ khách hàng"
              autoCapitalize="words"
              value={fields.lastName}
              onChangeText={(lastName) => change({ lastName })}
            />
          </Labelled>
          <Labelled label="Số điện thoại" required>
            <VMAuthInput
              accessibilityLabel="Số điện thoại"
              keyboardType="phone-pad"
              value={fields.phone}
              onChangeText={(phone) => change({ phone })}
            />
          </Labelled>
          <CustomerPicker
            title="Giới tính"
            placeholder="Chọn giới tính"
            value={gender?.name}
            onPress={() => {
              // A text field may still have the focus, so the keyboard is put away before the
              // picker opens.
              dismissKeyboard();
              setIsPickingGender(true);
            }}
          />
          <CustomerPicker
            title="Ngày sinh"
            placeholder="Chọn ngày sinh"
            value={fields.birthday}
            onPress={form.pickBirthday}
          />
          {form.hasInvoice ? (
            <InvoiceBox onRemove={form.closeInvoice}>
              <InvoiceProfileForm
                value={form.invoice.value}
                errors={form.invoice.errors}
                onChange={form.invoice.change}
              />
            </InvoiceBox>
          ) : (
            <CTouchable accessibilityRole="button" style={styles.add} onPress={form.openInvoice}>
              <CText size="small" color={colors.primaryStrong} style={styles.centred}>
                + Thêm thông tin xuất hoá đơn (không bắt buộc)
              </CText>
            </CTouchable>
          )}
          <CButton title="Tạo khách hàng" disabled={form.isBusy} onPress={form.submit} />
        </FormScrollView>
      </KeyboardArea>
      <GenderPickerModal
        visible={isPickingGender}
        selectedGenderId={gender?.id}
        onSelectGender={form.setGender}
        onClose={() => setIsPickingGender(false)}
      />
    </Page>
  );
}

/**
 * `value` is optional because a gender or birthday may not have been chosen yet.
 */
type PickerProps = { title: string; placeholder: string; value?: string; onPress: () => void };

/**
 * Sits among the inputs but is a button: the value can't be typed and changes only through what
 * `onPress` opens. `||` instead of `??` makes an empty string show the placeholder too. The
 * accessibility label joins title and value, since the visible text alone wouldn't tell which
 * field it is: before a choice it reads "Giới tính: Chọn giới tính".
 */
const CustomerPicker = ({ title, placeholder, value, onPress }: PickerProps) => (
  <Labelled label={title}>
    <CTouchable
      accessibilityRole="button"
      accessibilityLabel={`${title}: ${value || placeholder}`}
      style={styles.picker}
      onPress={onPress}
    >
      <CText color={value ? colors.black() : colors.darkBlue64} style={styles.value}>
        {value || placeholder}
      </CText>
      <CText size="small" color={colors.darkBlue64}>
        ▼
      </CText>
    </CTouchable>
  </Labelled>
);

/**
 * Holds no state of its own. `onRemove` is the form's `closeInvoice`, and whenever `hasInvoice` is
 * false the screen shows the dashed button in place of this box.
 */
const InvoiceBox = ({ onRemove, children }: { onRemove: () => void; children: ReactNode }) => (
  <View style={styles.box}>
    <View style={styles.boxTitle}>
      <CText type="semiBold" style={styles.value}>
        Thông tin xuất hoá đơn
      </CText>
      <CTouchable accessibilityRole="button" style={styles.remove} onPress={onRemove}>
        <CText type="medium" color={colors.darkBlue64}>
          Bỏ
        </CText>
      </CTouchable>
    </View>
    {children}
  </View>
);

/**
 * `value` is used by the picker text and by the invoice heading: with `flex: 1` it takes the free
 * width and pushes the arrow or the remove button to the right edge. The buttons `add` and
 * `remove` have minimum sizes of 48, so they can grow with larger text, while `picker` has a fixed
 * height.
 */
const styles = StyleSheet.create({
  form: { gap: 20, padding: values.padding },
  picker: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: values.padding,
    borderWidth: 1,
    borderColor: colors.darkBlue32,
    borderRadius: values.borderRadius,
  },
  value: { flex: 1 },
  centred: { textAlign: 'center' },
  add: {
    minHeight: 48,
    padding: values.paddingSmall,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.primary,
    borderRadius: values.borderRadius,
  },
  box: {
    gap: values.paddingSmall,
    padding: 12,
    borderWidth: 1,
    borderColor: colors.darkBlue16,
    borderRadius: values.borderRadius,
  },
  boxTitle: { flexDirection: 'row', alignItems: 'center' },
  remove: { minWidth: 48, minHeight: 48, alignItems: 'center', justifyContent: 'center' },
});
