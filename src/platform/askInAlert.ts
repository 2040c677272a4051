import { Alert } from 'react-native';

type Question = { title: string; message: string; yes: string; no: string; isDestructive?: boolean };

/** Asks in the system's dialog, and resolves to the answer. */
export const askInAlert = ({ title, message, yes, no, isDestructive }: Question): Promise<boolean> =>
  new Promise((answer) =>
    Alert.alert(title, message, [
      { text: no, style: 'cancel', onPress: () => answer(false) },
      { text: yes, style: isDestructive ? 'destructive' : 'default', onPress: () => answer(true) },
    ]),
  );
