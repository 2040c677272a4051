export type ToastPlace = 'top' | 'bottom';

const hosts = new Set<() => void>();
let isWanted = false;
let place: ToastPlace = 'top';

/** A host draws nothing before the first toast: the app's start doesn't wait for it. */
export const toastHosts = {
  want: () => {
    isWanted = true;
    hosts.forEach((onWanted) => onWanted());
  },
  isWanted: () => isWanted,
  place: () => place,
  /** For a screen that has its buttons at the top. Answers how to take it back. */
  placeBelow: () => {
    place = 'bottom';
    hosts.forEach((onMoved) => onMoved());
    return () => {
      place = 'top';
      hosts.forEach((onMoved) => onMoved());
    };
  },
  subscribe: (onChange: () => void) => {
    hosts.add(onChange);
    return () => void hosts.delete(onChange);
  },
};
