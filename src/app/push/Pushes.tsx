import { DeviceRegistrationManager } from './DeviceRegistrationManager';
import { MissedPushes } from './MissedPushes';
import { OneSignalInitializer } from './OneSignalInitializer';

/** What keeps this device's pushes with the person who is signed in; draws nothing. */
export default function Pushes() {
  return (
    <>
      <OneSignalInitializer />
      <DeviceRegistrationManager />
      <MissedPushes />
    </>
  );
}
