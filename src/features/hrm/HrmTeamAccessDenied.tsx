import { HrmAccessDenied } from '@/components/hrm';
import { useTeamAccess } from './useTeamAccess';

/** Shown instead of a team screen while `useTeamAccess` doesn't allow it. */
export const HrmTeamAccessDenied = ({ title }: { title: string }) => (
  <HrmAccessDenied title={title} checking={useTeamAccess().isResolving} />
);
