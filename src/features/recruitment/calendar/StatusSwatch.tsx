import { View } from 'react-native';
import { RC, STATUS_VIS } from '../kit/recruitLook';
import type { ViewerStatus } from '../viewerStatuses';

type Props = { status: ViewerStatus; size: number; round?: boolean; /** On a chosen chip. */ outlined?: boolean };

/** The colour of a status. Hollow if the interview waits for a result from the person signed in. */
export function StatusSwatch({ status, size, round = false, outlined = false }: Props) {
  const { bar } = STATUS_VIS[status];
  const look =
    status === 'can-ghi'
      ? { borderWidth: 1.5, borderColor: bar, backgroundColor: RC.bg.paper }
      : { borderWidth: outlined ? 1 : 0, borderColor: RC.bg.paper, backgroundColor: bar };
  return <View style={[{ width: size, height: size, borderRadius: round ? size / 2 : 2 }, look]} />;
}
