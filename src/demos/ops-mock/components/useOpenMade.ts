import { useBackOnce } from '@/hooks/useBackOnce';

/** For a form: leaves it, creates its record and opens that. A second tap before it has closed creates nothing. */
export function useOpenMade(open: (id: string) => void) {
  const back = useBackOnce();
  return (make: () => string) => {
    if (!back()) return;
    const id = make();
    if (id) open(id);
  };
}
