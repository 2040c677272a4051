import { NC, Text } from '@/components/vask';

/** A small heading within a card. */
export const PanelLabel = ({ children }: { children: string }) => (
  <Text weight="bold" size={12} color={NC.grey.g600}>
    {children}
  </Text>
);
