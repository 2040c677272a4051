/*
 * Reports how a bulk action went: a heading, two count tiles, a progress bar, then the failed
 * items as cards and the succeeded ones as a list. Heading, tiles and bar come from the counts
 * `succeeded` and `failed`, whereas both lists come from `results`, so the caller must pass
 * figures that agree. The content is mounted only while `visible` is true. The footer button
 * closes the sheet through its ref, and `onClose` then lets the caller drop its state.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import type { CommonBottomSheetRef } from '@/components/CommonBottomSheet';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { type HrmTone, SHADOW_CARD, SHADOW_CARD_EMPHASIS, TONE_ICON_COLOR } from '@/theme/hrmTones';
import { HrmIcon, HrmIconChip, type HrmIconName } from './HrmIcon';
import { HrmProgressBar } from './HrmProgressBar';
import { HrmSheet } from './HrmSheet';
import { HrmStatTile } from './HrmStatTile';
import { HrmStatusPill } from './HrmStatusPill';
import { PressableView } from './PressableView';
import { Text } from './Text';

/**
 * `id` serves as the React key, so it must be unique within a batch. An `error` that is empty,
 * null or left out is replaced by a general sentence on the card.
 */
export type HrmBatchResultItem = { id: string; name: string; success: boolean; error?: string | null };

type Props = {
  visible: boolean;
  title: string;
  /**
   * Displayed as given and not recounted from `results`.
   */
  succeeded: number;
  failed: number;
  results: readonly HrmBatchResultItem[];
  /** Called once the sheet has closed; the caller clears its results here. */
  onClose: () => void;
  closeLabel?: string;
  /**
   * When left out, the failed cards get no press handler and no chevron, and the hint above them
   * doesn't invite a tap.
   */
  onPressFailedItem?: (item: HrmBatchResultItem) => void;
};

/** The result of a bulk action for each item. Mount it at the screen's root. */
export const HrmBatchResultSheet = ({ visible, ...sheet }: Props) => visible && <OpenSheet {...sheet} />;

/**
 * Chooses by which of the counts are zero, and the order of the tests matters. The first two lines
 * take the pure outcomes, so the third is left with 0 and 0, and the last with a mix. For example,
 * 3 and 0 gives success, 0 and 2 gives danger, and 3 and 2 gives warning.
 */
function outcomeOf(succeeded: number, failed: number): { icon: HrmIconName; tone: HrmTone; heading: string } {
  if (succeeded && !failed) return { icon: 'checkmark-circle', tone: 'success', heading: 'Tất cả đã xử lý thành công' };
  if (failed && !succeeded) return { icon: 'alert-circle', tone: 'danger', heading: 'Không có đơn nào được xử lý' };
  if (!failed) return { icon: 'information-circle', tone: 'neutral', heading: 'Không có đơn nào để xử lý' };
  return { icon: 'time', tone: 'warning', heading: 'Đã hoàn tất xử lý hàng loạt' };
}

/**
 * Being a component of its own, it creates its ref and sheet on opening and loses them when
 * `visible` turns false.
 */
function OpenSheet({
  title,
  succeeded,
  failed,
  results,
  onClose,
  closeLabel = 'Đóng',
  onPressFailedItem,
}: Omit<Props, 'visible'>) {
  // The footer button closes the sheet through this ref instead of calling `onClose` itself. If
  // the caller cleared its results right at the press, the sheet would be unmounted before it had
  // closed.
  const sheet = useRef<CommonBottomSheetRef>(null);
  // With 3 succeeded and 2 failed the total is 5: both tiles are captioned "/ 5 đơn", and the bar
  // gets segments of 3 and 2 against a `max` of 5. A total of 0 hides the line below the heading.
  const total = succeeded + failed;
  const { icon, tone, heading } = outcomeOf(succeeded, failed);
  // Both filters keep the order of `results`. A list that turns out empty is left out together
  // with its heading, so no section shows a count of 0.
  const failedItems = results.filter(({ success }) => !success);
  const succeededItems = results.filter(({ success }) => success);
  const caption = `/ ${total} đơn`;
  // A failed card gets undefined, not an empty function, when there is no `onPressFailedItem`,
  // because the card draws its chevron only if it has a handler. In the succeeded list the first
  // row has no top border, so lines appear only between rows.
  return (
    <HrmSheet
      ref={sheet}
      title={title}
      snapPoint="90%"
      onClose={onClose}
      footer={<CButton fullWidth title={closeLabel} onPress={() => sheet.current?.close()} />}
    >
      <View style={styles.content}>
        <View style={styles.outcome}>
          <View style={[styles.outcomeIcon, SHADOW_CARD_EMPHASIS]}>
            <HrmIconChip icon={icon} tone={tone} size={56} iconSize={28} />
          </View>
          <Text weight="bold" size={17} narrowSize={15} style={hrmLayout.textCenter}>
            {heading}
          </Text>
          {total > 0 && (
            <Text size={12} color="on-surface-variant" style={hrmLayout.textCenter}>
              Kết quả được ghi nhận theo từng đơn
            </Text>
          )}
        </View>

        <View style={styles.tiles}>
          <HrmStatTile
            label="Thành công"
            value={succeeded}
            caption={caption}
            icon="checkmark-circle"
            tone={succeeded > 0 ? 'success' : 'neutral'}
          />
          <HrmStatTile
            label="Thất bại"
            value={failed}
            caption={caption}
            icon="close-circle"
            tone={failed > 0 ? 'danger' : 'neutral'}
          />
        </View>
        <HrmProgressBar
          max={total}
          segments={[
            { value: succeeded, tone: 'success' },
            { value: failed, tone: 'danger' },
          ]}
        />

        {failedItems.length > 0 && (
          <View style={styles.section}>
            <SectionHead icon="warning" tone="danger" title="Đơn thất bại" count={failedItems.length} />
            <Text size={11} color="on-surface-variant">
              {`Các đơn này không được xử lý. ${onPressFailedItem ? 'Chạm để' : 'Cần'} xem lý do và xử lý thủ công.`}
            </Text>
            {failedItems.map((item) => (
              <FailedCard key={item.id} item={item} onPress={onPressFailedItem && (() => onPressFailedItem(item))} />
            ))}
          </View>
        )}

        {succeededItems.length > 0 && (
          <View style={styles.section}>
            <SectionHead icon="checkmark-circle" tone="success" title="Đơn thành công" count={succeededItems.length} />
            <View style={styles.succeeded}>
              {succeededItems.map(({ id, name }, i) => (
                <View key={id} style={[hrmLayout.row, styles.succeededRow, i > 0 && styles.divided]}>
                  <HrmIconChip round icon="person" tone="success" size={36} iconSize={16} />
                  <Text weight="medium" size={12} numberOfLines={2} style={hrmLayout.fill}>
                    {name}
                  </Text>
                  <HrmIcon name="checkmark-circle" size={18} color={TONE_ICON_COLOR.success} />
                </View>
              ))}
            </View>
          </View>
        )}
      </View>
    </HrmSheet>
  );
}

