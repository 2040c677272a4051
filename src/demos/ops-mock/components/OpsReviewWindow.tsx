import { StyleSheet, View } from 'react-native';
import { hrmLayout } from '@/theme/hrmLayout';
import { OpsHint } from './OpsHint';
import { OpsInput } from './OpsInput';
import { OpsSection } from './OpsSection';

type Props = {
  /** Explains why the task will be reviewed. */
  children: string;
  /** The typed text. `opsMinutes` turns it into minutes. */
  value: string;
  onChange: (value: string) => void;
  testID: string;
};

/** Asks how many minutes a reviewer has after the task was reported finished. */
export const OpsReviewWindow = ({ children, value, onChange, testID }: Props) => (
  <OpsSection title="Hạn nghiệm thu">
    <View style={styles.content}>
      <OpsHint>{children}</OpsHint>
      <View style={hrmLayout.row}>
        <OpsInput
          testID={testID}
          accessibilityLabel="Số phút để nghiệm thu"
          keyboardType="number-pad"
          placeholder="Số phút"
          value={value}
          onChangeText={onChange}
          style={styles.input}
        />
        <OpsHint style={hrmLayout.shrink}>phút sau khi báo xong</OpsHint>
      </View>
    </View>
  </OpsSection>
);

const styles = StyleSheet.create({ content: { gap: 8, padding: 16 }, input: { width: 104 } });
