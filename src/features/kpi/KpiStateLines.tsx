/*
 * Draws the messages of a KPI page as centred lines, red for errors and grey for the rest.
 */
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { TONE_TEXT } from '@/theme/hrmTones';
import { R } from '@/theme/R';
import type { StateLine } from './kpiRules';

/**
 * An empty list gives `false`, which React draws as nothing, so the vertical padding goes too. The
 * text is the key, so no two lines may share it.
 */
export const KpiStateLines = ({ lines }: { lines: StateLine[] }) =>
  lines.length > 0 && (
    <View style={styles.lines}>
      {lines.map(({ text, tone }) => (
        <CText
          key={text}
          lineHeight="medium"
          color={tone === 'red' ? TONE_TEXT.danger : R.colors.slate600}
          style={styles.line}
        >
          {text}
        </CText>
      ))}
    </View>
  );

const styles = StyleSheet.create({ lines: { gap: 4, paddingVertical: 16 }, line: { textAlign: 'center' } });
