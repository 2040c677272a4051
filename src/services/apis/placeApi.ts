/*
 * Lists provinces from the app's own service, and looks up addresses at an external place search.
 * The province request goes through `apiClient`, while both place functions build a complete URL
 * and hand it to `ask`, which returns the external body without an envelope. The `place_id` of a
 * suggestion is what `getPlaceDetails` takes to fetch the address parts and coordinates.
 */
import { buildSettings } from '@/platform/buildSettings';
import { API_LAMBDA_ENDPOINTS, EXTERNAL_API_ENDPOINTS } from './endpoints';
import type { FnbAnswer } from './fnbEnvelope';
import { apiClient } from './httpClients';
import { defaultTimeout, REQUEST_TIMEOUT } from './requestLimits';

export type Province = { id: number; name?: string | null };

export const getProvinceList = (): FnbAnswer<Province[]> =>
  apiClient.get(API_LAMBDA_ENDPOINTS.getProvince(), defaultTimeout);

type PlaceFound = {
  place_id: string;
  description?: string;
  structured_formatting?: { main_text?: string; secondary_text?: string };
};
type Autocomplete = { status?: string; predictions?: PlaceFound[]; error_message?: string };

export type PlaceDetails = {
  formatted_address?: string;
  name?: string;
  geometry?: { location?: { lat: number; lng: number } };
  compound?: { province?: string; district?: string };
};

// Not through the app's clients: they would send the person's token to this external service.
async function ask<T>(url: string): Promise<T> {
  const stop = new AbortController();
  // `fetch` has no time limit setting, so the abort makes it reject after REQUEST_TIMEOUT.
  const timer = setTimeout(() => stop.abort(), REQUEST_TIMEOUT);
  try {
    const answer = await fetch(url, { headers: { Accept: 'application/json' }, signal: stop.signal });
    // Awaited inside the `try`, so that the limit also covers reading the body.
    return (await answer.json()) as T;
  } finally {
    clearTimeout(timer);
  }
}

export function placeAutocomplete(input: string): Promise<Autocomplete> {
  // Typed text gets encoded here: "a&b" is sent as "a%26b" and can't start another parameter.
  const query = new URLSearchParams({ api_key: buildSettings.placeSearchKey, input, radius: '1200' });
  return ask(`${EXTERNAL_API_ENDPOINTS.placeAutocomplete()}?${query}`);
}

/** Sends the id exactly as the search returned it, without encoding it. */
export const getPlaceDetails = (placeId: string): Promise<{ status?: string; result?: PlaceDetails }> =>
  ask(`${EXTERNAL_API_ENDPOINTS.getPlaceDetails()}?place_id=${placeId}&api_key=${buildSettings.placeSearchKey}`);
