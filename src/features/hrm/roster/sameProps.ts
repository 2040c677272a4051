import { shallow } from 'zustand/shallow';

/** For `memo` in long lists: an array or object that was rebuilt with the same entries doesn't rerender its row. */
export const sameProps = <Props extends object>(one: Props, other: Props): boolean =>
  (Object.keys(other) as (keyof Props)[]).every((name) => shallow(one[name], other[name]));
