import { Text } from './Text';

type Props = { subtitle?: string | null; subtitleLines?: number; meta?: string | null };

/** The smaller lines below the title of a list row. */
export const RowNotes = ({ subtitle, subtitleLines, meta }: Props) => (
  <>
    {!!subtitle && (
      <Text size={13} narrowSize={12} color="on-surface-variant" numberOfLines={subtitleLines}>
        {subtitle}
      </Text>
    )}
    {!!meta && (
      <Text size={12} color="on-surface-variant">
        {meta}
      </Text>
    )}
  </>
);
