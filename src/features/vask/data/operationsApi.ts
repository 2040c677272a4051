/*
 * Reads a store's daily operations from the task service, and escalations from the monitoring
 * service, where they can also be acknowledged. The store, day and session parameters are renamed
 * to the service's query names here, while filters for escalations pass unchanged.
 */
import type { HrmListParams } from '@/services/hrm/hrmRequest';
import type {
  VaskEscalation,
  VaskShiftClosingLedger,
  VaskShiftSession,
  VaskStore,
  VaskTaskPlan,
} from '@/utils/vask/operationRecords';
import { pathSegment } from '@/utils/pathSegment';
import { monitoringService, taskService } from './vaskServices';

/**
 * Bare `getList` and `getDetail` mean the task service; calls to the other service name
 * `monitoringService`.
 */
const { getList, getDetail } = taskService;

export const getMyStores = () => getList<VaskStore>('/cua-hang-cua-toi');

export type ShiftSessionsOf = { locationId: string; operatingDate: string };
export const getShiftSessions = ({ locationId, operatingDate }: ShiftSessionsOf) =>
  getList<VaskShiftSession>('/phien-ca', { location_id: locationId, ngay_ca: operatingDate });

/** `shiftSessionId` is the session's code, not its id. */
export type LedgerOf = ShiftSessionsOf & { shiftSessionId: string };
export const getShiftClosingLedger = ({ locationId, shiftSessionId, operatingDate }: LedgerOf) =>
  getDetail<VaskShiftClosingLedger>('/so-ket-ca', {
    location_id: locationId,
    ma_phien_ca: shiftSessionId,
    ngay_ca: operatingDate,
  });

/** From the first to the last day, both included. */
export type TaskPlanOf = { locationId: string; from: string; to: string };
/**
 * For a single day, `from` and `to` are the same.
 */
export const getTaskPlan = ({ locationId, from, to }: TaskPlanOf) =>
  getDetail<VaskTaskPlan>('/ke-hoach-viec', { location_id: locationId, tu_ngay: from, den_ngay: to });

export const getEscalationsToMe = (params?: HrmListParams) =>
  monitoringService.getList<VaskEscalation>('/bao-len-toi-toi', params);
/**
 * Sends no body: the id in the path says which one, encoded so that a slash can't split the path.
 */
export const acknowledgeEscalation = ({ escalationId }: { escalationId: string }) =>
  monitoringService.post<VaskEscalation>(`/bao-len-toi-toi/${pathSegment(escalationId)}/da-nhan`);
