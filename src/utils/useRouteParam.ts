import { useLocalSearchParams } from 'expo-router';

/** A parameter of the screen's own address; empty when it is missing or no single text. */
export function useRouteParam(name: string): string {
  const value = useLocalSearchParams()[name];
  return typeof value === 'string' ? value : '';
}
