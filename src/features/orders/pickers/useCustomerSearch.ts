import { useEffect, useRef, useState } from 'react';
import { searchCustomer } from '@/services/apis/customerApi';
import { unwrapData } from '@/services/apis/httpClients';
import { useAppMutation } from '@/services/query/useAppMutation';
import { type Customer, transformCustomerList } from '@/utils/transform/transformCustomer';
import { useLatestRequest } from '@/hooks/useLatestRequest';

const SETTLED_AFTER = 1000;
const SHORTEST = 3;

/** Finds customers by the typed text. If that is too short or the search fails, the last results stay. */
export function useCustomerSearch() {
  const [text, setText] = useState('');
  const [customers, setCustomers] = useState<Customer[]>([]);
  /** The text that the newest answer is for. */
  const [answered, setAnswered] = useState<string>();
  const [hasFailed, setHasFailed] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const begin = useLatestRequest();
  const { mutateAsync: ask } = useAppMutation({
    mutationFn: searchCustomer,
    showToastSuccess: false,
    showToastError: false,
  });
  useEffect(() => () => clearTimeout(timer.current), []);

  async function search(keyword: string): Promise<void> {
    if (keyword.length < SHORTEST) return;
    const isNewest = begin();
    try {
      const found = transformCustomerList(unwrapData(await ask({ keyword })));
      if (!isNewest()) return;
      setCustomers(found);
      setAnswered(keyword);
      setHasFailed(false);
    } catch {
      if (isNewest()) setHasFailed(true);
    }
  }

  return {
    text,
    customers,
    hasSearched: answered !== undefined,
    /** Whether the results are for the current text. A text that is too short for a search doesn't outdate them. */
    isAnswered: !hasFailed && answered !== undefined && (text.length < SHORTEST || text === answered),
    hasFailed,
    retry: () => void search(text),
    type: (typed: string) => {
      setText(typed);
      clearTimeout(timer.current);
      timer.current = setTimeout(() => void search(typed), SETTLED_AFTER);
    },
  };
}
