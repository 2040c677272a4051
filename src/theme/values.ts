import { buildSettings } from '@/platform/buildSettings';

/** `R.values`: lengths in layout units, and two values of the build. */
export const values = {
  padding: 13,
  paddingNormal: 10,
  paddingBig: 20,
  paddingSmall: 8,
  paddingMicro: 3,
  borderRadius: 5,
  borderRadiusMicro: 2,
  borderRadiusLarge: 10,
  borderRadiusBig: 30,
  buttonHeight: 44,
  floatingButtonHeight: 56,
  jsBundleVersion: 26110601,
  mapAPIKey: buildSettings.placeSearchKey,
};
