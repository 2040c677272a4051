/*
 * Shows a developer which update the app runs and offers buttons to check, download, restart and
 * read the state again. useUpdateDebug owns the state and the handlers, and the screen turns them
 * into cards of labelled values and enables the buttons to match. The result card appears after a
 * check has succeeded, and the manifest card when the running update has a manifest. Advice about
 * channels is added for an embedded launch without one.
 */
import { ActivityIndicator, Platform, ScrollView, StyleSheet, View } from 'react-native';
import { CaptionedCard } from '@/components/CaptionedCard';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { Header } from '@/components/layout/Header';
import { Page } from '@/components/layout/Page';
import { DarkStatusBar } from '@/components/widgets/StatusBars';
import { buildConstants } from '@/platform/appUpdates';
import { R } from '@/theme/R';
import { useUpdateDebug } from './useUpdateDebug';

const { colors, values } = R;
/**
 * The variation selector after the sign asks for its coloured emoji form.
 */
const WARNING = '\u26A0\uFE0F';

/**
 * Formats in the device's time zone with padded numbers, so 7:05 reads 07:05. An undefined time
 * stays undefined, which InfoRow then shows as N/A.
 */
const formatTime = (time?: Date) =>
  time?.toLocaleString('vi-VN', {
    year: 'numeric',
    month: '2-digit',
    day: '2-digit',
    hour: '2-digit',
    minute: '2-digit',
    second: '2-digit',
  });

/** For developers: the state of the over-the-air updates, with a button for each step. */
export function UpdateDebugScreen() {
  // The object is kept whole because its handlers go straight to the buttons, while the values
  // used for layout are taken out below.
  const update = useUpdateDebug();
  // checked stays undefined until a check succeeds, so the download button is disabled before
  // that, and also when the check found nothing. Each step's button waits only for its own flag,
  // whereas the refresh button waits for all three.
  const { info, checked, isChecking, isFetching, isReloading } = update;
  // If the state could not be read, isEnabled is false and the other two are undefined. The
  // buttons for the three steps are then disabled, and refresh remains as the way to try again.
  const { isEnabled, channel, isEmbeddedLaunch } = info;
  // Stands in the channel row when the channel is undefined or empty. The first text points to the
  // advice below, which needs the same condition of an embedded launch, so the two must change
  // together.
  const missingChannel = isEmbeddedLaunch
    ? `N/A ${WARNING} (Build không có channel - xem hướng dẫn bên dưới)`
    : 'N/A (Chưa có update hoặc đang chạy dev mode)';
  // Read during render and not kept in the hook's state. The config is optional, and without it
  // the rows of the last card show N/A.
  const { executionEnvironment, config } = buildConstants();
  // The setting can be an object that names a policy or a plain version. An object with the policy
  // 'appVersion' shows that name in the last row, while a plain '1.0.0' has no policy and shows
  // N/A.
  const runtimeSetting = config?.runtimeVersion;

  return (
    <Page style={styles.page}>
      <DarkStatusBar />
      <Header
        title="Expo Update Debug"
        centerTitle={false}
        backgroundColor={colors.darkBlue04}
        tintColor={colors.black()}
      />
      <ScrollView contentContainerStyle={styles.content}>
        <CaptionedCard title="Trạng thái Update">
          <InfoRow label="Updates Enabled" value={isEnabled} />
          <InfoRow label="Build Type" value={info.buildType} />
          <InfoRow label="Update ID" value={info.updateId} />
          <InfoRow label="Created At" value={formatTime(info.createdAt)} />
          <InfoRow label="Is Embedded Launch" value={isEmbeddedLaunch} />
          <InfoRow label="Is Emergency Launch" value={info.isEmergencyLaunch} />
          <InfoRow label="Channel" value={channel || missingChannel} />
          <InfoRow label="Runtime Version" value={info.runtimeVersion} />
          <InfoRow label="Execution Environment" value={executionEnvironment} />
          <InfoRow label="Is Dev Mode" value={false} />
        </CaptionedCard>

        {checked && (
          <CaptionedCard title="Kết quả kiểm tra">
            <InfoRow label="Có bản cập nhật" value={checked.isAvailable} />
            {checked.manifest && (
              <>
                <CText size="small">Manifest:</CText>
                <Manifest manifest={checked.manifest} />
              </>
            )}
          </CaptionedCard>
        )}

        {info.manifest && (
          <CaptionedCard title="Manifest hiện tại">
            <Manifest manifest={info.manifest} />
          </CaptionedCard>
        )}

        <CaptionedCard title="Thao tác">
          {!channel && isEmbeddedLaunch && <MissingChannel buildType={info.buildType} />}
          <ActionButton
            title="Kiểm tra bản cập nhật"
            isBusy={isChecking}
            disabled={!isEnabled}
            onPress={update.handleCheckForUpdate}
          />
          <ActionButton
            title="Tải bản cập nhật"
            isBusy={isFetching}
            disabled={!isEnabled || !checked?.isAvailable}
            onPress={update.handleFetchUpdate}
          />
          <ActionButton
            title="Khởi động lại ứng dụng"
            isBusy={isReloading}
            disabled={!isEnabled}
            onPress={update.handleReload}
          />
          <ActionButton
            title="Làm mới thông tin"
            disabled={isChecking || isFetching || isReloading}
            onPress={update.loadUpdateInfo}
          />
        </CaptionedCard>

        <CaptionedCard title="Thông tin Constants">
          <InfoRow label="App Version" value={config?.version} />
          <InfoRow label="App Name" value={config?.name} />
          <InfoRow label="App Slug" value={config?.slug} />
          <InfoRow label="Updates URL" value={config?.updates?.url || undefined} />
          <InfoRow label="Fallback Timeout" value={config?.updates?.fallbackToCacheTimeout} />
          <InfoRow
            label="Runtime Version Policy"
            value={typeof runtimeSetting === 'object' ? runtimeSetting.policy : undefined}
          />
        </CaptionedCard>
      </ScrollView>
    </Page>
  );
}

