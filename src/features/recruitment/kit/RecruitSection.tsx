/*
 * Puts a small heading in capitals above the content of a card. The section consumes only the
 * title and the children, and passes its other props on to RecruitCard.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Text } from '@/components/hrm';
import { RecruitCard } from './RecruitCard';
import { RC } from './recruitLook';

type LabelProps = { children: string; /** Letters closer together. */ tight?: boolean };

/**
 * The capitals come from the style, so the string itself stays as written. Tight halves the letter
 * spacing from 0.8 to 0.4.
 */
export const RecruitCapsLabel = ({ children, tight = false }: LabelProps) => (
  <Text weight="bold" size={11} color={RC.grey.g600} style={[styles.caps, { letterSpacing: tight ? 0.4 : 0.8 }]}>
    {children}
  </Text>
);

type Props = { title: string; accent?: string; testID?: string; children?: ReactNode };

export const RecruitSection = ({ title, children, ...card }: Props) => (
  <RecruitCard {...card}>
    <RecruitCapsLabel>{title}</RecruitCapsLabel>
    {children}
  </RecruitCard>
);

const styles = StyleSheet.create({ caps: { textTransform: 'uppercase' } });