/**
 * The tone is limited to two values because the badge's fill maps "danger" to the palette's
 * `error` and the other one to `success`. A further tone would need its own colour there.
 */
type HeadProps = { icon: HrmIconName; tone: 'success' | 'danger'; title: string; count: number };

const SectionHead = ({ icon, tone, title, count }: HeadProps) => (
  <View style={hrmLayout.row}>
    <HrmIcon name={icon} size={16} color={TONE_ICON_COLOR[tone]} />
    <Text accessibilityRole="header" weight="bold" size={13} narrowSize={12}>
      {title}
    </Text>
    <View style={[styles.count, { backgroundColor: hrmPalette[tone === 'danger' ? 'error' : 'success'] }]}>
      <Text weight="bold" size={11} color="#FFFFFF">
        {count}
      </Text>
    </View>
  </View>
);

/**
 * The reason falls back with `||` and not `??`, so that an empty string from the caller also gives
 * the general sentence instead of a blank box.
 */
const FailedCard = ({ item, onPress }: { item: HrmBatchResultItem; onPress?: () => void }) => (
  <PressableView style={styles.failed} pressedStyle={hrmLayout.pressedLight} onPress={onPress}>
    <View style={hrmLayout.row}>
      <HrmIconChip round icon="person" tone="danger" size={36} iconSize={16} />
      <Text weight="semibold" size={13} narrowSize={12} numberOfLines={2} style={hrmLayout.fill}>
        {item.name}
      </Text>
      <HrmStatusPill label="Lỗi" tone="danger" />
      {onPress && <HrmIcon name="chevron-forward" size={16} color={TONE_ICON_COLOR.danger} />}
    </View>
    <View style={styles.reason}>
      <HrmIcon name="alert-circle" size={16} color={TONE_ICON_COLOR.danger} />
      <Text weight="medium" size={12} color="error-strong" style={hrmLayout.fill}>
        {item.error || 'Server không trả lý do cụ thể'}
      </Text>
    </View>
  </PressableView>
);

/**
 * Shared by the backing of the outcome icon, the failed cards and the succeeded list, which keeps
 * these surfaces the same colour.
 */
const card = hrmPalette['surface-container-lowest'];

/**
 * The "66" added to the error colour of a failed card's border is a hex alpha, 102 of 255 or 40%
 * opacity. This works only while that palette entry is a six-digit hex colour.
 */
const styles = StyleSheet.create({
  content: { gap: 16, paddingHorizontal: 16, paddingTop: 16 },
  outcome: { alignItems: 'center', gap: 4 },
  outcomeIcon: { marginBottom: 8, borderRadius: 12, backgroundColor: card },
  tiles: { flexDirection: 'row', gap: 12 },
  section: { gap: 8 },
  count: { minWidth: 22, alignItems: 'center', paddingHorizontal: 6, paddingVertical: 3, borderRadius: 11 },
  failed: {
    gap: 10,
    padding: 12,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: `${hrmPalette.error}66`,
    backgroundColor: card,
    ...SHADOW_CARD,
  },
  reason: {
    flexDirection: 'row',
    gap: 8,
    padding: 10,
    borderRadius: 8,
    backgroundColor: hrmPalette['error-container'],
  },
  succeeded: { paddingHorizontal: 12, borderRadius: 12, backgroundColor: card, ...SHADOW_CARD },
  succeededRow: { paddingVertical: 10 },
  divided: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: hrmPalette['outline-variant'] },
});
