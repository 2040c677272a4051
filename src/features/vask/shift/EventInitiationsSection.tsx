/*
 * Shows a section with one card per open event task set, and stands in for the list with a
 * skeleton, an error with a retry button, or a text. The states are checked in a fixed order:
 * loading wins over an error, and an error over emptiness, so an empty list is reported only once
 * it is known to be empty. The data and the retry come from the parent; only the stores, needed to
 * name an event's location, are read here.
 */
import { StyleSheet, View } from 'react-native';
import { HrmCallout, HrmInlineListSkeleton, PressableView } from '@/components/hrm';
import { SteadyRows } from '@/components/SteadyRows';
import { NC, SOURCE_CFG, Text, VaskCardFrame, VaskSectionHeader } from '@/components/vask';
import { hrmLayout } from '@/theme/hrmLayout';
import { joinWithDots } from '@/utils/joinWithDots';
import type { VaskOpenEventInitiation } from '@/utils/vask/operationRecords';
import { TASK_SOURCE } from '@/utils/vask/taskCodes';
import { eventLocationLabel, formatEventDateTime } from '../events/eventSetRules';
import { useVaskStores } from '../stores/useVaskStores';
import { goToEventTaskSetDetail } from '../vaskNavigation';
import { LinkBody } from './LinkBody';

type Props = {
  items: readonly VaskOpenEventInitiation[];
  isLoading: boolean;
  isError: boolean;
  onRetry: () => void;
  /** Without it, an empty section is not shown. */
  emptyText?: string;
};

/** The open task sets of a store's events. */
export function EventInitiationsSection({ items, isLoading, isError, onRetry, emptyText }: Props) {
  // Has to stay above the early return, because React needs the same hooks in the same order on
  // each render.
  const stores = useVaskStores();
  // Hides even the header, but only after a successful, empty answer. With `items` empty and
  // `isError` true, for instance, the section stays, so that the person can retry.
  if (!isLoading && !isError && !items.length && !emptyText) return null;
  const look = SOURCE_CFG[TASK_SOURCE.EVENT_SET]!;
  return (
    <View>
      <VaskSectionHeader title="Bộ sự kiện" count={isLoading || isError ? undefined : items.length} />
      {isLoading ? (
        <HrmInlineListSkeleton rows={2} />
      ) : isError ? (
        <HrmCallout tone="danger" title="Không tải được danh sách bộ sự kiện">
          <PressableView testID="ShiftDispatch#eventSetsRetry" onPress={onRetry} hitSlop={12} style={styles.retry}>
            <Text weight="bold" size={13} color={NC.primary.main}>
              Thử lại
            </Text>
          </PressableView>
        </HrmCallout>
      ) : !items.length ? (
        <Text size={13} color={NC.grey.g500} style={hrmLayout.inset}>
          {emptyText}
        </Text>
      ) : (
        <SteadyRows>
          {items.map(({ id, name, eventTime, eventLocation, closedTaskCount, totalTaskCount }) => (
            <VaskCardFrame key={id} testID={`ShiftDispatch#eventSet-${id}`} onPress={() => goToEventTaskSetDetail(id)}>
              <LinkBody
                icon="solar:star-bold-duotone"
                color={look.hex}
                bg={look.bg}
                title={name}
                subtitle={joinWithDots(
                  formatEventDateTime(eventTime),
                  eventLocation && eventLocationLabel(eventLocation, stores),
                  `${closedTaskCount ?? '—'}/${totalTaskCount ?? '—'} đã đóng`,
                )}
              />
            </VaskCardFrame>
          ))}
        </SteadyRows>
      )}
    </View>
  );
}

/**
 * Keeps the button as narrow as its text instead of stretching it over the callout; `hitSlop`
 * makes up for the small target.
 */
const styles = StyleSheet.create({ retry: { alignSelf: 'flex-start', paddingVertical: 4 } });
