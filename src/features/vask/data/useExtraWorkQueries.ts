import { unwrapHrmList } from '@/utils/hrm/hrmEnvelope';
import { readyIf, useHrmListQuery, useHrmQuery, type HrmReadOptions } from '../../hrm/hrmRequest';
import { congViecCuaCaKeys, congViecNgoaiLichKeys as keys } from '../vaskKeys';
import {
  createAdhocTask,
  getJobTitleOptions,
  getMeasurementUnitOptions,
  listActiveWorkTemplatesForRunNow,
  runWorkTemplateNow,
  type RunNowSearch,
} from './newWorkApi';
import { asPerson } from './asPerson';
import { getEligibleAssignees } from './tasksApi';
import { recordOf, useVaskMutation, type VaskWriteOptions } from './useVaskMutation';

// Work outside the schedule. What belongs to another store counts as loading: one would choose from it.

export const useActiveWorkTemplatesForRunNowQuery = (
  { locationId, name }: Partial<RunNowSearch>,
  options?: HrmReadOptions,
) =>
  useHrmListQuery(
    keys.workTemplatesRunNow(locationId),
    () => listActiveWorkTemplatesForRunNow({ locationId: locationId!, name }),
    {
      ...readyIf(locationId, options),
      keepData: false,
    },
  );

export const useEligibleAssigneesQuery = (
  storeId: string | undefined,
  enabled = true,
  day?: string,
  options?: HrmReadOptions,
) =>
  useHrmQuery(
    keys.eligibleAssignees(storeId, day),
    async () => {
      const answer = await getEligibleAssignees({ locationId: storeId!, ngayCa: day });
      return unwrapHrmList(answer.data).map(asPerson);
    },
    { ...readyIf(storeId && enabled, options), keepData: (lastKey) => lastKey.includes(storeId) },
  );

export const useMeasurementUnitOptionsQuery = (enabled = true, options?: HrmReadOptions) =>
  useHrmListQuery(keys.measurementUnits, getMeasurementUnitOptions, readyIf(enabled, options));

export const useJobTitleOptionsQuery = (enabled = true, options?: HrmReadOptions) =>
  useHrmListQuery(keys.jobTitles, getJobTitleOptions, readyIf(enabled, options));

const changed = () => [keys.root, congViecCuaCaKeys.shiftDispatchRoot];

export const useRunWorkTemplateNowMutation = (options?: VaskWriteOptions) =>
  useVaskMutation(recordOf(runWorkTemplateNow), changed, options);
export const useCreateAdhocTaskMutation = (options?: VaskWriteOptions) =>
  useVaskMutation(recordOf(createAdhocTask), changed, options);
