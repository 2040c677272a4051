/*
 * Holds what the interviews screen can show in place of its list: loading, a failure, or no
 * interviews at all. PullArea is the scrolling container that adds pull-to-refresh around its
 * children.
 */
import type { ReactNode, RefObject } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import { EmptyState } from '@/components/design';
import { pullToRefresh, Text } from '@/components/hrm';
import { RefreshControl } from '@/platform/RefreshControl';
import { getToastMessage } from '@/services/query/getToastMessage';
import { hrmLayout } from '@/theme/hrmLayout';
import { RC } from '../kit/recruitLook';
import type { useMyInterviews } from './useMyInterviews';
import { WalkInCandidateButton, WalkInExistingButton } from './WalkInButtons';

/**
 * The ref comes from the caller, who can then control the scroll position from outside.
 */
type PullProps = {
  ref: RefObject<ScrollView | null>;
  refreshing: ReturnType<typeof useMyInterviews>['refreshing'];
  children: ReactNode;
};

/**
 * The result of pullToRefresh is discarded with void; the spinner follows isRefreshing instead.
 */
export const PullArea = ({ ref, refreshing, children }: PullProps) => (
  <ScrollView
    ref={ref}
    refreshControl={
      <RefreshControl refreshing={refreshing.isRefreshing} onRefresh={() => void pullToRefresh(refreshing)} />
    }
    contentContainerStyle={hrmLayout.content}
  >
    {children}
  </ScrollView>
);

export const Loading = () => (
  <View style={styles.loading}>
    <ActivityIndicator color={RC.primary.main} />
    <Text size={14} color={RC.grey.g600}>
      Đang tải buổi phỏng vấn…
    </Text>
  </View>
);

/**
 * Explains a failed fetch. A retry button appears only if the status has no text of its own below.
 */
export function Failed({
  error,
  onRetry,
}: {
  error: ReturnType<typeof useMyInterviews>['error'];
  onRetry: () => void;
}) {
  // A missing error or status becomes 0, which has no entry, so known is undefined. A 403 gives
  // its fixed text and no button; a 500 gives the text from getToastMessage and the button "Tải
  // lại".
  const known = {
    403: 'Bạn không có quyền xem lịch phỏng vấn.',
    404: 'Không tìm thấy lịch phỏng vấn.',
  }[error?.status ?? 0];
  return (
    <EmptyState
      iconName="solar:danger-triangle-bold-duotone"
      title="Chưa tải được lịch phỏng vấn"
      description={known ?? getToastMessage(error)}
      action={known ? undefined : { label: 'Tải lại', onPress: onRetry }}
    />
  );
}

/**
 * Both walk-in buttons are offered here too, so somebody without any planned interview can still
 * start from one.
 */
export const NoInterviews = () => (
  <View style={hrmLayout.stack}>
    <EmptyState
      iconName="solar:calendar-bold-duotone"
      title="Bạn chưa có buổi phỏng vấn nào"
      description="Khi người phụ trách tuyển xếp bạn vào một buổi, buổi hiện ở đây kèm giờ, nơi gặp và thời lượng."
    />
    <WalkInExistingButton />
    <WalkInCandidateButton />
  </View>
);

const styles = StyleSheet.create({
  loading: { alignItems: 'center', gap: 12, paddingVertical: 64 },
});
