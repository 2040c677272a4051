import type { RefObject } from 'react';
import type { View } from 'react-native';
import { captureRef } from 'react-native-view-shot';

/** Saves what a view shows as a JPEG file in screen resolution. On Android the view must not be `collapsable`. */
export async function captureView(view: RefObject<View | null>, quality: number): Promise<string> {
  const file = await captureRef(view, { format: 'jpg', quality, result: 'tmpfile' });
  return !file || file.includes('://') ? file : `file://${file}`;
}
