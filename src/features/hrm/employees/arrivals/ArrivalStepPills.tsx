/*
 * Draws the preparation steps of a first day as a wrapping row of pills, with the reasons that
 * some steps carry listed underneath. Both passes walk the same sorted array, so reasons appear in
 * the order of their pills.
 */
import { StyleSheet, View } from 'react-native';
import { HrmStatusPill, Text } from '@/components/hrm';
import type { ArrivalStep } from '../employeesApi';
import { ARRIVAL_STEP_LABEL, ARRIVAL_STEP_STATUS_VIEW, sortArrivalSteps, stepReasonText } from './arrivalRules';

type Props = { steps?: readonly ArrivalStep[] | null; testID?: string };

/** How far somebody's first day is prepared. */
export function ArrivalStepPills({ steps, testID }: Props) {
  const sorted = sortArrivalSteps(steps);
  if (!sorted.length) return null;
  return (
    <View testID={testID} style={styles.block}>
      <View style={styles.pills}>
        {sorted.map(({ step, status }, index) => {
          // The `!` relies on `sortArrivalSteps` returning only steps that have an entry in
          // `ARRIVAL_STEP_LABEL`.
          const label = ARRIVAL_STEP_LABEL[step]!;
          const view = ARRIVAL_STEP_STATUS_VIEW[status];
          // A status without a view still gets a pill, with the step's label alone and the default
          // look.
          return view ? (
            <HrmStatusPill key={index} label={`${label} · ${view.text}`} tone={view.tone} icon={view.icon} />
          ) : (
            <HrmStatusPill key={index} label={label} />
          );
        })}
      </View>
      {sorted.map((step, index) => {
        // Steps without a reason add no line here, though their pill stays above.
        const reason = stepReasonText(step);
        return (
          reason && (
            <Text key={index} size={12} color="on-surface-variant" numberOfLines={2}>
              {`${ARRIVAL_STEP_LABEL[step.step]}: ${reason}`}
            </Text>
          )
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 4 },
  pills: { flexDirection: 'row', flexWrap: 'wrap', gap: 4 },
});
