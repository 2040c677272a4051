/*
 * Draws the bar at the foot of a violation, with a close button and a wider box beside it. The box
 * is a link if there is an approval session and otherwise a plain label. One value, open, decides
 * its press handler, test id, icon, text and colour, so these can't disagree.
 */
import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { goBack } from '@/components/goBack';
import { HrmIcon, PressableView, Text, useBottomSpace } from '@/components/hrm';
import { goHrm } from '@/components/layout/navigation';
import { hrmPalette } from '@/theme/hrmPalette';
import { approvalSessionPath } from '@/utils/routePaths';

/** Links to the approval of an exception, if one was requested. */
export function ViolationActions({ sessionId }: { sessionId?: string | null }) {
  // Applied as padding, so the bar's background also fills the space below the buttons.
  const paddingBottom = useBottomSpace(12);
  // An empty id counts as none, just like null. The query is appended with "?", so
  // approvalSessionPath must return a path that has no query yet.
  const open = sessionId ? () => goHrm(`${approvalSessionPath(sessionId)}?role=staff`) : undefined;
  return (
    <View style={[styles.bar, { paddingBottom }]}>
      <CButton flex={1} variant="outline" title="Đóng" onPress={goBack} style={styles.close} />
      <PressableView
        testID={open && 'ViolationDetailScreen#approval'}
        onPress={open}
        style={[styles.box, open && styles.approval]}
        pressedStyle={styles.pressed}
      >
        {open && <HrmIcon name="open-outline" size={16} color="on-primary" />}
        <Text weight="semibold" size={14} color={open ? 'on-primary' : 'on-surface-variant'}>
          {open ? 'Xem phê chuẩn' : 'Đã xem'}
        </Text>
      </PressableView>
    </View>
  );
}

/**
 * The approval style comes after box in the style array and replaces its neutral background.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    gap: 12,
    paddingTop: 12,
    paddingHorizontal: 16,
    borderTopWidth: 1,
    borderTopColor: hrmPalette['surface-variant'],
    backgroundColor: hrmPalette['surface-container-lowest'],
  },
  close: { height: 48 },
  box: {
    flex: 2,
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderRadius: 12,
    backgroundColor: hrmPalette['surface-container'],
  },
  approval: { backgroundColor: hrmPalette['success-strong'] },
  pressed: { opacity: 0.85 },
});
