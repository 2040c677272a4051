import { formatClock, formatDay } from '@/utils/calendarDays';
import { RetryRow } from './RetryRow';

type Props = { query: { isError: boolean; dataUpdatedAt: number; refetch: () => Promise<unknown> } };

/** Shown with figures that couldn't be refreshed, so that old ones don't pass for current ones. */
export function OutdatedRow({ query: { isError, dataUpdatedAt, refetch } }: Props) {
  if (!isError || !dataUpdatedAt) return null;
  const then = new Date(dataUpdatedAt);
  return (
    <RetryRow
      text={`Chưa tải lại được. Đây là dữ liệu lúc ${formatClock(then)} ngày ${formatDay(then)}.`}
      onRetry={() => void refetch()}
    />
  );
}
