/*
 * Draws a checklist step as a Collapsible: `result` selects the colours and icon of the header
 * from `LOOK`, and the body is whatever the parent passes. The card judges nothing itself, since
 * the result, its text and the chips all arrive as props.
 */
import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon, Label, PShadow } from '@/components/design';
import { Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { NC } from '@/theme/NC';
import { VASK_MARK_LABEL } from '@/utils/vask/taskTexts';
import { Collapsible } from './Collapsible';

type LabelColor = ComponentProps<typeof Label>['color'];
/**
 * A chip without a colour is drawn as 'warning'. The label is also the React key, so one step must
 * not have two chips with the same label.
 */
export type VaskStepChip = { label: string; color?: LabelColor };
/**
 * `LOOK` is a Record over this type, so a further result doesn't compile until it has an entry
 * there.
 */
export type VaskStepResult = 'none' | 'passed' | 'failed';

type Props = {
  /** The step's number, shown until it has a result. */
  index?: number;
  name?: string;
  result: VaskStepResult;
  /**
   * Independent of `result`: without it even a passed step shows no result label, and with it a
   * step with 'none' shows one in the default colour.
   */
  resultLabel?: string;
  important?: boolean;
  chips?: readonly VaskStepChip[];
  defaultOpen?: boolean;
  /** Of the header. */
  testID?: string;
  children?: ReactNode;
};

const { status, grey } = NC;
/**
 * `fill` is the background of the circle, `color` its icon or number, and `label` the colour of
 * the result label. An entry without `icon` makes the header show the step's number instead.
 */
const LOOK: Record<VaskStepResult, { fill: string; label: LabelColor; icon?: string; color: string }> = {
  none: { fill: grey.g200, label: 'default', color: grey.g600 },
  passed: {
    fill: status.approvedBg,
    label: 'success',
    icon: 'solar:check-circle-bold-duotone',
    color: status.approved,
  },
  failed: { fill: status.rejectedBg, label: 'error', icon: 'solar:close-circle-bold-duotone', color: status.rejected },
};

/** One checklist item: the header shows its result, the body what is to be done. */
export function VaskStepCard({
  index,
  name,
  result,
  resultLabel,
  important = false,
  chips = [],
  defaultOpen = false,
  testID,
  children,
}: Props) {
  // For example, step 3 shows a 3 in the circle with 'none', but a cross on `rejectedBg` with
  // 'failed'.
  const { fill, label, icon, color } = LOOK[result];
  return (
    <Collapsible
      defaultOpen={defaultOpen}
      testID={testID}
      style={PShadow.z1}
      header={
        <>
          <View style={[styles.circle, { backgroundColor: fill }]}>
            {icon ? (
              <Icon name={icon} size={18} color={color} />
            ) : (
              <Text weight="bold" size={13} color={color}>
                {index}
              </Text>
            )}
          </View>
          <View style={styles.texts}>
            <Text weight="bold" size={14} narrowSize={13} color={NC.text.primary} numberOfLines={2}>
              {name}
            </Text>
            <View style={styles.labels}>
              {important && (
                <Label color="error" variant="outlined">
                  {VASK_MARK_LABEL.important}
                </Label>
              )}
              {!!resultLabel && (
                <Label startDot color={label}>
                  {resultLabel}
                </Label>
              )}
              {chips.map((chip) => (
                <Label key={chip.label} color={chip.color ?? 'warning'}>
                  {chip.label}
                </Label>
              ))}
            </View>
          </View>
        </>
      }
    >
      {children}
    </Collapsible>
  );
}

/**
 * `texts` takes the width beside the circle, so that a long name breaks into its two lines there
 * and the labels wrap below it.
 */
const styles = StyleSheet.create({
  circle: { width: 32, height: 32, borderRadius: 16, ...hrmLayout.center },
  texts: { flex: 1, gap: 4 },
  labels: { flexDirection: 'row', flexWrap: 'wrap', gap: 4 },
});
