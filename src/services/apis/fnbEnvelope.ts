import type { AxiosResponse } from 'axios';

/** The body of the core and F&B service's answers. */
export type FnbEnvelope<Data> = {
  data?: Data;
  message?: string;
  /** False if the change was refused although the HTTP status says success. */
  success?: boolean;
  result?: boolean;
  error?: { message?: string };
};

export type FnbAnswer<Data = unknown> = Promise<AxiosResponse<FnbEnvelope<Data>>>;

export const isRefused = (body?: FnbEnvelope<unknown> | null) => body?.success === false || body?.result === false;
