import { held } from './held';

/** What goes wrong with the next requests whose path begins so. */
export type Fault = {
  path: string;
  method?: string;
  /** `lost`: the service does its work, and the answer never arrives. */
  kind: 'slow' | 'failed' | 'refused' | 'lost';
  /** How many requests it hits; 1 when absent. */
  times?: number;
  /** Of a slow answer. */
  milliseconds?: number;
  /** Of a failed or refused answer. */
  status?: number;
  body?: unknown;
};

export const faults = held<Fault[]>(() => []);

export function takeFault(method: string, path: string): Fault | undefined {
  const fault = faults.value.find((each) => path.startsWith(each.path) && (!each.method || each.method === method));
  if (!fault) return undefined;
  fault.times = (fault.times ?? 1) - 1;
  if (fault.times <= 0) faults.value = faults.value.filter((each) => each !== fault);
  return fault;
}
