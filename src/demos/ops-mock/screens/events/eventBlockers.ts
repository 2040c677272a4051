/*
 * Turns the values of the form into one message for each thing still missing, in a fixed order.
 * Each check gives a text or false, and the filter at the end drops the false ones, so an empty
 * list means nothing is missing. Task minutes of 0 pass, as only undefined counts as missing, but
 * review minutes of 0 block a reviewed set.
 */
import { clockTimeOf, type OpsAnchor } from '../..';

type Event = {
  /** Undefined while no set is chosen. */
  items?: readonly { name: string; anchor: OpsAnchor }[];
  eventTimeIso?: string;
  /**
   * Expected to be trimmed already, since a string of spaces would pass as a place.
   */
  eventPlace: string;
  isReviewed: boolean;
  reviewMinutes: number;
};

/** What is still missing before the set can be created. */
export const eventBlockers = ({ items, eventTimeIso, eventPlace, isReviewed, reviewMinutes }: Event): string[] =>
  [
    !items && 'Chưa chọn bộ công việc mẫu theo sự kiện',
    !eventTimeIso && 'Chưa khai thời gian sự kiện',
    !eventPlace && 'Chưa khai địa điểm sự kiện',
    ...(items ?? []).map(({ name, anchor: { mode, fixedTime, minutes } }) =>
      mode === 'co-dinh'
        ? !clockTimeOf(fixedTime) && `“${name}” chưa khai giờ cố định cho hạn`
        : minutes === undefined && `“${name}” chưa khai số phút cho hạn`,
    ),
    isReviewed && !reviewMinutes && 'Chưa khai khoảng phút cho hạn nghiệm thu',
  ].filter((text) => text !== false);
