import { Alert } from 'react-native';
import type { FnbEnvelope } from '@/services/apis/fnbEnvelope';

type Refusal = { error?: FnbEnvelope<unknown>['error']; response?: { data?: unknown } } | null | undefined;

/** Shows the service's message about a refused print, whatever the HTTP status, or else the text `otherwise`. */
export function tellPrintFailure(failure: unknown, otherwise: string): void {
  const refusal = failure as Refusal;
  const body = (refusal?.response?.data ?? refusal) as Refusal;
  Alert.alert('Lỗi', body?.error?.message || otherwise);
}
