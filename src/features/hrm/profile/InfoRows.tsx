import type { ComponentProps } from 'react';
import { HrmInfoRow, PressableView } from '@/components/hrm';

type Row = Omit<ComponentProps<typeof HrmInfoRow>, 'last'> & { onPress?: () => void };

/** The facts of an open panel; those that are missing are left out. */
export const InfoRows = ({ rows }: { rows: readonly (Row | false | null | undefined | '')[] }) =>
  rows
    .filter((row): row is Row => !!row)
    .map(({ onPress, ...row }, index, all) => (
      <PressableView key={`${row.label} ${index}`} onPress={onPress}>
        <HrmInfoRow {...row} last={index === all.length - 1} />
      </PressableView>
    ));
