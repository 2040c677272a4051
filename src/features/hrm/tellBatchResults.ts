import type { HrmBatchResultItem } from '@/components/hrm';
import { showToast } from '@/platform/toast';

type Result = Pick<HrmBatchResultItem, 'name' | 'success'>;

const MOST_NAMES = 5;

function inWords(title: string, items: readonly Result[]): string {
  const failed = items.filter(({ success }) => !success).map(({ name }) => name);
  const done = `${title}: ${items.length - failed.length}/${items.length} thành công.`;
  if (!failed.length) return done;
  return `${done} Chưa được: ${failed.slice(0, MOST_NAMES).join(', ')}${failed.length > MOST_NAMES ? '…' : '.'}`;
}

/** Shows the results of a bulk write in a toast, for people who have left its screen. */
export function tellBatchResults(title: string, items: readonly Result[]): void {
  const isWhole = items.every(({ success }) => success);
  showToast({ type: isWhole ? 'success' : 'warning', message: inWords(title, items) });
}
