import { ensureDevicePermission, offerSettings } from '@/platform/devicePermission';
import { askForPrecision, getCurrentPosition, isLocationOn, locationPermission } from '@/platform/location';
import { showToast } from '@/platform/toast';
import type { CheckinPosition } from './checkinPhases';

const LONGEST_WAIT = 15_000;

export const ensureLocationPermission = () =>
  ensureDevicePermission({ ...locationPermission, what: 'vị trí', purpose: 'chấm công' });

/**
 * Resolves to whether the person goes to the settings to allow the precise position: an approximate one may be
 * kilometres off. If they don't go, the approximate one is sent, and the service decides.
 */
const goesToAllowPrecision = async () =>
  !(await askForPrecision().catch(() => true)) &&
  offerSettings(
    'Cần vị trí chính xác',
    'Điện thoại đang chỉ cho biết vị trí gần đúng, nên có thể báo bạn ở xa nhà hàng. Mở Cài đặt, vào quyền Vị trí và bật "Vị trí chính xác".',
  );

/** Resolves to the phone's position, or to undefined after the person was shown why there is none. */
export async function readCurrentPosition({ precisely }: { precisely: boolean }): Promise<CheckinPosition | undefined> {
  const permission = await ensureLocationPermission();
  if (permission === 'denied') showToast({ type: 'warning', message: 'Cần quyền vị trí để chấm công.' });
  if (permission !== 'granted' || (precisely && (await goesToAllowPrecision()))) return undefined;
  try {
    const { latitude, longitude, accuracy } = await getCurrentPosition(LONGEST_WAIT);
    return { latitude, longitude, accuracy };
  } catch {
    if (await isLocationOn()) showToast({ type: 'warning', message: 'Không lấy được vị trí GPS.' });
    else
      void offerSettings(
        'Cần quyền vị trí',
        'Velm Zuzer cần quyền vị trí để chấm công. Dịch vụ vị trí đang bị tắt, bạn mở Cài đặt để bật lại.',
      );
    return undefined;
  }
}
