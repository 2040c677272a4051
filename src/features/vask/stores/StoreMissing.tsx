import { HrmCallout, HrmScreenState } from '@/components/hrm';
import { VaskTaskListSkeleton } from '@/components/vask';
import { joinQueries } from '@/services/query/joinQueries';
import { useMyProfileQuery } from '../../hrm/employees/useEmployeesQueries';
import { useMyStoresQuery } from './useMyStoresQuery';

/** Shown while no store is known. Says that there is none only after both services have answered. */
export const StoreMissing = () => (
  <HrmScreenState {...joinQueries(useMyProfileQuery(), useMyStoresQuery())} skeleton={<VaskTaskListSkeleton />}>
    <HrmCallout tone="warning">Chưa gán địa điểm làm việc — liên hệ quản lý để gán địa điểm.</HrmCallout>
  </HrmScreenState>
);
