/*
 * Adapts `HrmSelectorTrigger` to a chosen item: only the item's title is passed on, and without an
 * item the trigger gets no value, just the placeholder.
 */
import type { ComponentProps } from 'react';
import { HrmSelectorTrigger } from './HrmSelectorTrigger';

type TriggerProps = ComponentProps<typeof HrmSelectorTrigger>;
/**
 * `leadingIcon` is taken out and put back as optional because the field has a default for it.
 */
type Props = Omit<TriggerProps, 'value' | 'leadingIcon' | 'trailingIcon' | 'children'> &
  Partial<Pick<TriggerProps, 'leadingIcon'>> & {
    /** The chosen item of the `HrmSelectSheet` that `onPress` opens. */
    value?: { title?: string | null } | null;
  };

export const HrmSelectField = ({ value, placeholder = 'Chọn', leadingIcon = 'list-outline', ...rest }: Props) => (
  <HrmSelectorTrigger {...rest} value={value?.title} placeholder={placeholder} leadingIcon={leadingIcon} />
);
