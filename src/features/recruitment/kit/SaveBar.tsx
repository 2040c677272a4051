import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/design';
import { Text, useBottomSpace } from '@/components/hrm';
import { RC } from './recruitLook';

/** Stays at the foot of a form, also while somebody types. */
export const FootBar = ({ children }: { children: ReactNode }) => (
  <View testID="save-bar" style={[styles.bar, { paddingBottom: useBottomSpace(10) }]}>
    <View style={styles.column}>{children}</View>
  </View>
);

type Props = {
  error?: string;
  /** Above the buttons. */
  children?: ReactNode;
  /** A recorded note can't become a draft again. */
  isRecorded: boolean;
  isBusy?: boolean;
  onSave: (draft: boolean) => void;
};

/** The buttons that save an interviewer's note. */
export const SaveBar = ({ error, children, isRecorded, isBusy = false, onSave }: Props) => (
  <FootBar>
    {!!error && (
      <Text accessibilityLiveRegion="polite" size={13} color={RC.error.dark}>
        {error}
      </Text>
    )}
    {children}
    <View style={styles.buttons}>
      {!isRecorded && (
        <View style={styles.draft}>
          <Button
            testID="note-draft"
            fullWidth
            variant="soft"
            color="info"
            disabled={isBusy}
            onPress={() => onSave(true)}
          >
            Lưu nháp
          </Button>
        </View>
      )}
      <View style={styles.main}>
        <Button testID="note-save" fullWidth loading={isBusy} onPress={() => onSave(false)}>
          {isRecorded ? 'Lưu thay đổi' : 'Ghi kết quả'}
        </Button>
      </View>
    </View>
  </FootBar>
);

const styles = StyleSheet.create({
  bar: {
    paddingHorizontal: 16,
    paddingTop: 10,
    borderTopWidth: 1,
    borderTopColor: RC.divider,
    backgroundColor: RC.bg.paper,
  },
  // On a tablet in the middle, under the form.
  column: { width: '100%', maxWidth: 608, alignSelf: 'center', gap: 8 },
  buttons: { flexDirection: 'row', gap: 10 },
  draft: { flex: 1 },
  main: { flex: 1.4 },
});
