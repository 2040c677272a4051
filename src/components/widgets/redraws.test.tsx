import { render } from '@testing-library/react-native';
import { memo, useState } from 'react';
import { Text, View } from 'react-native';
import { redrawsDuring } from '../../../test/redraws';

const tell: Record<number, (count: number) => void> = {};
const Row = memo(function Row({ id }: { id: number }) {
  const [count, setCount] = useState(0);
  tell[id] = setCount;
  return <Text>{count}</Text>;
});
function List() {
  return (
    <View>
      {[1, 2, 3].map((id) => (
        <Row key={id} id={id} />
      ))}
    </View>
  );
}

test('only what changes is counted', async () => {
  let again = () => {};
  function Screen() {
    const [, redraw] = useState(0);
    again = () => redraw((n) => n + 1);
    return <List />;
  }
  render(<Screen />);
  expect((await redrawsDuring(() => tell[2]!(5))).Row).toBe(1);
  expect((await redrawsDuring(again)).Row).toBeUndefined();
});
