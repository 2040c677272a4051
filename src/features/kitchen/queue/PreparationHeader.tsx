/*
 * Draws the row of controls beside the tabs and connects them to the speech hook, the settings
 * store and the filters' fold. The reminder button first asks the speech service whether speech is
 * on, then either starts the reminder or shows a toast. The note on automatic transfer only
 * reports the settings; the transfer itself doesn't run from here. Opening the settings and the
 * menu is left to the caller.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { StyleSheet, View } from 'react-native';
import { CIcon } from '@/components/CIcon';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { showToast } from '@/platform/toast';
import { TTSService } from '@/services/speech/TTSService';
import { useProcessAssistantSettingsStore } from '@/stores/useProcessAssistantSettingsStore';
import { useTTSStore } from '@/stores/useTTSStore';
import { R } from '@/theme/R';
import { useIsKitchenEnabled } from '../data/kitchenMode';
import { useFiltersFold } from '../filters/useFiltersFold';
import { RemindButton } from '../speech/RemindButton';
import { usePreparationSpeech } from '../speech/usePreparationSpeech';
import type { ProcessProductQuery } from '../data/useProcessProductQueries';

const { colors, images } = R;

type Props = { ttsProcessingQuery: ProcessProductQuery; onOpenSettings: () => void; onToggleDrawer: () => void };

/**
 * Makes a threshold a whole number of at least 1: 2.9 gives 2 and -3 gives 1. The `||` turns 0 and
 * NaN into 1, as `Math.max` alone would pass NaN on.
 */
const target = (value: number) => Math.max(1, Math.trunc(value) || 1);

/** The right end of the tabs: reminder, automatic transfer, filters, settings and menu. */
export function PreparationHeader({ ttsProcessingQuery, onOpenSettings, onToggleDrawer }: Props) {
  const isKitchenEnabled = useIsKitchenEnabled();
  const isSpeaking = useTTSStore((state) => state.isSpeaking);
  const settings = useProcessAssistantSettingsStore();
  const filters = useFiltersFold();
  const speech = usePreparationSpeech(ttsProcessingQuery);
  // A pending reminder goes before running speech: the button then shows the hook's own label even
  // while something is being read. Either state disables the button.
  const isPending = speech.pendingRemindSource !== null;
  // Shown in the label only if above zero: 3 gives "Đang đọc (3)", 0 gives just "Đang đọc".
  const count = speech.displayProcessingCount;

  // Asks for the speech settings at each press instead of keeping them from a render, so a switch
  // made in the meantime counts. With speech off, the press ends in the toast and never reaches
  // the speech hook.
  const remind = async () => {
    if ((await TTSService.getSettings()).enabled) return speech.handleManualRemind();
    showToast({
      type: 'info',
      message: 'Đọc món đang tắt. Bật lại trong "Khác", mục "Cài đặt đọc món".',
      duration: 5000,
    });
  };

  // Kitchen mode goes before the two areas, and these before the single threshold. The signs
  // differ: areas set to 3 and 2 read "Chính ≤3, Phụ ≤2", while a single threshold of 5 reads "<
  // 5".
  const transfer = isKitchenEnabled
    ? 'Tắt (Bếp)'
    : settings.kitchenAreaModeEnabled
      ? `Chính ≤${target(settings.autoTransferThresholdMainKitchen)}, Phụ ≤${target(settings.autoTransferThresholdSubKitchen)}`
      : `< ${target(settings.autoTransferThreshold)}`;

  // Kitchen mode hides the reminder button, but the speech hook above still runs, because hooks
  // can't be called conditionally. The buttons that show only an icon need their labels, as a
  // screen reader finds no text in them.
  return (
    <View style={styles.row}>
      {!isKitchenEnabled && (
        <RemindButton
          disabled={isPending || isSpeaking}
          onPress={() => void remind()}
          label={!isPending && isSpeaking ? `Đang đọc${count > 0 ? ` (${count})` : ''}` : speech.remindButtonLabel}
          countdownLabel={speech.countdownLabel}
          progressRatio={speech.elapsedRatio}
          autoRemindEnabled={settings.autoRemindEnabled}
        />
      )}
      {settings.autoTransferEnabled && (
        <View style={styles.transfer}>
          <CIcon source={images.icSend} size={20} tintColor={colors.secondary} />
          <CText type="medium" size="small" numberOfLines={2} style={styles.transferText}>
            Tự chuyển {transfer}
          </CText>
        </View>
      )}
      <CTouchable
        accessibilityRole="button"
        accessibilityLabel="Bộ lọc và cách hiển thị"
        aria-expanded={filters.isOpen}
        onPress={filters.toggle}
        style={[styles.icon, filters.isOpen && styles.open]}
      >
        <MaterialIcons name="filter-list" size={30} color={colors.slate800} />
      </CTouchable>
      <CTouchable
        accessibilityRole="button"
        accessibilityLabel="Cài đặt trợ lý bếp"
        onPress={onOpenSettings}
        style={styles.icon}
      >
        <CIcon source={images.icSettings} size={28} tintColor={colors.slate800} />
      </CTouchable>
      <CTouchable accessibilityRole="button" accessibilityLabel="Mở menu" onPress={onToggleDrawer} style={styles.icon}>
        <CIcon source={images.IC_MENU} size={28} tintColor={colors.slate800} />
      </CTouchable>
    </View>
  );
}

/**
 * A narrow header wraps its controls onto another row. Text in a row doesn't shrink by default, so
 * without `transferText` a long threshold text would run past the 160 points instead of breaking
 * into two lines.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'flex-end',
    columnGap: 4,
    paddingHorizontal: 4,
    paddingVertical: 2,
  },
  transfer: { maxWidth: 160, height: 48, flexDirection: 'row', alignItems: 'center', gap: 6, paddingHorizontal: 6 },
  transferText: { flexShrink: 1 },
  icon: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center', borderRadius: 8 },
  open: { backgroundColor: colors.slate300 },
});
