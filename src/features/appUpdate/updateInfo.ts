/**
 * Derives display values from a manifest, the launch state and an error, without calling the
 * platform. Manifests are treated as unknown data, so each level is checked before it is read.
 */
type Fields = Record<string, unknown>;

/**
 * Anything but an object becomes an empty one, so the nested reads below give undefined for null,
 * text or absent levels instead of throwing.
 */
const fields = (value: unknown): Fields => (value && typeof value === 'object' ? (value as Fields) : {});

/** The channel that a manifest names. Builds and updates store it in different places. */
export function channelOfManifest(manifest: unknown): string | undefined {
  const { extra, channel } = fields(manifest);
  const { expoClient, eas } = fields(extra);
  // The order sets the priority, and empty values are skipped. With an eas channel 'service' and a
  // top-level 'own', the result is 'service'.
  const found = [fields(expoClient).channel, fields(eas).channel, channel].find(Boolean);
  return found === undefined ? undefined : String(found);
}

/**
 * The launch is tested first because a standalone build that runs a downloaded update must read as
 * OTA. Any other environment, undefined included, falls to the last text.
 */
export function buildTypeOf(isEmbeddedLaunch: boolean, executionEnvironment: string | undefined): string {
  if (!isEmbeddedLaunch) return 'OTA Update';
  if (executionEnvironment === 'standalone') return 'Production Build (EAS Build)';
  if (executionEnvironment === 'storeClient') return 'Store Build (App Store/Play Store)';
  return 'Development Client (expo-dev-client)';
}

type Running = { channel?: string; runtimeVersion?: string; isEmbeddedLaunch?: boolean };

/** The text for a failed check. For a build without a channel it explains the reason and what to do. */
export function checkFailureText(error: unknown, { channel, runtimeVersion, isEmbeddedLaunch }: Running): string {
  const text = String(error);
  // Either word is enough, and the case must match. '"channel-name": Required' goes on to the long
  // text, while 'Error: offline' stops here.
  if (!/channel-name|Required/.test(text)) return `Không thể kiểm tra update: ${text}`;
  return `Lỗi: Thiếu headers bắt buộc (channel-name, runtime-version, platform)

Nguyên nhân:
- Build hiện tại không có channel được embed vào build
- Đây thường xảy ra với development build hoặc build cũ

Thông tin hiện tại:
- Channel: ${channel || 'N/A (chưa có)'}
- Runtime Version: ${runtimeVersion || 'N/A'}
- Platform: android
- Is Embedded: ${isEmbeddedLaunch ? 'Yes' : 'No'}

Giải pháp:
1. Rebuild app với EAS Build:
   eas build --profile production --platform android
2. Đảm bảo eas.json có channel cho build profile
3. Sau khi rebuild, channel sẽ được embed vào build
4. Hoặc publish update với channel cụ thể trước

Lưu ý: Channel phải được embed vào build, không thể set runtime.${text}`;
}
