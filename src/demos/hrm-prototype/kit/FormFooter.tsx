/*
 * Fills a `Footer` with a cancel and a submit button, with shares of 1 and 2. `disabled` reaches
 * only the submit button, so cancelling stays possible meanwhile.
 */
import { PT } from '@/theme/PT';
import { ActionButton, OutlineButton } from './ActionButton';
import { Footer } from './Footer';

type Props = { label: string; bg?: string; disabled: boolean; onCancel: () => void; onSubmit: () => void };

/** The buttons that cancel and send a form. */
export const FormFooter = ({ onCancel, onSubmit, ...submit }: Props) => (
  <Footer atLeast={12}>
    <OutlineButton share={1} label="Huỷ" onPress={onCancel} />
    <ActionButton {...submit} share={2} disabledColor={PT.color.grey.g500} onPress={onSubmit} />
  </Footer>
);
