/*
 * Chooses one of four things to show for the state of a query: a skeleton, an error, an empty
 * state or the children. The checks run in that order and the first that holds wins, so the flags
 * may overlap. Error and empty state share `Panel` and differ in their texts, icon and control.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CTouchable } from '@/components/CTouchable';
import { hrmPalette } from '@/theme/hrmPalette';
import { readHrmServerMessage } from '@/utils/hrm/hrmErrors';
import { HrmIcon, HrmIconChip, type HrmIconName } from './HrmIcon';
import { HrmListSkeleton } from './HrmSkeletons';
import { Text } from './Text';

export type HrmScreenStateProps = {
  isLoading?: boolean;
  isError?: boolean;
  isEmpty?: boolean;
  /** The last fetch has failed, so an empty result is shown as an error. */
  hasFailed?: boolean;
  /** Null shows nothing while loading. */
  skeleton?: ReactNode;
  /** The error of the query. If it has a message from the server, this replaces `errorText`. */
  error?: unknown;
  errorTitle?: string;
  errorText?: string;
  errorIcon?: HrmIconName;
  /**
   * Without it, the error has no button.
   */
  onRetry?: () => void;
  emptyText?: string;
  /**
   * Takes the place of `emptyText` as the heading; `emptyHint` is the smaller line below.
   */
  emptyTitle?: string;
  emptyHint?: string;
  emptyIcon?: HrmIconName;
  emptyAction?: ReactNode;
  children?: ReactNode;
};

/**
 * Defaults replace only undefined. A null `skeleton` therefore stays null and draws nothing, while
 * a missing one becomes four rows.
 */
export function HrmScreenState({
  isLoading = false,
  isError = false,
  isEmpty = false,
  hasFailed = false,
  skeleton = <HrmListSkeleton rows={4} />,
  error,
  errorTitle = 'Không tải được dữ liệu',
  errorText = 'Không tải được dữ liệu. Vui lòng thử lại.',
  errorIcon = 'cloud-offline-outline',
  onRetry,
  emptyText = 'Chưa có dữ liệu',
  emptyTitle,
  emptyHint,
  emptyIcon = 'file-tray-outline',
  emptyAction,
  children,
}: HrmScreenStateProps) {
  // Must come first: a refetch after an error then shows the skeleton and not the old error. The
  // children aren't rendered meanwhile, so any state inside them is lost.
  if (isLoading) return skeleton;
  // `hasFailed` alone isn't enough: with `isEmpty` false, the children stay, so data that is
  // already there isn't hidden by a failed refetch. With `isEmpty` true, the same flag gives the
  // error panel. The `||` for the message lets an empty server message fall back to `errorText`,
  // too.
  if (isError || (isEmpty && hasFailed)) {
    return (
      <Panel icon={errorIcon} title={errorTitle} message={readHrmServerMessage(error) || errorText}>
        {onRetry && <RetryButton onPress={onRetry} />}
      </Panel>
    );
  }
  // Reached only when no failure is known, so an empty result can be stated as a fact.
  if (isEmpty) {
    return (
      <Panel icon={emptyIcon} title={emptyTitle || emptyText} message={emptyHint}>
        {emptyAction}
      </Panel>
    );
  }
  return children;
}

type PanelProps = { icon: HrmIconName; title: string; message?: string; children?: ReactNode };

/**
 * Leaves out the message and the control when there is none, along with their margins.
 */
const Panel = ({ icon, title, message, children }: PanelProps) => (
  <View style={styles.panel}>
    <HrmIconChip round icon={icon} size={64} />
    <Text weight="medium" size={15} narrowSize={14} style={styles.title}>
      {title}
    </Text>
    {!!message && (
      <Text size={13} narrowSize={12} color="on-surface-variant" style={styles.message}>
        {message}
      </Text>
    )}
    {!!children && <View style={styles.control}>{children}</View>}
  </View>
);

const RetryButton = ({ onPress }: { onPress: () => void }) => (
  <CTouchable
    testID="HrmScreenState#btnRetry"
    accessibilityRole="button"
    activeOpacity={0.8}
    style={styles.retry}
    onPress={onPress}
  >
    <HrmIcon name="refresh" size={15} color="on-primary" />
    <Text weight="medium" size={14} color="on-primary">
      Thử lại
    </Text>
  </CTouchable>
);

const styles = StyleSheet.create({
  panel: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 32,
    paddingVertical: 64,
    backgroundColor: hrmPalette.surface,
  },
  title: { marginTop: 12, textAlign: 'center' },
  message: { marginTop: 4, textAlign: 'center' },
  control: { marginTop: 16 },
  retry: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    paddingHorizontal: 20,
    borderRadius: 24,
    backgroundColor: hrmPalette.primary,
  },
});
