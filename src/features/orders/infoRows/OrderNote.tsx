import { router } from 'expo-router';
import { InfoRow, InfoText } from './InfoRow';

type Props = {
  note?: string | null;
  editable?: boolean;
  /** Only for an open order. */
  orderId?: number | string;
  /** Only marks a new order. It is never called: the note sheet stores the note itself. */
  onChange?: (note: string) => void;
};

export function OrderNote({ note, editable = false, orderId, onChange }: Props) {
  const write = () =>
    router.push({
      pathname: '/(modals)/order-product-note',
      params: {
        note: note || '',
        autoGoback: 'true',
        isOrderNote: 'true',
        context: onChange ? 'create-order' : 'order-detail',
        ...(orderId !== undefined && { orderId: String(orderId) }),
      },
    });
  return (
    <InfoRow title="Ghi chú" onChange={editable && write}>
      <InfoText>{note}</InfoText>
    </InfoRow>
  );
}
