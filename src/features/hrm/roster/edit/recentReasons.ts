import { useEffect, useState } from 'react';
import { storageAsync, STORAGE_KEYS } from '@/services/storage';
import { pushRecentReason, SHIFT_EDIT_REASON_PRESETS } from '../shiftCompliance';

const KEY = STORAGE_KEYS.HRM_SHIFT_EDIT_RECENT_REASONS;

/** The stored reasons, by the employee id of the manager who gave them. */
async function readAll(): Promise<Record<string, unknown>> {
  const stored = await storageAsync.get<Record<string, unknown>>(KEY);
  return stored && typeof stored === 'object' && !Array.isArray(stored) ? stored : {};
}

const listOf = (all: Record<string, unknown>, managerId: string): string[] => {
  const list = Object.hasOwn(all, managerId) ? all[managerId] : [];
  return Array.isArray(list) ? list.filter((reason) => typeof reason === 'string') : [];
};

/** Stores a reason that this manager has just given, and keeps those of other managers. */
export async function rememberReason(managerId: string | undefined, reason: string): Promise<void> {
  if (!managerId) return;
  const all = await readAll();
  const list = pushRecentReason(listOf(all, managerId), reason, SHIFT_EDIT_REASON_PRESETS);
  await storageAsync.set(KEY, { ...all, [managerId]: list });
}

/** The last reasons of this manager, the newest first. */
export function useRecentShiftEditReasons(managerId: string | undefined): readonly string[] {
  const [known, setKnown] = useState<{ managerId: string; reasons: readonly string[] }>();
  useEffect(() => {
    if (!managerId) return;
    let isWanted = true;
    void readAll().then((all) => isWanted && setKnown({ managerId, reasons: listOf(all, managerId) }));
    return () => void (isWanted = false);
  }, [managerId]);
  return known && known.managerId === managerId ? known.reasons : [];
}
