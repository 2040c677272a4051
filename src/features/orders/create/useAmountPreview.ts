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
  const [isOutdated, setIsOutdated] = useState(false);
  const begin = useNewest();
  const hasLines = !isObjectEmpty(lines);
  if (!hasLines && preview) setPreview(null);

  const ask = useEffectEvent(async () => {
    const isNewest = begin();
    try {
      const { data } = await mutateAsync({ product: cartLines(lines) });
      if (!isNewest()) return;
      setPreview(data.data ?? null);
      setIsOutdated(false);
    } catch {
      // The mutation has told of it, and the last amounts stay.
      if (isNewest()) setIsOutdated(true);
    }
  });
  useEffect(() => {
    if (!hasLines) return void begin();
    const timer = setTimeout(() => void ask(), WAIT);
    return () => clearTimeout(timer);
  }, [lines, hasLines, begin]);

  return {
    hasLines,
    preview,
    isAsking: isPending,
    /** The amounts are those of the dishes before their last change. */
    isOutdated: isOutdated && !!preview,
  };
}
