import { vaskApiClient, vaskOpsMonitoringApiClient } from '@/services/apis/httpClients';
import { hrmService } from '@/services/hrm/hrmRequest';

/** Store tasks: execution. */
export const taskService = hrmService('/v1', vaskApiClient);
/** Store tasks: monitoring. */
export const monitoringService = hrmService('/v1', vaskOpsMonitoringApiClient);
