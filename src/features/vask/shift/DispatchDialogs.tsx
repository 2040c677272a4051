import { BulkCancelApprovalDialog } from '../decisions/BulkCancelApprovalDialog';
import { DeadlineExtensionApprovalDialog } from '../decisions/DeadlineExtensionApprovalDialog';
import type { RequestRow } from './DispatchRowView';

type Props = {
  /** As it was when tapped: once decided it leaves the list, but its important tasks may still wait for a decision. */
  open?: RequestRow & { storeId: string };
  onClose: (kind: RequestRow['kind']) => void;
};

/** The dialogs in which a manager decides on the requests in the dispatch. */
export function DispatchDialogs({ open, onClose }: Props) {
  if (open?.kind === 'bulkCancel') {
    const { request, storeId, sessionLabel } = open;
    return (
      <BulkCancelApprovalDialog visible {...{ request, storeId, sessionLabel }} onClose={() => onClose('bulkCancel')} />
    );
  }
  if (!open) return null;
  const { request, storeId } = open;
  return <DeadlineExtensionApprovalDialog visible {...{ request, storeId }} onClose={() => onClose('extension')} />;
}
