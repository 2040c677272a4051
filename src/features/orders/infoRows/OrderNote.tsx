import { router } from 'expo-router';
import { InfoRow, InfoText } from './InfoRow';

type Props = {
  note?: string | null;
  editable?: boolean;
  /** Of an open order. */
  orderId?: number | string;
  /** Marks a new order; the note sheet itself stores what is written. */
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
