import type { ComponentProps } from 'react';
import { Text } from '@/components/hrm';
import { SECOND, useNowSelector } from '@/hooks/useNow';
import { clockOf, elapsedSecondsOf } from './runningOvertime';

type Props = Omit<ComponentProps<typeof Text>, 'children'> & {
  start: string | null | undefined;
  /** Shown if the start is missing or can't be read. */
  unknown: string;
};

/** How long an overtime has been running. */
export function RunningClock({ start, unknown, ...text }: Props) {
  const clock = useNowSelector((now) => {
    const seconds = elapsedSecondsOf(start, now);
    return seconds === null ? unknown : clockOf(seconds);
  }, SECOND);
  return <Text {...text}>{clock}</Text>;
}
