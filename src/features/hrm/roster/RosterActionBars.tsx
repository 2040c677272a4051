/*
 * Provides the two bars that lie over the bottom of the roster: one for picked drafts, one for
 * ticked people. Both put their content into the same shell, which handles position and bottom
 * inset, and use the same button. They hold no state; counts, texts and callbacks come from the
 * parent, which also decides when a bar is shown.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { HrmIcon, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { TONE_CHIP_BG, TONE_ICON_COLOR } from '@/theme/hrmTones';

type ShellProps = { bottomInset: number; children: ReactNode };

/**
 * Adds the inset to the bar's own padding: an inset of 34 gives 16 + 34 = 50, so the buttons stay
 * above the system's area while the background reaches the edge.
 */
const BarShell = ({ bottomInset, children }: ShellProps) => (
  <View style={[styles.bar, { paddingBottom: 16 + bottomInset }]}>{children}</View>
);

type ButtonProps = { title: string; disabled?: boolean; onPress: () => void };

/**
 * The button is 44 high, and the hit slop of 2 above and below makes the touch area 48. The props
 * are spread first, so the shared slop and styles win.
 */
const BarButton = (button: ButtonProps) => (
  <CButton {...button} hitSlop={{ top: 2, bottom: 2 }} style={styles.button} textStyle={styles.buttonText} />
);

type DraftBarProps = {
  count: number;
  /** The people's given names, separated by commas. */
  names: string;
  bottomInset: number;
  onReview: () => void;
};

/** The bar at the bottom while shifts are picked but not sent yet. */
export const RosterDraftBar = ({ count, names, bottomInset, onReview }: DraftBarProps) => (
  <BarShell bottomInset={bottomInset}>
    <View style={hrmLayout.row}>
      <View style={hrmLayout.fill}>
        <Text weight="semibold" size={14} numberOfLines={1}>
          {count} người đã chọn ca
        </Text>
        <Text size={12} color="on-surface-variant" numberOfLines={1}>
          {names}
        </Text>
      </View>
      <BarButton title="Xem lại và xếp" onPress={onReview} />
    </View>
  </BarShell>
);

type MultiBarProps = {
  count: number;
  /** Why the ticked people can't all get the same template; null if they can. */
  lockReason: string | null;
  bottomInset: number;
  onAssignSame: () => void;
};

/**
 * The bar while several people are ticked. A lock reason does two things at once: it is shown as a
 * warning above the row, and it disables the button, so the user can see why.
 */
export const RosterMultiBar = ({ count, lockReason, bottomInset, onAssignSame }: MultiBarProps) => (
  <BarShell bottomInset={bottomInset}>
    {!!lockReason && (
      <View accessibilityLiveRegion="polite" style={styles.lock}>
        <HrmIcon name="warning-outline" size={14} color={TONE_ICON_COLOR.warning} />
        <Text size={12} color="warning-amber-strong" style={hrmLayout.shrink}>
          {lockReason}
        </Text>
      </View>
    )}
    <View style={hrmLayout.row}>
      <Text weight="semibold" size={14} style={hrmLayout.fill}>
        Đã tick {count} người
      </Text>
      <BarButton title="Gán cùng ca" disabled={!!lockReason} onPress={onAssignSame} />
    </View>
  </BarShell>
);

/**
 * The bar is absolute and takes no room in the layout. Content that scrolls beneath it needs its
 * own bottom padding, or its last rows stay covered.
 */
const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    gap: 8,
    paddingTop: 12,
    paddingHorizontal: 16,
    borderTopWidth: 1,
    borderTopColor: hrmPalette['surface-variant'],
    backgroundColor: hrmPalette['surface-container-lowest'],
    boxShadow: '0 -2px 8px rgba(25, 28, 29, 0.08)',
  },
  button: { height: 44, paddingHorizontal: 16 },
  buttonText: { fontSize: 14 },
  lock: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 10,
    paddingVertical: 6,
    borderRadius: 8,
    backgroundColor: TONE_CHIP_BG.warning,
  },
});
