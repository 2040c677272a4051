/*
 * Calls the task service to start work: single tasks from a template or written by hand, and sets
 * of tasks for an event, along with the lists to choose from. For single tasks, the English names
 * are turned into the service's Vietnamese fields here; the event functions pass their parameters
 * on under their own names. No failure is caught, so a rejection reaches the caller.
 */
import type {
  VaskEventCancelResult,
  VaskEventInitiation,
  VaskEventLocation,
  VaskEventTaskSetDetail,
  VaskEventTaskTemplateSet,
  VaskOpenEventInitiation,
  VaskOption,
  VaskWorkTemplate,
} from '@/utils/vask/operationRecords';
import { TASK_CLOSING_METHOD, type EvidenceType, type TaskClosingMethod } from '@/utils/vask/taskCodes';
import type { VaskAcceptableRange, VaskTask } from '@/utils/vask/taskRecords';
import { pathSegment } from '@/utils/pathSegment';
import { taskService } from './vaskServices';

/**
 * The methods are taken off the service, so they must work without `this`.
 */
const { getList, getDetail, post, patch } = taskService;

export const getJobTitleOptions = () => getList<VaskOption>('/chuc-danh');
export const getMeasurementUnitOptions = () => getList<VaskOption>('/don-vi-do');

export type RunNowSearch = { locationId: string; name?: string };
export const listActiveWorkTemplatesForRunNow = ({ locationId, name }: RunNowSearch) =>
  getList<VaskWorkTemplate>('/cong-viec-mau/dang-hieu-luc', { location_id: locationId, ten: name });

/**
 * `runOf` builds this from the accepted form. An undefined `assigneeId` means that no person was
 * chosen.
 */
export type WorkTemplateRun = {
  workTemplateId: string;
  locationId: string;
  dueAt: string;
  assigneeId?: string;
  /** Minutes after the task is reported done. */
  approvalDueMinutes?: number;
};
export const runWorkTemplateNow = (run: WorkTemplateRun) =>
  post<VaskTask>('/cong-viec/chay-ngay', {
    cong_viec_mau_id: run.workTemplateId,
    location_id: run.locationId,
    han_hoan_thanh: run.dueAt,
    nguoi_chiu_trach_nhiem: run.assigneeId,
    han_nghiem_thu_phut: run.approvalDueMinutes,
  });

/**
 * The `Record` type makes the compiler demand a word for each `EvidenceType`, so one added later
 * can't be forgotten here.
 */
const evidenceWords: Record<EvidenceType, string> = {
  checkbox: 'danh_dau',
  measurement: 'so_do',
  photo: 'anh',
  video: 'video',
};

/**
 * When `adhocTaskOf` builds it, at most one of `assigneeId` and `eligibleJobTitles` is set.
 */
export type AdhocTask = {
  name: string;
  locationId: string;
  dueAt: string;
  assigneeId?: string;
  eligibleJobTitles?: string[];
  approvalDueMinutes?: number;
  checklist: {
    name: string;
    closingMethod: TaskClosingMethod;
    requiredEvidenceTypes: EvidenceType[];
    important?: boolean;
    acceptableRange?: VaskAcceptableRange | null;
  }[];
};
/**
 * Any closing method but acceptance is sent as `tu_dong`, and a missing `important` as false.
 * Evidence of photo and measurement becomes `anh` and `so_do`; a type without a word would go out
 * as it is. A range from 2 to 8 gives `gia_tri_duoi` 2 and `gia_tri_tren` 8, while a null or
 * missing range adds no `dieu_kien_dat` at all, since spreading it adds nothing.
 */
export const createAdhocTask = (task: AdhocTask) =>
  post<VaskTask>('/cong-viec/tu-soan', {
    ten: task.name,
    location_id: task.locationId,
    han_hoan_thanh: task.dueAt,
    nguoi_chiu_trach_nhiem: task.assigneeId,
    chuc_danh_thuc_hien: task.eligibleJobTitles,
    han_nghiem_thu_phut: task.approvalDueMinutes,
    dau_viec: task.checklist.map(({ name, closingMethod, requiredEvidenceTypes, important, acceptableRange }) => ({
      ten: name,
      cach_dong: closingMethod === TASK_CLOSING_METHOD.APPROVAL ? 'nghiem_thu' : 'tu_dong',
      bo_bang_chung: requiredEvidenceTypes.map((type) => evidenceWords[type] ?? type),
      quan_trong: !!important,
      ...(acceptableRange && {
        dieu_kien_dat: {
          gia_tri_duoi: acceptableRange.min,
          gia_tri_tren: acceptableRange.max,
          don_vi: acceptableRange.unit,
        },
      }),
    })),
  });

// Events

const initiationPath = (id: string) => `/lan-khoi-tao/${pathSegment(id)}`;

export const listActiveEventTaskTemplateSets = (params: { locationId: string }) =>
  getList<VaskEventTaskTemplateSet>('/bo-cong-viec-su-kien', params);
export const initEventTaskSet = (initiation: VaskEventInitiation) => post<{ id: string }>('/lan-khoi-tao', initiation);
export const getEventTaskSetDetail = (id: string) => getDetail<VaskEventTaskSetDetail>(initiationPath(id));
export const listOpenEventInitiations = (params: { locationId: string }) =>
  getList<VaskOpenEventInitiation>('/lan-khoi-tao', params);

/**
 * Time and place are both required, so a change of one sends the other along. The id goes into the
 * path, not the body.
 */
export type EventTiming = { eventInitiationId: string; eventTime: string; eventLocation: VaskEventLocation };
export const updateEventTiming = ({ eventInitiationId, ...timing }: EventTiming) =>
  patch(`${initiationPath(eventInitiationId)}/thoi-gian`, timing);
/**
 * Cancelling is a post with a reason, not a deletion, and it is answered with a result of its own.
 */
export const cancelEventInitiation = ({ eventInitiationId, reason }: { eventInitiationId: string; reason: string }) =>
  post<VaskEventCancelResult>(`${initiationPath(eventInitiationId)}/huy`, { reason });
