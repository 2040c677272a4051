import { HrmAccessDenied } from '@/components/hrm';
import { useTeamAccess } from './useTeamAccess';

/** What a team screen shows in its place while `useTeamAccess` doesn't let the person in. */
export const HrmTeamAccessDenied = ({ title }: { title: string }) => (
  <HrmAccessDenied title={title} checking={useTeamAccess().isResolving} />
);
