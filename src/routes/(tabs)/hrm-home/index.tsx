/*
 * Shows the manager's home where `useTeamAccess` allows it and the staff home otherwise.
 */
import { StaffHomeScreen } from '@/features/hrm/home/StaffHomeScreen';
import { ManagerHomeScreen } from '@/features/hrm/reports';
import { useTeamAccess } from '@/features/hrm/useTeamAccess';

export default function HrmHomeTab() {
  return useTeamAccess().allowed ? <ManagerHomeScreen /> : <StaffHomeScreen />;
}
