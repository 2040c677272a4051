const hosts = new Set<() => void>();
let isWanted = false;

/** A host draws nothing before the first toast: the app's start doesn't wait for it. */
export const toastHosts = {
  want: () => {
    isWanted = true;
    hosts.forEach((onWanted) => onWanted());
  },
  isWanted: () => isWanted,
  subscribe: (onChange: () => void) => {
    hosts.add(onChange);
    return () => void hosts.delete(onChange);
  },
};
