import { useState } from 'react';

/** The state of photos whose addresses expire: which one fills the screen, and which couldn't be loaded. */
export function usePhotoViewing(onRetry?: () => void) {
  const [viewed, setViewed] = useState<string | null>(null);
  const [broken, setBroken] = useState<readonly string[]>([]);
  const fail = (uri: string) => setBroken((known) => [...known, uri]);
  return {
    isBroken: (uri: string) => broken.includes(uri),
    fail,
    retry: () => {
      setBroken([]);
      onRetry?.();
    },
    view: setViewed,
    /** Props for `PhotoViewer`. */
    viewer: {
      uri: viewed,
      onClose: () => setViewed(null),
      onError: () => {
        if (viewed) fail(viewed);
        setViewed(null);
      },
    },
  };
}
