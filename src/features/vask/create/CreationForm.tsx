import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FormScrollView } from '@/components/FormScrollView';
import { HrmActionBar, type HrmActionSpec, HrmCallout } from '@/components/hrm';
import { KeyboardArea } from '@/components/KeyboardArea';
import { useKeyboardStatus } from '@/hooks/useKeyboardStatus';
import { hrmLayout } from '@/theme/hrmLayout';
import { summarizeBlockers } from './formBlockers';

type Props = {
  /** The title above the unmet rules. */
  blockedTitle: string;
  blockers: readonly string[];
  primary: HrmActionSpec;
  secondary: HrmActionSpec;
  children: ReactNode;
};

/** A form that always says what is still missing. */
export const CreationForm = ({ blockedTitle, blockers, primary, secondary, children }: Props) => (
  <KeyboardArea>
    <FormScrollView room={28} contentContainerStyle={hrmLayout.form}>
      {children}
    </FormScrollView>
    <BlockersNote title={blockedTitle} blockers={blockers} />
    <HrmActionBar primary={primary} secondary={secondary} />
  </KeyboardArea>
);

/** Hidden while typing: the keyboard leaves little room on small phones, and the field matters more. */
function BlockersNote({ title, blockers }: { title: string; blockers: readonly string[] }) {
  const { isShow: isTyping } = useKeyboardStatus();
  if (!blockers.length || isTyping) return null;
  return (
    <View style={styles.note}>
      <HrmCallout tone="warning" icon="alert-circle" title={title}>
        {summarizeBlockers(blockers)}
      </HrmCallout>
    </View>
  );
}

const styles = StyleSheet.create({ note: { width: '100%', maxWidth: 640, alignSelf: 'center', paddingTop: 8 } });
