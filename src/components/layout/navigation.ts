import { type Href, router } from 'expo-router';
import { useAuthStore } from '@/stores/useAuthStore';
import { PATH } from '@/utils/routePaths';

/** Opens an HRM route; parameters stand in its query string. */
export const goHrm = (destination: Href) => router.push(destination);

/** Leaves a finished flow for the preparation queue (kitchen) or the home tab (everyone else). */
export function goHomeAfterDone() {
  const worksInKitchen = useAuthStore.getState().canAccessProductProcessor();
  router.dismissTo(worksInKitchen ? PATH.PREPARATION.DRAWER : `/(tabs)${PATH.HRM_HOME_TAB.SCREEN}`);
}
