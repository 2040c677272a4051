/*
 * Fills a whole page with a header and one centred message, in place of a screen the person may
 * not open. A single flag, `checking`, switches icon, text weight, colour and wording together, so
 * one layout serves both the wait and the refusal.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Page } from '@/components/layout/Page';
import { R } from '@/theme/R';
import { HrmHeader } from './HrmHeader';
import { HrmIcon } from './HrmIcon';
import { Text } from './Text';

export const HRM_ACCESS_CHECKING_TEXT = 'Đang kiểm tra thông tin...';

type Props = {
  /** The name of the refused screen. */
  title: string;
  /** The person's permission is still being checked. */
  checking?: boolean;
};

/**
 * `checking` defaults to false, so a caller that leaves it out shows the lock and the refusal at
 * once.
 */
export const HrmAccessDenied = ({ title, checking = false }: Props) => (
  <Page style={styles.page}>
    <HrmHeader title={title} />
    <View style={styles.body}>
      {checking ? (
        <ActivityIndicator color={R.colors.primary} />
      ) : (
        <HrmIcon name="lock-closed-outline" size={40} color="#919EAB" />
      )}
      <Text
        weight={checking ? 'medium' : 'bold'}
        size={15}
        narrowSize={14}
        color={checking ? 'on-surface-variant' : 'on-surface'}
        style={styles.text}
      >
        {checking ? HRM_ACCESS_CHECKING_TEXT : 'Bạn không có quyền truy cập màn này'}
      </Text>
    </View>
  </Page>
);

const styles = StyleSheet.create({
  page: { backgroundColor: '#F4F6F8' },
  body: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 32 },
  text: { marginTop: 12, textAlign: 'center' },
});
