/*
 * Queries for the choices offered when someone starts work outside the schedule, and the two
 * mutations that start it. Templates depend on a store and wait for one, while units and job
 * titles are the same query for every store. Both mutations resolve to the created record, or to
 * null if the answer holds none.
 */
import { type HrmReadOptions, enabledIf, useHrmListQuery } from '@/services/hrm/hrmRequest';
import { congViecCuaCaKeys, congViecNgoaiLichKeys as keys } from '../vaskKeys';
import {
  createAdhocTask,
  getJobTitleOptions,
  getMeasurementUnitOptions,
  listActiveWorkTemplatesForRunNow,
  runWorkTemplateNow,
  type RunNowSearch,
} from './newWorkApi';
import { recordOf, useVaskMutation, type VaskWriteOptions } from './useVaskMutation';

// Work outside the schedule. `keepData: false`: the person must not choose from the previous store's data.

export const useActiveWorkTemplatesForRunNowQuery = (
  { locationId, name }: Partial<RunNowSearch>,
  options?: HrmReadOptions,
) =>
  useHrmListQuery(
    keys.workTemplatesRunNow(locationId),
    () => listActiveWorkTemplatesForRunNow({ locationId: locationId!, name }),
    {
      keepData: false,
      ...enabledIf(locationId, options),
    },
  );

/**
 * The key has no store in it, so the cached units are shared between stores.
 */
export const useMeasurementUnitOptionsQuery = (enabled = true) =>
  useHrmListQuery(keys.measurementUnits, getMeasurementUnitOptions, enabledIf(enabled));

export const useJobTitleOptionsQuery = (enabled = true) =>
  useHrmListQuery(keys.jobTitles, getJobTitleOptions, enabledIf(enabled));

/**
 * New tasks also belong in the dispatch list, which lives in another key group and would otherwise
 * keep showing the old tasks.
 */
const changed = () => [keys.root, congViecCuaCaKeys.shiftDispatchRoot];

export const useRunWorkTemplateNowMutation = (options?: VaskWriteOptions) =>
  useVaskMutation(recordOf(runWorkTemplateNow), changed, options);
export const useCreateAdhocTaskMutation = (options?: VaskWriteOptions) =>
  useVaskMutation(recordOf(createAdhocTask), changed, options);