/**
 * Only null and undefined become N/A, so false and 0 stay visible as values. String is needed
 * because React draws nothing for a boolean. An empty string would leave the value blank, which is
 * why the row for the updates URL turns it into undefined first.
 */
const InfoRow = ({ label, value }: { label: string; value?: string | number | boolean | null }) => (
  <View style={styles.row}>
    <CText size="small" color={colors.darkBlue64} style={styles.label}>
      {label}:
    </CText>
    <CText size="small" style={styles.value}>
      {String(value ?? 'N/A')}
    </CText>
  </View>
);

/**
 * The JSON can be much longer than the screen, so it scrolls in a box of limited height. Android
 * needs nestedScrollEnabled for a scroll view inside the page's own vertical one.
 */
const Manifest = ({ manifest }: { manifest: object }) => (
  <ScrollView nestedScrollEnabled style={styles.manifest}>
    <CText size="tiny" style={styles.mono}>
      {JSON.stringify(manifest, null, 2)}
    </CText>
  </ScrollView>
);

/**
 * disabled means that the step is not available now, and isBusy that it is running. They are
 * separate because both block presses but look different. The refresh button has no busy state of
 * its own.
 */
type ActionProps = { title: string; isBusy?: boolean; disabled: boolean; onPress: () => void };

/**
 * While busy, the button keeps its colour and shows a spinner, and only disabled turns it grey.
 * The label is set explicitly because the title is not drawn during that time, and a screen reader
 * would lose the button's name.
 */
const ActionButton = ({ title, isBusy = false, disabled, onPress }: ActionProps) => (
  <CTouchable
    accessibilityRole="button"
    accessibilityLabel={title}
    accessibilityState={{ disabled: disabled || isBusy, busy: isBusy }}
    disabled={disabled || isBusy}
    style={[styles.button, disabled && styles.disabled]}
    onPress={onPress}
  >
    {isBusy ? (
      <ActivityIndicator size="small" color={colors.white()} />
    ) : (
      <CText type="medium" color={colors.white()}>
        {title}
      </CText>
    )}
  </CTouchable>
);

/**
 * Each command is its own React key, so the lines of one block must differ. The three spaces in
 * front indent them under the numbered step.
 */
const Commands = ({ lines }: { lines: string[] }) => (
  <View style={styles.commands}>
    {lines.map((line) => (
      <CText key={line} size="tiny" style={styles.mono}>{`   ${line}`}</CText>
    ))}
  </View>
);

/**
 * Explains why a build has no channel and lists the commands that help. The template text keeps
 * its line breaks as typed, so indenting those lines in the source would show on screen. The
 * command boxes split the text, and the leading line breaks in the later parts set them apart from
 * the box above.
 */
const MissingChannel = ({ buildType }: { buildType: string }) => (
  <View style={styles.warning}>
    <CText type="bold" size="small">{`${WARNING} Build không có Channel`}</CText>
    <CText size="small">
      {`Build hiện tại: ${buildType}

Nguyên nhân:
• Build local/development không có channel được embed
• Channel chỉ có trong build được tạo bằng EAS Build (eas build)

Giải pháp:
1. Build với EAS Build:`}
    </CText>
    <Commands
      lines={['eas build --profile production --platform ios', 'eas build --profile production --platform android']}
    />
    <CText size="small">{'\n2. Hoặc publish update với channel:'}</CText>
    <Commands
      lines={[
        'eas update --branch production --message "Update"',
        'eas update --channel production --message "Update"',
      ]}
    />
    <CText size="small">{'\nLưu ý: Channel phải được embed vào build khi build, không thể set runtime.'}</CText>
  </View>
);

/**
 * The disabled style comes after the button style in the array, so its grey replaces the primary
 * colour. The minimum height keeps a button from shrinking when the spinner takes the title's
 * place. The monospaced font has a different name on iOS than on Android, hence the platform
 * choice.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: colors.darkBlue08 },
  content: { padding: values.padding, gap: values.paddingBig },
  row: { flexDirection: 'row', gap: values.paddingSmall },
  label: { flex: 1 },
  value: { flex: 2, textAlign: 'right' },
  manifest: { maxHeight: 200, padding: values.paddingSmall, backgroundColor: colors.darkBlue04 },
  mono: { fontFamily: Platform.select({ ios: 'Menlo', default: 'monospace' }) },
  button: {
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: values.borderRadius,
    backgroundColor: colors.primary,
  },
  disabled: { backgroundColor: colors.gray(), opacity: 0.5 },
  warning: { padding: values.padding, borderRadius: values.borderRadius, backgroundColor: colors.primary50 },
  commands: { paddingVertical: values.paddingSmall, backgroundColor: colors.darkBlue04 },
});
