import * as Location from 'expo-location';

export type Position = Location.LocationObjectCoords;

// 0 is what a phone says that doesn't know better.
const usable = (location: Location.LocationObject | null) =>
  location?.coords.latitude && location.coords.longitude ? location.coords : null;

async function findPosition(): Promise<Position | null> {
  try {
    const { status } = await Location.requestForegroundPermissionsAsync();
    if (status !== 'granted') return null;
    return (
      usable(await Location.getLastKnownPositionAsync()) ??
      usable(await Location.getCurrentPositionAsync({ accuracy: Location.Accuracy.Balanced, timeInterval: 5000 }))
    );
  } catch {
    return null;
  }
}

/** Asks for the permission where needed and hands over the phone's position, or null for every refusal or failure. */
export async function getLastLocation(onPosition: (position: Position | null) => void): Promise<void> {
  onPosition(await findPosition());
}

/** For `ensureDevicePermission`. */
export const locationPermission = {
  get: Location.getForegroundPermissionsAsync,
  request: Location.requestForegroundPermissionsAsync,
};

const isPrecise = ({ android }: Location.LocationPermissionResponse) => android?.accuracy !== 'coarse';

/** Since Android 12 a person may give the approximate position alone: then the system asks once more. */
export const askForPrecision = async (): Promise<boolean> =>
  isPrecise(await locationPermission.get()) || isPrecise(await locationPermission.request());

/** Where the phone is now, never where it was; rejects when it can't tell within so many milliseconds. */
export async function getCurrentPosition(limit: number): Promise<Position> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const tooLate = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error('No position in time')), limit);
  });
  try {
    const position = usable(await Promise.race([Location.getCurrentPositionAsync(), tooLate]));
    if (!position) throw new Error('An empty position');
    return position;
  } finally {
    clearTimeout(timer);
  }
}

/** False only when the phone says that its location services are switched off. */
export const isLocationOn = (): Promise<boolean> => Location.hasServicesEnabledAsync().catch(() => true);
