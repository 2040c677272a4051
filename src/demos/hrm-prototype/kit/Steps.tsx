import { StyleSheet, View } from 'react-native';
import { PT } from '@/theme/PT';

type Props = {
  count: number;
  current: number;
  color?: string;
  /** All dots equally wide. By default the current one is wider. */ even?: boolean;
};

/** A row of dots that shows the current step of a form. */
export const Steps = ({ count, current, color = PT.color.primary.main, even }: Props) => (
  <View style={styles.steps}>
    {Array.from({ length: count }, (_, i) => (
      <View
        key={i}
        style={[
          styles.step,
          even ? styles.even : i + 1 === current && styles.current,
          i < current && { backgroundColor: color },
        ]}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  steps: { flexDirection: 'row', justifyContent: 'center', gap: 6 },
  step: { width: 6, height: 6, borderRadius: 3, backgroundColor: PT.color.grey.g300 },
  current: { width: 24 },
  even: { width: 20, height: 4 },
});
