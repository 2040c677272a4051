import { useState } from 'react';
import { showToast } from '@/platform/toast';
import type { InvoiceProfile } from '@/services/apis/customerApi';
import { errorMessage } from '@/services/apis/errorMessage';
import { MAY_HAVE_ARRIVED } from '@/services/query/lostAnswer';
import { useSureWrite } from '@/services/query/useSureWrite';
import type { Customer } from '@/utils/transform/transformCustomer';
import {
  buildChargeInvoiceInfo,
  type ChargeInvoiceResult,
  emptyInvoiceForm,
  pickInitialProfileId,
  profileToForm,
  resolveChargeInvoiceState,
  toInvoicePayload,
} from './invoiceRules';
import type { InvoiceSnapshot } from './invoiceSummary';
import { useInvoiceForm } from './useInvoiceForm';
import {
  type InvoiceProfileRequest,
  useInvoiceProfilesQuery,
  useSaveInvoiceProfileMutation,
} from './useInvoiceProfiles';

type Options = {
  customer: Customer;
  /** The invoice details that the order already has. */
  snapshot?: InvoiceSnapshot | null;
  isPaid: boolean;
  /** A VAT invoice is asked for. */
  isWanted: boolean;
};

const none: InvoiceProfile[] = [];

/** Whether the service has the profile as it was sent. */
const isSaved = (profile: InvoiceProfile, { customer_id: _, is_default, id: _id, ...details }: InvoiceProfileRequest) =>
  (!is_default || Number(profile.is_default) === 1) &&
  Object.entries(details).every(([field, value]) => (profile[field as keyof typeof details] || null) === value);

/** The buyer's details for a bill's VAT invoice: one of the customer's profiles, or a form if they have none. */
export function useChargeInvoice({ customer, snapshot, isPaid, isWanted }: Options) {
  const customerId = customer.id;
  const buyerName = customerId ? customer.name : undefined;
  const query = useInvoiceProfilesQuery(customerId, isWanted && !isPaid);
  const profiles = query.data ?? none;
  const state = resolveChargeInvoiceState({ customerId, isPaid, profileCount: profiles.length });
  // An older answer isn't enough to say that a customer has no profile: another phone may have added one.
  const isLoading = state === 'NEW' && query.isFetching;
  const hasFailed = state === 'NEW' && !isLoading && query.isError;

  const [selectedProfileId, select] = useState<number | null>(null);
  const initial = pickInitialProfileId({ customerId, profiles, snapshot });
  // If another phone has since chosen a profile for the order, that one is selected.
  const used = snapshot?.customer_invoice_profile_id;
  const [lastUsed, setLastUsed] = useState(used);
  if (used !== lastUsed) {
    setLastUsed(used);
    select(initial);
  }
  if (selectedProfileId !== initial && !profiles.some(({ id }) => id === selectedProfileId)) select(initial);

  const form = useInvoiceForm(buyerName);
  /** The profile that is being edited. A new one has no id yet. */
  const [draft, setDraft] = useState<{ id?: number; isDefault: boolean } | null>(null);
  // If another phone has changed the order's customer, editing ends: the profile belongs to the former one.
  const [lastCustomer, setLastCustomer] = useState(customerId);
  if (customerId !== lastCustomer) {
    setLastCustomer(customerId);
    setDraft(null);
    form.change({ ...form.value, buyer_name: buyerName ?? '' });
  }

  const { mutateAsync } = useSaveInvoiceProfileMutation();
  const {
    isBusy: isSaving,
    press,
    pressThrough,
  } = useSureWrite({
    known: () => profiles.map(({ id }) => id),
    send: (request: InvoiceProfileRequest) => mutateAsync(request),
    lookUp: async (request, known) => {
      const { data = none } = await query.refetch({ throwOnError: true });
      const candidates = data.filter(({ id }) => (request.id ? id === request.id : !known.includes(id)));
      return candidates.find((profile) => isSaved(profile, request));
    },
  });

  async function saveInvoiceProfile(): Promise<void> {
    if (!draft || form.check()) return;
    const request = {
      ...toInvoicePayload(form.value),
      customer_id: Number(customerId),
      ...(draft.id && { id: draft.id }),
      is_default: draft.isDefault,
    };
    let outcome = await press(request);
    if (outcome?.kind === 'earlierInstead') {
      // That earlier press has added the profile. What was typed since then changes it, instead of adding a second one.
      const isAdded = !outcome.request.id && !request.id;
      outcome = await pressThrough(isAdded ? { ...request, id: outcome.found.id } : request);
    }
    if (!outcome) return;
    if ('error' in outcome) {
      const message =
        outcome.kind === 'unknown'
          ? MAY_HAVE_ARRIVED
          : errorMessage(outcome.error, 'Không lưu được thông tin xuất hoá đơn');
      return showToast({ type: 'danger', icon: 'danger', message });
    }
    const saved = outcome.kind === 'done' ? outcome.answer.data?.data : outcome.found;
    if (saved?.id) select(saved.id);
    setDraft(null);
  }

  function prepare(): ChargeInvoiceResult {
    const refuse = (message: string) => ({ ok: false, message, fieldErrors: {} }) as const;
    if (state === 'PICK' && draft) return refuse('Vui lòng bấm Lưu (hoặc Huỷ) thông tin xuất hoá đơn đang nhập.');
    if (isLoading) return refuse('Đang tải thông tin xuất hoá đơn, vui lòng thử lại.');
    if (hasFailed) return refuse('Chưa tải được thông tin xuất hoá đơn của khách. Vui lòng bấm Thử lại.');
    const result = buildChargeInvoiceInfo({ state, selectedProfileId, form: form.value });
    if (!result.ok) form.setErrors(result.fieldErrors);
    return result;
  }

  return {
    state,
    snapshot,
    isLoading,
    hasFailed,
    retry: () => void query.refetch(),
    profiles,
    selectedProfileId,
    select,
    form,
    draft,
    setDraft,
    startAddInvoiceProfile: () => {
      form.change(emptyInvoiceForm({ buyer_name: buyerName }));
      setDraft({ isDefault: false });
    },
    startEditInvoiceProfile: (profile: InvoiceProfile) => {
      form.change(profileToForm(profile));
      setDraft({ id: profile.id, isDefault: Number(profile.is_default) === 1 });
    },
    isSaving,
    saveInvoiceProfile: () => void saveInvoiceProfile(),
    prepare,
  };
}
export type ChargeInvoice = ReturnType<typeof useChargeInvoice>;
