import { useLocalSearchParams } from 'expo-router';

/** A parameter of the screen's own address; an empty text if it is missing or a list. */
export function useRouteParam(name: string): string {
  const value = useLocalSearchParams()[name];
  return typeof value === 'string' ? value : '';
}
