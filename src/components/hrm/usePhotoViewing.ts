import { useState } from 'react';

/** The state of photos with addresses that run out: which one fills the screen, and which couldn't be drawn. */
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
    /** For `PhotoViewer`. */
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
