import { shallow } from 'zustand/shallow';

/**
 * For the rows of a long list: a property whose entries are the same ones is the same, though it was put together anew.
 */
export const sameProps = <Props extends object>(one: Props, other: Props): boolean =>
  (Object.keys(other) as (keyof Props)[]).every((name) => shallow(one[name], other[name]));
