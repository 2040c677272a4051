import { createContext, type ReactNode, use } from 'react';
import { type ChargeFormOptions, useChargeForm } from './useChargeForm';

const ChargeModalContext = createContext<ReturnType<typeof useChargeForm> | null>(null);

/** Shares the form's state between the sheet's body and its footer. */
export const ChargeModalContent = ({ children, ...options }: ChargeFormOptions & { children: ReactNode }) => (
  <ChargeModalContext value={useChargeForm(options)}>{children}</ChargeModalContext>
);

export const useChargeModal = () => use(ChargeModalContext)!;
