import { Alert } from 'react-native';
import type { FnbEnvelope } from '@/services/apis/fnbEnvelope';

type Refusal = { error?: FnbEnvelope<unknown>['error']; response?: { data?: unknown } } | null | undefined;

/** Tells what the service says of a print that it has refused, by whatever status, else this text. */
export function tellPrintFailure(failure: unknown, otherwise: string): void {
  const refusal = failure as Refusal;
  const body = (refusal?.response?.data ?? refusal) as Refusal;
  Alert.alert('Lỗi', body?.error?.message || otherwise);
}
