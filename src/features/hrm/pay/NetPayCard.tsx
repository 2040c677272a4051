/*
 * Draws a gradient card with a fixed "being updated" text where the net pay would be, plus a note
 * from the caller. It takes no amount, so both screens that use it show the same text whatever the
 * period.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { HrmIcon, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { HRM_GLASS, HRM_GRADIENT } from '@/theme/hrmTones';

/** A placeholder for the net pay, which the app doesn't receive yet. */
export const NetPayCard = ({ note }: { note: string }) => (
  <LinearGradient colors={HRM_GRADIENT.pay} start={{ x: 0, y: 0 }} end={{ x: 1, y: 1 }} style={styles.card}>
    <View style={hrmLayout.fill}>
      <Text size={13} color={HRM_GLASS.textStrong}>
        Lương thực nhận
      </Text>
      <Text weight="bold" size={20} narrowSize={18} color={HRM_GLASS.textStrong}>
        Đang cập nhật
      </Text>
      <Text size={12} color={HRM_GLASS.textStrong}>
        {note}
      </Text>
    </View>
    <HrmIcon name="card-outline" size={30} color={HRM_GLASS.textStrong} />
  </LinearGradient>
);

/**
 * Carries its own side and bottom margins, so a parent should place it straight into the scroll
 * content without adding more.
 */
const styles = StyleSheet.create({
  card: { ...hrmLayout.row, gap: 12, marginHorizontal: 16, marginBottom: 12, padding: 16, borderRadius: 12 },
});
