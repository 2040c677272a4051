/*
 * Builds the query cache keys of the store-task screens as arrays that grow from shared prefixes.
 * A write can thus refresh one list, one area or nearly everything, depending on how short a
 * prefix it invalidates. Most keys begin with `execution`; escalations and event task sets have
 * prefixes of their own and must be invalidated separately. A missing id becomes an empty string,
 * so the key keeps its length.
 */
import type { HrmListParams } from '@/services/hrm/hrmRequest';

// Invalidating a key invalidates all keys that begin with it.

type Id = string | null | undefined;
type Params = HrmListParams;

const execution = ['vask', 'thuc-hien-cong-viec'] as const;

export const vaskTaskDetailKeys = {
  // Other groups offer this same function as `taskDetail`, so they share one cache entry per task.
  // It lies directly under `execution`: invalidating `dongNghiemThuVaHuyKeys.root` does not reach
  // it.
  detail: (taskId: Id) => [...execution, 'task', taskId ?? ''],
};

export const myStoresKey = [...execution, 'cua-hang-cua-toi'];

const extraWork = [...execution, 'cong-viec-ngoai-lich'] as const;

/** Work outside the schedule. */
export const congViecNgoaiLichKeys = {
  root: extraWork,
  workTemplatesRunNow: (storeId: Id) => [...extraWork, 'work-templates-run-now', storeId ?? ''],
  // Differs from `nhanVaGiaoKeys.eligibleAssignees`, which has no `extraWork` prefix: invalidating
  // this group's root leaves that search as it is.
  eligibleAssignees: (storeId: Id, day: Id) => [...extraWork, 'eligible-assignees', storeId ?? '', day ?? ''],
  jobTitles: [...extraWork, 'job-titles'],
  measurementUnits: [...extraWork, 'measurement-units'],
};

const shiftTasks = [...execution, 'ca-cua-toi'] as const;
const shiftDispatch = [...execution, 'dieu-phoi-ca'] as const;
const escalations = ['vask', 'giam-sat-van-hanh', 'bao-len-toi-toi'] as const;

/** The tasks of a shift. */
export const congViecCuaCaKeys = {
  shiftTaskRoot: shiftTasks,
  // Without params the key ends in 'disabled', so it can't share an entry with a real list, not
  // even one with empty params.
  shiftTaskList: (params?: Params) => [...shiftTasks, params ?? 'disabled'],
  shiftDispatchRoot: shiftDispatch,
  shiftDispatchList: (params?: Params) => [...shiftDispatch, params ?? 'disabled'],
  // Not under `shiftDispatchRoot`, so refreshing the dispatch lists does not refresh this one.
  absentAssigneeTasks: (params?: Params) => [...execution, 'nguoi-vang', params ?? 'disabled'],
  escalationsToMeRoot: escalations,
  // Here missing params count as empty ones: both calls give the same key.
  escalationsToMe: (params?: Params) => [...escalations, params ?? {}],
};

/** The search for people who may get a task. */
export type AssigneeSearch = {
  locationId: string;
  jobTitleIds?: readonly string[];
  ngayCa?: string | null;
  nguonViec?: string | null;
};

/** Claiming and assigning. */
export const nhanVaGiaoKeys = {
  /** Everything from the task-execution service. */
  root: execution,
  taskDetail: vaskTaskDetailKeys.detail,
  // The search is flattened to one string, with absent parts left empty: location 's1' with job
  // titles 'a' and 'b' gives 's1|a,b||'. The order of the job titles counts, so 'b' before 'a'
  // would be a separate entry.
  eligibleAssignees: (search?: AssigneeSearch) => [
    ...execution,
    'eligible-assignees',
    search
      ? [search.locationId, search.jobTitleIds?.join(), search.ngayCa ?? '', search.nguonViec ?? ''].join('|')
      : '',
  ],
};

const review = [...execution, 'dong-nghiem-thu-va-huy'] as const;

/** Finished work that waits for acceptance, and requests that wait for a decision. */
export const dongNghiemThuVaHuyKeys = {
  root: review,
  approvalQueue: (params?: Params) => [...review, 'approval-queue', params ?? {}],
  bulkCancelRequests: (storeId: Id) => [...review, 'bulk-cancel-requests', storeId ?? ''],
  deadlineExtensionRequests: (storeId: Id) => [...review, 'deadline-extension-requests', storeId ?? ''],
  taskDetail: vaskTaskDetailKeys.detail,
};

const closing = [...execution, 'cuoi-ca-khep-va-ban-giao'] as const;

/** The closing of shifts. */
export const cuoiCaKhepVaBanGiaoKeys = {
  root: closing,
  sessions: (params?: Params) => [...closing, 'phien-ca', params ?? 'disabled'],
  ledger: (params?: Params) => [...closing, 'so-ket-ca', params ?? 'disabled'],
};

const plans = [...execution, 'ke-hoach'] as const;

export const taskPlanKeys = {
  root: plans,
  plan: (params?: Params) => [...plans, params ?? 'disabled'],
};

const eventSets = ['vask', 'bo-cong-viec-theo-su-kien'] as const;
const openInitiations = [...eventSets, 'open-initiations'] as const;

export const eventTaskSetKeys = {
  root: eventSets,
  activeTemplateSets: (params?: Params) => [...eventSets, 'active-template-sets', params ?? {}],
  detail: (id: Id) => [...eventSets, 'detail', id ?? ''],
  openInitiationsRoot: openInitiations,
  // Extends `openInitiationsRoot`, so invalidating that root covers the lists of all stores at
  // once.
  openInitiations: (storeId: Id) => [...openInitiations, storeId ?? ''],
};
