/*
 * Holds the building blocks that the KPI cards share: the card itself, the revenue with its
 * progress bar, and the marks and texts for levels. They keep no state and only draw what they are
 * given. The rules come from `kpiRules`: `progressOf` is applied here, while the result of
 * `targetsOf` is passed in by the card.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { HrmIcon } from '@/components/hrm';
import type { KpiFigures } from '@/services/apis/kpiApi';
import { TONE_CHIP_BG, TONE_TEXT } from '@/theme/hrmTones';
import { R } from '@/theme/R';
import { formatMoney, formatMoneyCompact, toMoneyNumber } from '@/utils/money';
import { type Level, progressOf, type targetsOf } from './kpiRules';

const { colors, values } = R;

/**
 * `!!` turns an empty caption into `false`; React Native would fail on a bare empty string inside
 * a `View`.
 */
export const KpiCard = ({ caption, children }: { caption?: string; children: ReactNode }) => (
  <View style={styles.card}>
    {!!caption && (
      <CText type="medium" size="tiny" color={colors.slate600}>
        {caption.toUpperCase()}
      </CText>
    )}
    {children}
  </View>
);

/**
 * Shared by the status row and the list of levels, so that a level reads the same in both.
 */
export const levelText = ({ level, threshold }: Pick<Level, 'level' | 'threshold'>) =>
  `Mức ${level}: ${formatMoneyCompact({ num: threshold })}`;

/** The revenue, and its progress towards the target. */
export function Revenue({
  amount,
  percentage,
}: {
  /**
   * Taken in the form the API delivers and converted with `toMoneyNumber` just before formatting.
   */
  amount: KpiFigures['current_revenue'];
  /**
   * The bar relies on this figure alone; it isn't checked against the amount.
   */
  percentage: KpiFigures['progress_percentage'];
}) {
  // `fill` becomes the bar's width in percent, and `tone` has to be a key of `colors`. The label
  // is a separate text, so it needn't equal the fill.
  const { fill, tone, text } = progressOf(percentage);
  return (
    <>
      <CText type="bold" size="xx-large" style={styles.revenue}>
        {formatMoneyCompact({ num: toMoneyNumber(amount) })}
      </CText>
      <View style={styles.row}>
        <View style={styles.bar}>
          <View style={[styles.fill, { width: `${fill}%`, backgroundColor: colors[tone] }]} />
        </View>
        <CText type="medium" size="small">
          {text}
        </CText>
      </View>
    </>
  );
}

/** The current status, beside the next level to reach. */
export const StatusRow = ({
  targets: { target, gap },
  children,
}: {
  /**
   * Derived from the function's return type, so a change there shows up here as a type error.
   * Without a target only the children are drawn. A gap of 0 is still displayed, as only undefined
   * hides it.
   */
  targets: ReturnType<typeof targetsOf>;
  children: ReactNode;
}) => (
  <View style={styles.status}>
    {children}
    {target && (
      <View style={styles.target}>
        <CText size="small">{levelText(target)}</CText>
        {gap !== undefined && (
          <CText size="small" color={TONE_TEXT.danger} style={styles.right}>
            Còn thiếu: {formatMoney({ num: gap, currency: '₫' })}
          </CText>
        )}
      </View>
    )}
  </View>
);

/** The highest level that has been reached. */
export const LevelBadge = ({ text, isReached = true }: { text: string; isReached?: boolean }) => (
  <CText
    type="medium"
    size="small"
    color={isReached ? TONE_TEXT.brand : colors.slate600}
    style={[styles.badge, isReached && styles.reached]}
  >
    {text}
  </CText>
);

/**
 * An icon or a dot tells the two states apart, so they don't differ by colour alone.
 */
export const ReachedMark = ({ isReached }: { isReached: boolean }) => (
  <View style={[styles.mark, isReached && styles.reachedMark]}>
    {isReached ? <HrmIcon name="checkmark" size={14} color={TONE_TEXT.success} /> : <View style={styles.dot} />}
  </View>
);

/**
 * `overflow: 'hidden'` clips the fill to the bar's round ends, and on iOS also the background of
 * the badge, which is a text. The mark and its dot are circles because their radius is half their
 * size: 11 of 22, and 3 of 6.
 */
const styles = StyleSheet.create({
  card: {
    gap: 10,
    padding: 16,
    borderRadius: values.borderRadiusLarge,
    borderWidth: 1,
    borderColor: colors.slate200,
    backgroundColor: colors.white(),
  },
  revenue: { textAlign: 'center' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  bar: { flex: 1, height: 10, borderRadius: 5, overflow: 'hidden', backgroundColor: colors.slate200 },
  fill: { height: '100%', borderRadius: 5 },
  status: { flexDirection: 'row', alignItems: 'flex-start', justifyContent: 'space-between', gap: 10 },
  target: { flexShrink: 1, alignItems: 'flex-end', gap: 4 },
  right: { textAlign: 'right' },
  badge: {
    flexShrink: 0,
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: 12,
    overflow: 'hidden',
    backgroundColor: colors.slate100,
  },
  reached: { backgroundColor: TONE_CHIP_BG.brand },
  mark: {
    width: 22,
    height: 22,
    borderRadius: 11,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.slate200,
  },
  reachedMark: { backgroundColor: TONE_CHIP_BG.success },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: colors.slate500 },
});
