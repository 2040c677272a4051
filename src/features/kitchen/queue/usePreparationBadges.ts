/*
 * Counts the lines of three queries and builds the queue's tabs from them, one for each entry of
 * the category constant. Counting runs on every render, but the tabs are rebuilt only if a count
 * differs.
 */
import { useMemo } from 'react';
import { PROCESS_PRODUCT_CATEGORY } from '@/utils/orders/orderConstants';
import type { GroupedProcessProduct } from '../data/processProducts';

type Query = { data?: readonly GroupedProcessProduct[] };

/**
 * Counts lines, not groups: two groups with 2 and 3 lines give 5. A query without data counts as
 * 0.
 */
const countLines = ({ data }: Query) => (data ?? []).reduce((count, { products }) => count + products.length, 0);

type Category = keyof typeof PROCESS_PRODUCT_CATEGORY;

/**
 * The tabs stand in the order of the constant's entries, whatever the order of the badges.
 */
const tabsWith = (badges: Readonly<Record<Category, number>>) =>
  Object.entries(PROCESS_PRODUCT_CATEGORY).map(([category, { id, title, statusList }]) => ({
    types: [],
    key: id,
    badge: badges[category as Category],
    label: title,
    category: title,
    statusList,
  }));

/** The queue's tabs with their numbers of lines. Returns the same tabs until a number changes. */
export function usePreparationBadges(queries: { newQuery: Query; waitingQuery: Query; processingQuery: Query }) {
  const booked = countLines(queries.newQuery);
  const waiting = countLines(queries.waitingQuery);
  const processing = countLines(queries.processingQuery);
  // Depends on the three numbers and not on the queries, so new data with equal counts keeps the
  // old objects.
  return useMemo(() => {
    // These names must match the category keys: a category without a number here fails the type
    // check.
    const badges = { new: booked, waiting, processing };
    return { badges: Object.values(badges), tabList: tabsWith(badges) };
  }, [booked, waiting, processing]);
}

export type PreparationTab = ReturnType<typeof tabsWith>[number];
