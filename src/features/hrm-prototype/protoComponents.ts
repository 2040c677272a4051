import type { ComponentType } from 'react';
import { codeTable } from '@/utils/codeTable';
import ManagerApprovalInbox from './screens/ManagerApprovalInbox';
import ManagerHome from './screens/ManagerHome';

/** The drawn screens by their keys; a key without one shows the host's placeholder. */
export const PROTO_COMPONENTS = codeTable<string, ComponentType>({
  'MANAGER-HOME': ManagerHome,
  'MANAGER-APPROVAL-INBOX': ManagerApprovalInbox,
});
