/*
 * Configures a bordered Collapsible whose header is an icon and a one-line title. Opening and
 * closing is left to Collapsible, which receives `defaultOpen` and `onToggle` unchanged.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Icon } from '@/components/design';
import { Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { NC } from '@/theme/NC';
import { Collapsible } from './Collapsible';

type Props = {
  title?: string;
  /**
   * Tested by type, so 0 is shown too: the default title then reads "Thông tin thêm · 0".
   */
  count?: number;
  icon?: string;
  defaultOpen?: boolean;
  onToggle?: (isOpen: boolean) => void;
  /** Adds padding around the body. Rows have their own. */
  bodyPadded?: boolean;
  /** Of the header. */
  testID?: string;
  children?: ReactNode;
};

/**
 * The count is part of the title's text and stands at its end, so a title too long for the one
 * line loses the count first.
 */
export const VaskMoreInfo = ({
  title = 'Thông tin thêm',
  count,
  icon = 'solar:info-circle-bold-duotone',
  defaultOpen = false,
  onToggle,
  bodyPadded = false,
  testID,
  children,
}: Props) => (
  <Collapsible
    defaultOpen={defaultOpen}
    onToggle={onToggle}
    testID={testID}
    style={styles.card}
    bodyStyle={bodyPadded && styles.padded}
    header={
      <>
        <Icon name={icon} size={16} color={NC.grey.g500} />
        <Text
          weight="semibold"
          size={14}
          narrowSize={13}
          color={NC.text.primary}
          numberOfLines={1}
          style={hrmLayout.fill}
        >
          {typeof count === 'number' ? `${title} · ${count}` : title}
        </Text>
      </>
    }
  >
    {children}
  </Collapsible>
);

/**
 * `padded` is applied only with `bodyPadded`; otherwise the body style is false, which React
 * Native ignores.
 */
const styles = StyleSheet.create({
  card: { borderWidth: 1, borderColor: NC.grey.g300 },
  padded: { padding: 12 },
});
