import { StyleSheet, View } from 'react-native';
import { hrmLayout } from '@/theme/hrmLayout';
import { OpsHint } from './OpsHint';
import { OpsInput } from './OpsInput';
import { OpsSection } from './OpsSection';

type Props = {
  /** Why there is a review. */
  children: string;
  /** As typed; `opsMinutes` reads it. */
  value: string;
  onChange: (value: string) => void;
  testID: string;
};

/** How long a reviewer has, from the finish report on. */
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
