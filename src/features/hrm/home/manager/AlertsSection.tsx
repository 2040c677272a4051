/*
 * Shows the manager a short list of alerts in a card, with a link to all of them. The parent
 * supplies the alerts and the state of their fetching; this code only decides which rows fit that
 * state. Alerts that did arrive are shown even if some source failed, with a row for retrying
 * beneath them. Tapping an alert opens the target that the alert itself carries.
 */
import { StyleSheet, View } from 'react-native';
import { HrmBone, HrmIcon, HrmIconChip, PressableView, Text } from '@/components/hrm';
import { goHrm } from '@/components/layout/navigation';
import { SteadyRows } from '@/components/SteadyRows';
import { hrmLayout } from '@/theme/hrmLayout';
import { PATH } from '@/utils/routePaths';
import type { AlertPreviewItem } from './alertPreview';
import { ALERT_LEVEL_TONE } from '../alerts/managerAlerts';
import { SectionHeader } from '../SectionHeader';

/**
 * The rows appear in the order in which `preview` comes, since nothing is sorted or cut here.
 */
type Props = Record<'isLoading' | 'isError' | 'hasFailed', boolean> & {
  preview: readonly AlertPreviewItem[];
  onRetry: () => void;
};

/** The most urgent alerts. It says that there are none only if all sources could be fetched. */
export function AlertsSection({ preview, isLoading, isError, hasFailed, onRetry }: Props) {
  // Either flag brings up the retry row and holds back the message that nothing is waiting. With
  // two alerts and one failed source, the card shows both alerts and then the retry row. With no
  // alerts and the same failure it shows the retry row alone, once loading has ended. The
  // placeholder bone needs an empty preview, so a reload doesn't cover alerts already there.
  const isIncomplete = isError || hasFailed;
  return (
    <View>
      <SectionHeader
        title="Cảnh báo"
        count={preview.length || undefined}
        actionLabel="Tất cả"
        onPressAction={() => goHrm(PATH.HRM.TEAM_ALERTS)}
      />
      <View style={[hrmLayout.card, styles.card]}>
        <SteadyRows>
          {preview.map((item) => (
            <AlertPreviewRow key={item.id} item={item} />
          ))}
        </SteadyRows>
        {!preview.length && isLoading && <HrmBone height={40} style={styles.bone} />}
        {isIncomplete && (
          <PressableView style={styles.row} pressedStyle={hrmLayout.pressed} onPress={onRetry}>
            <HrmIconChip icon="cloud-offline-outline" />
            <Text size={13} color="on-surface-variant" style={hrmLayout.fill}>
              Chưa tải được hết cảnh báo.{' '}
              <Text weight="semibold" color="primary">
                Thử lại
              </Text>
            </Text>
          </PressableView>
        )}
        {!preview.length && !isLoading && !isIncomplete && (
          <View style={styles.row}>
            <HrmIconChip icon="checkmark-circle" tone="success" />
            <Text size={13} color="on-surface-variant" style={hrmLayout.fill}>
              Không có cảnh báo nào đang chờ xử lý.
            </Text>
          </View>
        )}
      </View>
    </View>
  );
}

/**
 * The row takes an item whole, and its `id` also forms the `testID`, so tests can find one alert
 * among several.
 */
type RowProps = { item: AlertPreviewItem };

/** @public */
export const AlertPreviewRow = ({ item: { id, icon, level, title, body, target } }: RowProps) => (
  <PressableView
    testID={`alert-${id}`}
    style={styles.row}
    pressedStyle={hrmLayout.pressed}
    onPress={() => goHrm(target)}
  >
    <HrmIconChip icon={icon} tone={ALERT_LEVEL_TONE[level]} />
    <View style={hrmLayout.fill}>
      <Text weight="semibold" size={14} narrowSize={13} numberOfLines={1}>
        {title}
      </Text>
      {!!body && (
        <Text size={12} color="on-surface-variant" numberOfLines={1}>
          {body}
        </Text>
      )}
    </View>
    <HrmIcon name="chevron-forward" size={18} color="outline" />
  </PressableView>
);

/**
 * `row` is shared by alerts, the retry row and the empty message, so the card keeps a steady
 * minimum height per row when one replaces another.
 */
const styles = StyleSheet.create({
  card: { paddingHorizontal: 12, paddingVertical: 4 },
  row: { minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 6 },
  bone: { marginVertical: 8 },
});
