import { Alert } from 'react-native';

type Shown = { title: string; press: (name: string) => void; dismiss: () => void };
const mockShown: Shown[] = [];
jest.mock('react-native', () => ({
  Alert: {
    alert: (
      title: string,
      _: unknown,
      buttons: { text: string; onPress: () => void }[],
      { onDismiss }: { onDismiss: () => void },
    ) =>
      mockShown.push({
        title,
        press: (name) => buttons.find(({ text }) => text === name)!.onPress(),
        dismiss: onDismiss,
      }),
  },
}));

test('alerts wait for one another, and each gets its answer', () => {
  jest.requireActual('./alertQueue');
  const said: string[] = [];
  Alert.alert('Một', '', [{ text: 'OK', onPress: () => said.push('một') }]);
  Alert.alert('Hai', '', [{ text: 'Xoá' }], { cancelable: true, onDismiss: () => said.push('bỏ qua') });
  Alert.alert('Ba');
  expect(mockShown.map(({ title }) => title)).toEqual(['Một']);
  mockShown[0]!.press('OK');
  mockShown[1]!.dismiss();
  mockShown[2]!.press('OK');
  Alert.alert('Bốn');
  expect(mockShown.map(({ title }) => title)).toEqual(['Một', 'Hai', 'Ba', 'Bốn']);
  expect(said).toEqual(['một', 'bỏ qua']);
});
