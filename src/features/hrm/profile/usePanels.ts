import { useState } from 'react';

/** Panels of which one at a time is open: `<HrmMenuRow {...panels('contact')} …>`. */
export function usePanels() {
  const [open, setOpen] = useState<string | null>(null);
  return (name: string) => ({
    testID: `ProfileScreen#${name}`,
    expandable: true,
    expanded: open === name,
    onPress: () => setOpen(open === name ? null : name),
  });
}

export type Panels = ReturnType<typeof usePanels>;
