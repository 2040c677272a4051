import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { HRM_GLASS, HRM_GRADIENT } from '@/theme/hrmTones';
import { quotaFill } from '@/utils/hrm/quotaFill';
import { Text } from './Text';
import { useHrmWide } from './useHrmWide';

export const HRM_QUOTA_BAR_TONE = { safe: '#36B37E', warning: '#FFAB00', danger: '#FF5630' } as const;
export const HRM_QUOTA_PENDING_COLOR = '#FFD666';

export type HrmQuotaBucket = {
  label: string;
  used: number;
  /** Asked for and not yet approved; it counts towards the bar. */
  pending?: number;
  limit: number;
  /** What is left, as the service says. */
  available: number;
  unit?: string;
};

// A fainter white couldn't be read on the chips.
const SMALL_TEXT = 'rgba(255,255,255,0.85)';

type Props = { buckets: readonly HrmQuotaBucket[]; barTone?: Record<keyof typeof HRM_QUOTA_BAR_TONE, string> };

export function HrmQuotaStrip({ buckets, barTone = HRM_QUOTA_BAR_TONE }: Props) {
  // On a phone, the name of a month takes two lines. All labels then do, so that the figures stand level.
  const hasTwoLines = !useHrmWide() && buckets.some(({ label }) => label.length > 9);
  return (
    <LinearGradient colors={HRM_GRADIENT.overtime} start={{ x: 0, y: 0 }} end={{ x: 1, y: 1 }} style={styles.strip}>
      {buckets.map((bucket) => {
        const { label, used, pending = 0, limit, available, unit = 'h' } = bucket;
        const { share, level } = quotaFill(bucket);
        return (
          <View key={label} style={styles.bucket}>
            <Text
              weight="semibold"
              size={10}
              color={SMALL_TEXT}
              numberOfLines={hasTwoLines ? 2 : 1}
              adjustsFontSizeToFit
              style={[styles.label, hasTwoLines && styles.twoLines]}
            >
              {label}
            </Text>
            <View style={styles.figure}>
              <Text weight="bold" size={18} narrowSize={16} color={HRM_GLASS.textStrong}>
                {used ?? '—'}
              </Text>
              <Text weight="medium" size={11} color={SMALL_TEXT}>
                {`/${limit ?? '—'}${unit}`}
              </Text>
            </View>
            <View style={styles.track}>
              <View style={[styles.fill, { width: `${share}%`, backgroundColor: barTone[level] }]} />
            </View>
            {pending > 0 && (
              <Text weight="semibold" size={10} color={HRM_QUOTA_PENDING_COLOR}>
                {`+${pending}${unit} chờ duyệt`}
              </Text>
            )}
            <Text size={10} color={SMALL_TEXT}>{`Còn ${available ?? '—'}${unit}`}</Text>
          </View>
        );
      })}
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', gap: 10, padding: 14, borderRadius: 16 },
  bucket: {
    flex: 1,
    gap: 3,
    padding: 10,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: HRM_GLASS.border,
    backgroundColor: HRM_GLASS.fill,
  },
  label: { textTransform: 'uppercase', letterSpacing: 0.8 },
  twoLines: { minHeight: 28 },
  // If both don't fit side by side, they wrap instead of being cut off.
  figure: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline' },
  track: { height: 4, overflow: 'hidden', borderRadius: 2, backgroundColor: 'rgba(255,255,255,0.15)' },
  fill: { height: 4, borderRadius: 2 },
});
