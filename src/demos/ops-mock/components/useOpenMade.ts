import { useBackOnce } from '@/components/useBackOnce';

/** For a form: leaves it and opens what it makes. A second tap, before the form has gone, makes nothing more. */
export function useOpenMade(open: (id: string) => void) {
  const back = useBackOnce();
  return (make: () => string) => {
    if (!back()) return;
    const id = make();
    if (id) open(id);
  };
}
