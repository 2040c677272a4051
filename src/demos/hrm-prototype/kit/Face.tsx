import type { ComponentProps } from 'react';
import { Avatar } from '@/components/design';
import { PEOPLE } from '../protoPeople';

type Props = Omit<ComponentProps<typeof Avatar>, 'src'> & { img: keyof typeof PEOPLE };

/** A sample person's portrait, by its number in `PEOPLE`. For initials, use `Avatar` of the design kit. */
export const Face = ({ img, name = PEOPLE[img].name, ...avatar }: Props) => (
  <Avatar {...avatar} name={name} src={PEOPLE[img].photo} />
);
