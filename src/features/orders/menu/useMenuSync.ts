import { useEffect } from 'react';
import { useStore } from 'zustand';
import { useAppMutation } from '@/services/query/useAppMutation';
import { type MenuSyncOptions, type MenuSyncResult, menuSyncState, syncMenu } from './menuSync';
import { getMenuUpdateTime } from './menuUpdateTime';

/** "manual" shows overlay and toasts, "auto" nothing. */
export function useSyncProductMenuMutation(mode: 'manual' | 'auto' = 'manual') {
  const shown = mode === 'manual';
  return useAppMutation<MenuSyncResult, MenuSyncOptions | void>({
    mutationFn: (options) => syncMenu(options ?? {}),
    showLoading: shown,
    showToastSuccess: shown,
    showToastError: shown,
  });
}

/** Whether the menu is being downloaded now, wherever that was started, and when it last was. */
export function useSyncMenuStatus() {
  useEffect(() => {
    void getMenuUpdateTime().then((time) => {
      // A download that has ended since then has set a newer time.
      if (time && !menuSyncState.getState().lastUpdate) menuSyncState.setState({ lastUpdate: new Date(time) });
    });
  }, []);
  return useStore(menuSyncState);
}
