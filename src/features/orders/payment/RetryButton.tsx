import { CButton } from '@/components/CButton';

type Props = {
  query: { isError: boolean; isFetching: boolean; refetch: () => unknown };
  /** "đơn", "phương thức"… */
  what: string;
};

/** Shown while something that a form needs has failed to load. */
export const RetryButton = ({ query, what }: Props) =>
  query.isError && (
    <CButton
      title={`Không tải được ${what}. Thử lại`}
      variant="outline"
      loading={query.isFetching}
      onPress={() => void query.refetch()}
    />
  );
