/*
 * Fills a whole page with a header and one centred message, using the error state of the shared
 * component even for messages that aren't failures, such as loading.
 */
import type { ComponentProps } from 'react';
import { HrmHeader, HrmScreenState } from '@/components/hrm';
import { Page } from '@/components/layout';
import { hrmLayout } from '@/theme/hrmLayout';

type Props = {
  headerTitle: string;
  title: string;
  icon: ComponentProps<typeof HrmScreenState>['errorIcon'];
  /**
   * The assign page passes it only for a failed fetch.
   */
  onRetry?: () => void;
};

/** In place of a screen that has nothing to show. */
export const CenterState = ({ headerTitle, title, icon, onRetry }: Props) => (
  <Page style={hrmLayout.screen}>
    <HrmHeader title={headerTitle} />
    <HrmScreenState isError errorIcon={icon} errorTitle={title} errorText="" onRetry={onRetry} />
  </Page>
);
