import * as Location from 'expo-location';

export type Position = Location.LocationObjectCoords;

// A phone that doesn't know its position may report 0.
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

/** Calls back with the phone's position, or with null after a refusal or failure. Asks for the permission if needed. */
export async function getLastLocation(onPosition: (position: Position | null) => void): Promise<void> {
  onPosition(await findPosition());
}

/** For `ensureDevicePermission`. */
export const locationPermission = {
  get: Location.getForegroundPermissionsAsync,
  request: Location.requestForegroundPermissionsAsync,
};

const isPrecise = ({ android }: Location.LocationPermissionResponse) => android?.accuracy !== 'coarse';

/**
 * Resolves to whether the app may know the precise position. Since Android 12 people can allow only the approximate
 * one: then this asks once more.
 */
export const askForPrecision = async (): Promise<boolean> =>
  isPrecise(await locationPermission.get()) || isPrecise(await locationPermission.request());

/** The phone's current position, never an older one. Rejects if none is found within `limit` milliseconds. */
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
