import { createContext, type ReactNode, use } from 'react';
import { type ChargeFormOptions, useChargeForm } from './useChargeForm';

const ChargeModalContext = createContext<ReturnType<typeof useChargeForm> | null>(null);

/** Body and footer of the sheet share its state. */
export const ChargeModalContent = ({ children, ...options }: ChargeFormOptions & { children: ReactNode }) => (
  <ChargeModalContext value={useChargeForm(options)}>{children}</ChargeModalContext>
);

export const useChargeModal = () => use(ChargeModalContext)!;
