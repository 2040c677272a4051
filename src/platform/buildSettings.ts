import { localBackEnd } from './localBackEnd';

// Expo replaces each `process.env.EXPO_PUBLIC_…` with its value at build time, so every name must be written out.
const setting = (value: string | undefined, fallback: string) => value?.trim() || fallback;

/** The build's settings, explained in `.env.example`. Without any, the app talks to the local back end. */
export const buildSettings = {
  /** Only development builds let people choose the environment. */
  isDevelopment:
    setting(process.env.EXPO_PUBLIC_DEVELOPMENT_BUILD, `${process.env.NODE_ENV !== 'production'}`) === 'true',
  devApiHost: setting(process.env.EXPO_PUBLIC_API_HOST_DEV, localBackEnd),
  productionApiHost: setting(process.env.EXPO_PUBLIC_API_HOST_PRODUCTION, localBackEnd),
  devClientSecret: setting(process.env.EXPO_PUBLIC_CLIENT_SECRET_DEV, 'local-development-secret'),
  productionClientSecret: setting(process.env.EXPO_PUBLIC_CLIENT_SECRET_PRODUCTION, 'local-production-secret'),
  devPushAppId: setting(process.env.EXPO_PUBLIC_PUSH_APP_ID_DEV, ''),
  productionPushAppId: setting(process.env.EXPO_PUBLIC_PUSH_APP_ID_PRODUCTION, ''),
  speechKey: process.env.EXPO_PUBLIC_GOOGLE_TTS_API_KEY ?? '',
  speechKeyFallback: setting(
    process.env.EXPO_PUBLIC_GOOGLE_TTS_API_KEY_FALLBACK,
    process.env.EXPO_PUBLIC_SPEECH_HOST ? '' : 'local-speech-key',
  ),
  speechHost: setting(process.env.EXPO_PUBLIC_SPEECH_HOST, localBackEnd),
  placeSearchKey: setting(
    process.env.EXPO_PUBLIC_MAP_API_KEY,
    process.env.EXPO_PUBLIC_PLACE_SEARCH_HOST ? '' : 'local-place-key',
  ),
  placeSearchHost: setting(process.env.EXPO_PUBLIC_PLACE_SEARCH_HOST, localBackEnd),
  staffHandbookUrl: process.env.EXPO_PUBLIC_STAFF_HANDBOOK_URL ?? '',
  staffHandbookUrlFallback: setting(
    process.env.EXPO_PUBLIC_STAFF_HANDBOOK_URL_FALLBACK,
    `${localBackEnd}/local/handbook`,
  ),
  overviewReportUrl: setting(
    process.env.EXPO_PUBLIC_OVERVIEW_REPORT_URL,
    `${localBackEnd}/local/pages/overview-report`,
  ),
  reportApprovalUrl: setting(
    process.env.EXPO_PUBLIC_REPORT_APPROVAL_URL,
    `${localBackEnd}/local/pages/report-approval`,
  ),
  workReportFormUrl: setting(process.env.EXPO_PUBLIC_WORK_REPORT_FORM_URL, `${localBackEnd}/local/pages/work-report`),
  transferQrHost: setting(process.env.EXPO_PUBLIC_TRANSFER_QR_HOST, localBackEnd),
  chatHost: setting(process.env.EXPO_PUBLIC_CHAT_HOST, localBackEnd),
  appsManifestHost: setting(process.env.EXPO_PUBLIC_DOWNLOAD_HOST, localBackEnd),
  crashReportDsn: process.env.EXPO_PUBLIC_SENTRY_DSN ?? '',
};
