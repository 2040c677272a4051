/*
 * Chooses what a bill request shows about the VAT invoice, following the state and loading flags
 * that the invoice hook supplies. A paid order shows its copied details, and an order without a
 * customer asks for one. Otherwise the customer's profiles are listed, edited, or entered for the
 * first time. The values, the draft and the saving all live in the passed invoice object, so the
 * components here only read it and call its functions.
 */
import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { useTapGuardOnUnmount } from '@/components/hurriedTaps';
import { R } from '@/theme/R';
import { InvoiceProfileCard } from './InvoiceProfileCard';
import { InvoiceProfileForm } from './InvoiceProfileForm';
import { InvoiceWarning } from './InvoiceWarning';
import { INVOICE_MESSAGES } from './invoiceRules';
import type { ChargeInvoice } from './useChargeInvoice';

const { colors, values } = R;

type Props = {
  invoice: ChargeInvoice;
  /** Closes the bill request and opens the customer search. */
  onSelectCustomer: () => void;
};

/** The part of the bill request that shows, chooses or edits the buyer's details for the VAT invoice. */
export function InvoiceSection({ invoice, onSelectCustomer }: Props) {
  const { state, snapshot, isLoading, hasFailed, form, draft } = invoice;
  // Comes first because a paid order can't be changed, whatever its customer or the loading of
  // profiles.
  if (state === 'LOCKED')
    return snapshot ? (
      <InvoiceProfileCard info={snapshot} rightLabel="Đơn đã thu tiền — không sửa được" />
    ) : (
      <Note text="Đơn đã thu tiền, không có thông tin xuất hoá đơn." />
    );
  // Precedes the loading checks, as there are no profiles to wait for without a customer.
  if (state === 'NO_CUSTOMER')
    return (
      <InvoiceWarning
        title={INVOICE_MESSAGES.CUSTOMER_REQUIRED}
        hint="Chọn khách hàng cho đơn, rồi mở lại Yêu cầu tính tiền để chọn thông tin xuất hoá đơn."
      >
        <CButton title="Chọn khách hàng" variant="danger" onPress={onSelectCustomer} />
      </InvoiceWarning>
    );
  // Loading and failure must be handled before NEW. A profile count of zero resolves to NEW, so a
  // list that hasn't arrived could otherwise pass for a customer without profiles.
  if (isLoading) return <Note text="Đang tải thông tin xuất hoá đơn của khách..." />;
  if (hasFailed)
    return (
      <InvoiceWarning title="Chưa tải được thông tin xuất hoá đơn của khách" hint="Kiểm tra kết nối mạng rồi thử lại.">
        <CButton title="Thử lại" variant="outline" onPress={invoice.retry} />
      </InvoiceWarning>
    );
  // There is no save button here: the typed details travel with the bill request itself, where
  // buildChargeInvoiceInfo checks them.
  if (state === 'NEW')
    return (
      <>
        <Note text="Khách chưa có thông tin xuất hoá đơn. Thông tin nhập ở đây sẽ được lưu cho lần sau." />
        <InvoiceProfileForm value={form.value} errors={form.errors} onChange={form.change} />
      </>
    );
  // Only PICK is left. A draft means that a profile is being added or edited, and it replaces the
  // list until it is null again.
  return draft ? <ProfileEditor invoice={invoice} /> : <ProfileList invoice={invoice} />;
}

const Note = ({ text }: { text: string }) => (
  <CText size="small" lineHeight="medium" color={colors.darkBlue64}>
    {text}
  </CText>
);

/**
 * Pressing a card selects that profile for this bill request; its edit button opens a draft
 * instead.
 */
const ProfileList = ({ invoice }: { invoice: ChargeInvoice }) => (
  <>
    {invoice.profiles.map((profile) => (
      <InvoiceProfileCard
        key={profile.id}
        info={profile}
        selected={profile.id === invoice.selectedProfileId}
        onPress={() => invoice.select(profile.id)}
        onEdit={() => invoice.startEditInvoiceProfile(profile)}
      />
    ))}
    <CTouchable accessibilityRole="button" style={styles.add} onPress={invoice.startAddInvoiceProfile}>
      <CText type="medium" size="small" color={colors.primaryStrong}>
        + Thêm thông tin mới
      </CText>
    </CTouchable>
  </>
);

function ProfileEditor({ invoice }: { invoice: ChargeInvoice }) {
  // After a save or "Huỷ", the list of profiles appears where the buttons were.
  useTapGuardOnUnmount();
  // The form is the same object that the NEW state uses, while the draft holds only what the form
  // doesn't, such as the id and the default mark.
  const { form, draft, setDraft, isSaving, saveInvoiceProfile } = invoice;
  // Narrows the type for the code below. It has to stay after the hook above, since hooks must run
  // in the same order on each render.
  if (!draft) return null;
  // The errors are cleared too, because they live in the form and not in the draft, and could
  // otherwise show up when the editor is next opened.
  const cancel = () => {
    form.setErrors({});
    setDraft(null);
  };
  // A draft without an id is a new profile. While saving, both buttons are disabled, so the draft
  // can't be saved twice or cancelled halfway with them.
  return (
    <>
      <CText type="medium">{draft.id ? 'Sửa thông tin xuất hoá đơn' : 'Thêm thông tin xuất hoá đơn'}</CText>
      <InvoiceProfileForm
        value={form.value}
        errors={form.errors}
        onChange={form.change}
        isDefault={draft.isDefault}
        onToggleDefault={() => setDraft({ ...draft, isDefault: !draft.isDefault })}
      />
      <View style={styles.buttons}>
        <CButton title="Huỷ" variant="secondary" flex={1} disabled={isSaving} onPress={cancel} />
        <CButton title={isSaving ? 'Đang lưu...' : 'Lưu'} flex={1} disabled={isSaving} onPress={saveInvoiceProfile} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  add: {
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.primary,
    borderRadius: values.borderRadiusLarge,
  },
  buttons: { flexDirection: 'row', gap: values.paddingSmall },
});
