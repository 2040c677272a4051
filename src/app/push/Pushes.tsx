import { DeviceRegistrationManager } from './DeviceRegistrationManager';
import { MissedPushes } from './MissedPushes';
import { OneSignalInitializer } from './OneSignalInitializer';

/** Assigns this device's pushes to the person signed in. Renders nothing. */
export default function Pushes() {
  return (
    <>
      <OneSignalInitializer />
      <DeviceRegistrationManager />
      <MissedPushes />
    </>
  );
}
