/*
 * Draws a band with a small line above a large headline, an optional coloured flag beside the
 * headline, and optional content at the right edge. It holds no state; the props decide
 * everything.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { AMBER, OC, OPS_TEXT, RED } from './opsLooks';

type Props = {
  eyebrow: string;
  headline: string;
  /**
   * Both a missing and an empty text hide the flag. The `!!` in the markup matters, since React
   * Native can't render a bare string, even an empty one, directly in a View.
   */
  flag?: string;
  flagTone?: 'danger' | 'warning';
  right?: ReactNode;
};

/** A large heading above a list. */
export function OpsBigHeader({ eyebrow, headline, flag, flagTone = 'danger', right }: Props) {
  // Anything but "danger" gets amber. Without a tone, a flag is red.
  const flagLook = flagTone === 'danger' ? RED : AMBER;
  return (
    <View style={styles.band}>
      <View style={hrmLayout.fill}>
        <Text weight="semibold" size={12} narrowSize={11} color={OC.grey.g600}>
          {eyebrow}
        </Text>
        <View style={styles.line}>
          <Text accessibilityRole="header" weight="bold" {...OPS_TEXT.headline} color={OC.text.primary}>
            {headline}
          </Text>
          {!!flag && (
            <View style={[styles.flag, { backgroundColor: flagLook.bg }]}>
              <Text weight="bold" size={12} narrowSize={11} color={flagLook.color}>
                {flag}
              </Text>
            </View>
          )}
        </View>
      </View>
      {right}
    </View>
  );
}

/**
 * `line` wraps, so a flag that doesn't fit beside a long headline moves below it.
 */
const styles = StyleSheet.create({
  band: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: OC.divider,
    backgroundColor: OC.bg.paper,
  },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8 },
  flag: { paddingHorizontal: 8, paddingVertical: 2, borderRadius: 999 },
});
