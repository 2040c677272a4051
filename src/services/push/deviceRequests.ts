import { API_LAMBDA_ENDPOINTS } from '../apis/endpoints';
import { apiClient } from '../apis/httpClients';
import { defaultTimeout } from '../apis/requestLimits';
import { useAppMutation } from '../query/useAppMutation';

/** A device that receives a person's pushes. */
export type DeviceRegistration = {
  device_id: string;
  device_name: string;
  /** The push subscription's id. */
  device_token: string;
  platform: number;
};

export const createDevice = (device: DeviceRegistration) =>
  apiClient.post(API_LAMBDA_ENDPOINTS.createDevice(), device, defaultTimeout);

export const deleteDevice = (device: DeviceRegistration) =>
  apiClient.post(API_LAMBDA_ENDPOINTS.deleteDevice(), device, defaultTimeout);

const silent = { showLoading: false, showToastSuccess: false, showToastError: false };

export const useCreateDeviceMutation = () =>
  useAppMutation({ mutationFn: createDevice, ...silent, retry: 1, retryDelay: 1000 });

export const useDeleteDeviceMutation = () => useAppMutation({ mutationFn: deleteDevice, ...silent, retry: false });
