/*
 * Draws a page that holds nothing but a titled header.
 */
import { Page } from '@/components/layout/Page';
import { NavHeader } from '@/components/design';

export function OpsHomeScreen() {
  return (
    <Page>
      <NavHeader title="Công việc vận hành" />
    </Page>
  );
}
