import { HrmCallout, HrmScreenState } from '@/components/hrm';
import { VaskTaskListSkeleton } from '@/components/vask';
import { joinQueries } from '@/services/query/joinQueries';
import { useMyProfileQuery } from '../../hrm/employees/useEmployeesQueries';
import { useMyStoresQuery } from './useMyStoresQuery';

/** In place of a store's screen while no store is known. That there is none stands only for what both services say. */
export const StoreMissing = () => (
  <HrmScreenState {...joinQueries(useMyProfileQuery(), useMyStoresQuery())} skeleton={<VaskTaskListSkeleton />}>
    <HrmCallout tone="warning">Chưa gán địa điểm làm việc — liên hệ quản lý để gán địa điểm.</HrmCallout>
  </HrmScreenState>
);
