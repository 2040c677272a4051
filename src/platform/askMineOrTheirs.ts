import { Alert } from 'react-native';

type Question = { title: string; message: string; later: string; theirs: string; mine: string };

/** Asks in the system's dialog which of two people's changes counts; undefined when the person wants to look again first. */
export const askMineOrTheirs = ({
  title,
  message,
  later,
  theirs,
  mine,
}: Question): Promise<'theirs' | 'mine' | undefined> =>
  new Promise((answer) =>
    Alert.alert(title, message, [
      { text: later, style: 'cancel', onPress: () => answer(undefined) },
      { text: theirs, onPress: () => answer('theirs') },
      { text: mine, onPress: () => answer('mine') },
    ]),
  );
