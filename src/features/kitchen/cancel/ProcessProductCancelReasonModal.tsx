/*
 * Shows the reason card in a dialog and passes the chosen reason to the caller, followed by a
 * request to close.
 */
import { showToast } from '@/platform/toast';
import { CancelReasonCard } from './CancelReasonCard';
import { KitchenDialog } from '../settings/KitchenDialog';
import { useCancelReason } from '@/features/orders/cancel/useCancelReason';

type Props = {
  visible: boolean;
  productName?: string | null;
  onClose: () => void;
  onConfirm: (reason: string) => void;
};

/** Asks why a dish is cancelled. Closes when the cook confirms, without waiting for the request. */
export const ProcessProductCancelReasonModal = ({ visible, ...rest }: Props) => (
  <KitchenDialog visible={visible} onClose={rest.onClose}>
    <Question {...rest} />
  </KitchenDialog>
);

function Question({ productName, onClose, onConfirm }: Omit<Props, 'visible'>) {
  const choice = useCancelReason();
  const confirm = () => {
    const { reason } = choice;
    // Null means that nothing is chosen yet. It must be tested first, as trim would throw on it.
    if (reason === null) return showToast({ type: 'danger', message: 'Vui lòng chọn lí do' });
    // Text of spaces only is refused too, but an accepted reason is passed on untrimmed.
    if (!reason.trim()) return showToast({ type: 'danger', message: 'Vui lòng nhập lý do khác' });
    onConfirm(reason);
    onClose();
  };
  return <CancelReasonCard productName={productName} choice={choice} onBack={onClose} onConfirm={confirm} />;
}
