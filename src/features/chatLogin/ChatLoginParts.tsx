/*
 * Provides the building blocks of the chat login screens: the dark frame, its scrolling middle,
 * and the texts, notices and buttons that go into them. The components keep no state of their own
 * and send no requests; they take texts, flags and callbacks as props, and the screen using them
 * decides what a press does. The middle takes all the height that the buttons leave free, so it
 * belongs directly in the shell's column with the buttons after it, not around them.
 */
import Ionicons from '@expo/vector-icons/Ionicons';
import type { ReactNode } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CTouchable } from '@/components/CTouchable';
import { HrmAvatarInitials, Text, useNarrow } from '@/components/hrm';
import { LightStatusBar } from '@/components/widgets/StatusBars';
import { accents } from '@/theme/accents';
import { COLORS, getWhite } from '@/theme/colors';
import { colorWithAlpha } from '@/theme/colorWithAlpha';
import { VelmChatBackdrop } from './ChatLoginPictures';

const { velmChatNavy, velmChatCyan, velmChatMenthe, velmChatDanger, velmChatWarning } = COLORS;
const white = getWhite();
const muted = accents.chatMuted;

/** The frame of every state: a `ChatLoginMiddle`, and below it the buttons, which always stay visible. */
export function ChatLoginShell({ children }: { children: ReactNode }) {
  // The safe area is added to the normal padding: a top inset of 44 gives 60. The backdrop comes
  // before the column, so it is painted behind it.
  const { top, bottom } = useSafeAreaInsets();
  return (
    <View style={styles.shell}>
      <LightStatusBar />
      <VelmChatBackdrop />
      <View style={[styles.column, { paddingTop: top + 16, paddingBottom: bottom + 16 }]}>{children}</View>
    </View>
  );
}

/** Scrolls if it doesn't fit on a small phone. */
export function ChatLoginMiddle({ children }: { children: ReactNode }) {
  // Narrow phones get smaller gaps here, as they get smaller text through `narrowSize`, so that
  // less has to scroll.
  const gap = useNarrow() ? 16 : 24;
  return (
    <ScrollView style={styles.middle} contentContainerStyle={[styles.middleContent, { gap }]}>
      {children}
    </ScrollView>
  );
}

/**
 * Uses the same middle as the other states, so the spinner is centred in the free space. The label
 * gives screen readers something to say.
 */
export const ChatLoginSpinner = () => (
  <ChatLoginMiddle>
    <ActivityIndicator accessibilityLabel="Đang tải" size="large" color={velmChatCyan} />
  </ChatLoginMiddle>
);

export const ChatLoginTitle = ({ title, subtitle }: { title: string; subtitle: string }) => (
  <View style={styles.title}>
    <Text accessibilityRole="header" size={28} narrowSize={26} weight="bold" color={white} style={styles.centred}>
      {title}
    </Text>
    <Text size={16} narrowSize={15} color={muted} style={styles.centred}>
      {subtitle}
    </Text>
  </View>
);

/** The account that will be signed in to the chat app. */
export const ChatLoginAccount = ({ name }: { name: string }) => (
  <View style={styles.account}>
    <HrmAvatarInitials name={name} size={44} />
    <View style={styles.accountTexts}>
      <Text size={16} narrowSize={15} weight="semibold" color={white} numberOfLines={1}>
        {name}
      </Text>
      <Text size={13} narrowSize={12} color={muted}>
        Tài khoản VELM Zuzer của bạn
      </Text>
    </View>
  </View>
);

/**
 * `tone` picks the colour, the icon and the role; `hint` may be left out, and an empty one takes
 * up no line.
 */
type NoticeProps = { tone: 'warning' | 'danger'; title: string; hint?: string };

export function ChatLoginNotice({ tone, title, hint }: NoticeProps) {
  // A danger notice has the alert role, which screen readers can announce when it appears. A
  // warning is part of the normal text and gets no role.
  const isDanger = tone === 'danger';
  const color = isDanger ? velmChatDanger : velmChatWarning;
  return (
    <View
      accessibilityRole={isDanger ? 'alert' : undefined}
      style={[styles.notice, { backgroundColor: colorWithAlpha({ color, alpha: 0.14 }) }]}
    >
      <Ionicons aria-hidden name={isDanger ? 'alert-circle' : 'shield-checkmark'} size={22} color={color} />
      <View style={styles.noticeTexts}>
        <Text size={15} narrowSize={14} weight="semibold" color={white}>
          {title}
        </Text>
        {!!hint && (
          <Text size={14} narrowSize={13} color={muted}>
            {hint}
          </Text>
        )}
      </View>
    </View>
  );
}

