/*
 * Renders the restaurant and role lists and inspects the resulting tree for dots and for empty
 * output.
 */
import { render } from '@testing-library/react-native';
import RestautantList from './RestautantList';
import RoleList from './RoleList';

const restaurant = (id: number) => ({ id, name: `Velm ${id}` });

test('restaurants have dots only if there are several, and empty lists show nothing', () => {
  // Returns the number of elements in each restaurant row. The slice skips the caption, and an
  // empty list has no tree and gives undefined.
  const children = (count: number) => {
    const { toJSON, unmount } = render(
      <RestautantList restaurantList={Array.from({ length: count }, (_, i) => restaurant(i))} />,
    );
    const tree = toJSON() as { children: { children: unknown[] }[] } | null;
    unmount();
    return tree?.children.slice(1).map((row) => row.children.length);
  };
  // A row with one element is the name alone, and a row with two is a dot and the name.
  expect([children(0), children(1), children(2)]).toEqual([undefined, [1], [2, 2]]);
  expect(render(<RoleList roleList={[]} />).toJSON()).toBeNull();
});
