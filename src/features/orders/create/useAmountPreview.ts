import { useEffect, useEffectEvent, useState } from 'react';
import type { OrderAmountPreview } from '@/services/apis/orderApi';
import { useCreateOrderStore } from '@/stores/useCreateOrderStore';
import { useNewest } from '@/utils/useNewest';
import { isObjectEmpty } from '@/utils/validators';
import { usePreviewOrderAmountMutation } from '../data/useOrderQueries';
import { cartLines } from './createOrderRequest';

/** A run of taps on quantities costs one request. */
const WAIT = 400;

/** What the dishes of the new order cost, as the service says. */
export function useAmountPreview() {
  const lines = useCreateOrderStore((state) => state.orderProducts);
  const { mutateAsync, isPending } = usePreviewOrderAmountMutation();
  const [preview, setPreview] = useState<OrderAmountPreview | null>(null);
  const begin = useNewest();
  const hasLines = !isObjectEmpty(lines);
  if (!hasLines && preview) setPreview(null);

  const ask = useEffectEvent(async () => {
    const isNewest = begin();
    // The mutation tells of a failure, and the last amounts stay.
    const answer = await mutateAsync({ product: cartLines(lines) }).catch(() => undefined);
    if (answer && isNewest()) setPreview(answer.data.data ?? null);
  });
  useEffect(() => {
    if (!hasLines) return void begin();
    const timer = setTimeout(() => void ask(), WAIT);
    return () => clearTimeout(timer);
  }, [lines, hasLines, begin]);

  return { hasLines, preview, isAsking: isPending };
}