export const ChatAppMissingAlert = () => (
  <ChatLoginNotice tone="danger" title="Không mở được ứng dụng VELM Chat" hint="Bạn cài VELM Chat rồi thử lại nhé." />
);

/**
 * `busyLabel` falls back to `label`, so a button without one keeps its text and just gains the
 * spinner.
 */
type PrimaryProps = { label: string; busyLabel?: string; busy?: boolean; onPress: () => void };

/**
 * While `busy`, presses are blocked and the state is also given to screen readers. This follows
 * the caller's rendered state, so a very quick second tap has to be stopped by the caller.
 */
export const ChatLoginPrimaryButton = ({ label, busyLabel = label, busy = false, onPress }: PrimaryProps) => (
  <CTouchable
    accessibilityRole="button"
    accessibilityState={{ busy, disabled: busy }}
    disabled={busy}
    onPress={onPress}
    style={[styles.button, styles.primary]}
  >
    {busy && <ActivityIndicator color={velmChatNavy} />}
    <Text size={16} narrowSize={15} weight="bold" color={velmChatNavy}>
      {busy ? busyLabel : label}
    </Text>
  </CTouchable>
);

type SecondaryProps = { label: string; onPress: () => void; outlined?: boolean };

/**
 * `outlined` is for a screen where this is the sole button: it is then as tall as the primary one,
 * 54 instead of 48.
 */
export const ChatLoginSecondaryButton = ({ label, onPress, outlined = false }: SecondaryProps) => (
  <CTouchable
    accessibilityRole="button"
    onPress={onPress}
    style={[styles.button, outlined ? styles.outlined : styles.plain]}
  >
    <Text size={16} narrowSize={15} weight="semibold" color={outlined ? velmChatMenthe : muted}>
      {label}
    </Text>
  </CTouchable>
);

/**
 * Everything except `onCancel` is passed on to the primary button.
 */
type ActionProps = PrimaryProps & { onCancel: () => void };

/** The buttons to continue and to go back. While the login is in progress, going back is not offered. */
export const ChatLoginActions = ({ onCancel, ...primary }: ActionProps) => (
  <View style={styles.actions}>
    <ChatLoginPrimaryButton {...primary} />
    {primary.busy ? (
      <View style={styles.plain} />
    ) : (
      <ChatLoginSecondaryButton label="Không, quay lại" onPress={onCancel} />
    )}
  </View>
);

/**
 * `flexGrow` in `middleContent` centres short content and still lets long content grow and scroll.
 * `plain` is both the second button and the empty space that replaces it while busy; its fixed
 * height of 48 keeps the primary button from jumping. `flex: 1` in `accountTexts` limits the
 * width, so that a long name is cut off instead of pushing out of the card.
 */
const styles = StyleSheet.create({
  shell: { flex: 1, backgroundColor: velmChatNavy },
  column: { flex: 1, paddingHorizontal: 24, gap: 16 },
  middle: { flex: 1 },
  middleContent: { flexGrow: 1, justifyContent: 'center' },
  title: { gap: 8 },
  centred: { textAlign: 'center' },
  account: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 14,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: colorWithAlpha({ color: velmChatCyan, alpha: 0.35 }),
    backgroundColor: colorWithAlpha({ color: velmChatCyan, alpha: 0.08 }),
  },
  accountTexts: { flex: 1, gap: 2 },
  notice: { flexDirection: 'row', gap: 12, padding: 14, borderRadius: 14 },
  noticeTexts: { flex: 1, gap: 4 },
  actions: { gap: 8 },
  button: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 10, borderRadius: 14 },
  primary: { height: 54, backgroundColor: velmChatMenthe },
  outlined: { height: 54, borderWidth: 1.5, borderColor: velmChatMenthe },
  plain: { height: 48 },
});
