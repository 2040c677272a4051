/*
 * Shows the staff handbook in a web page whose whitelist names https addresses only, and which
 * turns an HTTP error into an error message with a retry.
 */
import { useState } from 'react';
import { getStaffHandbookUrl } from '@/services/apis/environment';
import { R } from '@/theme/R';
import { WebPage } from './WebPage';

const SECURE_PAGES = ['https://*'];

export function StaffHandbookScreen() {
  // The function is passed uncalled: React runs it at mount only, so the address stays the same
  // through later renders.
  const [address] = useState(getStaffHandbookUrl);
  return (
    <WebPage
      title="Cẩm nang VELM"
      address={address}
      originWhitelist={SECURE_PAGES}
      background={R.colors.white()}
      failsOnHttpError
      errorTitle="Không tải được cẩm nang"
    />
  );
}
