/*
 * Fills a `Row` from `person`. The remaining props are spread last, so a `text` given by the
 * caller replaces the role.
 */
import type { ComponentProps } from 'react';
import { Face } from './Face';
import { Row } from './Row';

type Props = Omit<ComponentProps<typeof Row>, 'left' | 'title'> & {
  person: Pick<ComponentProps<typeof Face>, 'img'> & { name: string; role: string };
  small?: boolean;
};

/** Somebody's picture, name and role. */
export const PersonRow = ({ person: { img, name, role }, small, ...row }: Props) => (
  <Row left={<Face img={img} name={name} size={small ? 'sm' : undefined} />} title={name} text={role} {...row} />
);
