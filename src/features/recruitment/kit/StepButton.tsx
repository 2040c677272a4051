import { RoundIconButton } from '@/components/hrm';
import { RC } from './recruitLook';

type Props = { icon: 'remove-circle' | 'add-circle'; label: string; onPress: () => void };

/** The minus or plus beside a number. */
export const StepButton = (button: Props) => (
  <RoundIconButton {...button} size={40} iconSize={26} color={RC.primary.main} background={RC.primary.lighter} />
);
