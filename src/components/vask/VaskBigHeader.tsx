/*
 * Lays out a small line above a large headline, with an optional short text after the headline and
 * a slot at the right end of the row.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { NC } from '@/theme/NC';
import type { VaskTone } from '@/utils/vask/taskLabels';
import { TONE_COLOR } from './taskLooks';

type Props = {
  eyebrow: string;
  headline: string;
  /** Beside the headline, such as "3 quá hạn". */
  flag?: string;
  /**
   * Has an effect only together with `flag`, whose text takes the `fg` colour of this tone.
   */
  flagTone?: VaskTone;
  right?: ReactNode;
};

/**
 * `!!flag` turns an empty string into false, since a bare string must not stand directly in a
 * View.
 */
export const VaskBigHeader = ({ eyebrow, headline, flag, flagTone = 'error', right }: Props) => (
  <View style={styles.header}>
    <View style={hrmLayout.fill}>
      <Text size={12} color={NC.grey.g500}>
        {eyebrow}
      </Text>
      <View style={styles.line}>
        <Text accessibilityRole="header" weight="bold" size={22} narrowSize={20} color={NC.text.primary}>
          {headline}
        </Text>
        {!!flag && (
          <Text weight="semibold" size={13} color={TONE_COLOR[flagTone].fg}>
            {flag}
          </Text>
        )}
      </View>
    </View>
    {right}
  </View>
);

/**
 * In `line`, a flag that doesn't fit beside the headline wraps below it. The baseline alignment
 * keeps the two text sizes, 22 and 13, on one line of writing.
 */
const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 12,
    backgroundColor: NC.bg.paper,
  },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 8 },
});
