import type { ComponentProps } from 'react';
import { Text } from '@/components/hrm';
import { useEachSecond } from '@/utils/useEachSecond';
import { clockOf, elapsedSecondsOf } from './runningOvertime';

type Props = Omit<ComponentProps<typeof Text>, 'children'> & {
  start: string | null | undefined;
  /** Where the start can't be read. */
  unknown: string;
};

/** How long an overtime has been running. */
export function RunningClock({ start, unknown, ...text }: Props) {
  const clock = useEachSecond((now) => {
    const seconds = elapsedSecondsOf(start, now);
    return seconds === null ? unknown : clockOf(seconds);
  });
  return <Text {...text}>{clock}</Text>;
}
