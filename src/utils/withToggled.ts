/** The list without the item, or with it at the end where it was missing. */
export const withToggled = <Item>(list: readonly Item[], item: Item): Item[] =>
  list.includes(item) ? list.filter((each) => each !== item) : [...list, item];
