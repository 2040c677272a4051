/*
 * Renders the inputs for a buyer's invoice details from a table of fields. The parent owns the
 * values and the errors: each keystroke hands back a complete new form, and nothing is checked or
 * cleaned here.
 */
import { StyleSheet, type TextInputProps, View } from 'react-native';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { LabelledInput } from '@/components/LabelledInput';
import { CheckBox } from '@/components/widgets/CheckBox';
import type { InvoiceField, InvoiceForm, InvoiceFormErrors } from './invoiceRules';

/**
 * The order here is the order on the screen. It differs from the order in which errors are
 * reported, where the buyer's name comes before the address. `required` only goes to the input;
 * the fields marked with it must match those with a `missing` message in invoiceRules.
 */
const INVOICE_FORM_FIELDS: readonly ({ field: InvoiceField; label: string; required?: boolean } & Pick<
  TextInputProps,
  'placeholder' | 'keyboardType' | 'autoCapitalize' | 'multiline'
>)[] = [
  {
    field: 'tax_code',
    label: 'Mã số thuế',
    required: true,
    placeholder: '10 số, 10 số-3 số hoặc 12 số',
    // On Android, this keyboard has both digits and a dash.
    keyboardType: 'phone-pad',
  },
  {
    field: 'company_name',
    label: 'Tên đơn vị (công ty / hộ kinh doanh)',
    required: true,
    placeholder: 'VD: CÔNG TY TNHH ABC',
    autoCapitalize: 'characters',
  },
  {
    field: 'address',
    label: 'Địa chỉ',
    required: true,
    placeholder: 'Địa chỉ theo đăng ký thuế',
    multiline: true,
  },
  { field: 'buyer_name', label: 'Người mua hàng', placeholder: 'Không bắt buộc', autoCapitalize: 'words' },
  {
    field: 'email',
    label: 'Email nhận hoá đơn',
    placeholder: 'VD: ketoan@congty.vn',
    keyboardType: 'email-address',
  },
  { field: 'phone', label: 'Số điện thoại', placeholder: 'Không bắt buộc', keyboardType: 'phone-pad' },
];

type Props = {
  value: InvoiceForm;
  /**
   * Fields without an entry show no error.
   */
  errors?: InvoiceFormErrors;
  onChange: (value: InvoiceForm) => void;
  isDefault?: boolean;
  /** If set, the profile can be made the customer's default. */
  onToggleDefault?: () => void;
};

/**
 * A change copies the last rendered value and replaces one field, so the parent must store the
 * result before the next change. The row around the checkbox enlarges the touch area but isn't
 * accessible itself, so that screen readers meet one control and not two.
 */
export const InvoiceProfileForm = ({ value, errors = {}, onChange, isDefault = false, onToggleDefault }: Props) => (
  <View style={styles.form}>
    {INVOICE_FORM_FIELDS.map(({ field, label, required, ...input }) => (
      <LabelledInput
        {...input}
        key={field}
        label={label}
        required={required}
        error={errors[field]}
        value={value[field]}
        onChangeText={(text) => onChange({ ...value, [field]: text })}
      />
    ))}
    {onToggleDefault && (
      <CTouchable accessible={false} style={styles.toggle} onPress={onToggleDefault}>
        <CheckBox accessibilityLabel="Đặt làm mặc định" size={16} checked={isDefault} onChange={onToggleDefault} />
        <CText>Đặt làm mặc định</CText>
      </CTouchable>
    )}
  </View>
);

const styles = StyleSheet.create({
  form: { gap: 12 },
  toggle: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 12 },
});
