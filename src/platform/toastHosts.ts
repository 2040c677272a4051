const hosts = new Set<() => void>();
let isWanted = false;

/** A host mounts its toasts only when the first one is shown, so that the app's start doesn't wait for them. */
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
