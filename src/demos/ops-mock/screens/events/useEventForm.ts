/*
 * Holds what the user enters for an event and derives the items, the event time and the blockers
 * from it on each render. The set is not copied into state: changed deadlines and chosen people
 * are kept apart, keyed by templateId, and laid over the items of the set. create may be called
 * only when blockers is empty, because it asserts that a set and an event time exist.
 */
import { useState } from 'react';
import { OPS_REVIEW_AFTER_FINISH_MINUTES, type OpsAnchor, opsMinutes, useOpsData, useOpsMockStore } from '../..';
import { momentIso, type OpsMoment } from '../../components';
import { eventBlockers } from './eventBlockers';

/** The values of the form for an event. The tasks of a set are identified by their templates. */
export function useEventForm() {
  const { eventTemplates, templates, people, shift } = useOpsData();
  const instantiate = useOpsMockStore((state) => state.instantiateEventBundle);
  const [setId, setSetId] = useState<string>();
  const [moment, setMoment] = useState<OpsMoment>({});
  const [isAtStore, setIsAtStore] = useState(true);
  const [guestPlace, setGuestPlace] = useState('');
  // Contains only the deadlines the user changed. A missing key means that the suggestion of the
  // set applies.
  const [anchors, setAnchors] = useState<Record<string, OpsAnchor>>({});
  const [assignments, setAssignments] = useState<Record<string, string>>({});
  // Kept as text so that the field can be emptied while typing; the number is derived below.
  const [reviewWindow, setReviewWindow] = useState(String(OPS_REVIEW_AFTER_FINISH_MINUTES));

  const set = eventTemplates.find(({ id }) => id === setId);
  // Stays undefined until a set is chosen, which eventBlockers reports as its own message. If a
  // set suggests 60 minutes and the user enters 30, the anchor with 30 wins here and the set
  // itself stays unchanged.
  const items = set?.items.map((item) => ({
    ...item,
    anchor: anchors[item.templateId] ?? item.anchor,
    person: people.find(({ id }) => id === assignments[item.templateId]),
  }));
  const eventTimeIso = momentIso(moment);
  const eventPlace = isAtStore ? shift.storeName : guestPlace.trim();
  const reviewMinutes = opsMinutes(reviewWindow);
  // One step with the close mode 'nghiem-thu' in any template of the set is enough. Otherwise the
  // review minutes are neither checked nor passed on by create.
  const isReviewed = !!items?.some(({ templateId }) =>
    templates.find(({ id }) => id === templateId)?.steps.some(({ closeMode }) => closeMode === 'nghiem-thu'),
  );

  return {
    set,
    items,
    /** Discards changed deadlines and chosen people, even if the same set is chosen again. */
    chooseSet: (id: string) => {
      // Both maps are keyed by template, so without the resets an edit could carry over to another
      // set that uses the same template.
      setSetId(id);
      setAnchors({});
      setAssignments({});
    },
    moment,
    setMoment,
    eventTimeIso,
    isAtStore,
    setIsAtStore,
    guestPlace,
    setGuestPlace,
    changeAnchor: (templateId: string, anchor: OpsAnchor) =>
      setAnchors((before) => ({ ...before, [templateId]: anchor })),
    /** Without a person, nobody is assigned. */
    assign: (templateId: string, personId?: string) =>
      setAssignments(({ [templateId]: _, ...others }) => (personId ? { ...others, [templateId]: personId } : others)),
    reviewWindow,
    setReviewWindow,
    isReviewed,
    blockers: eventBlockers({ items, eventTimeIso, eventPlace, isReviewed, reviewMinutes }),
    /** Returns the new set's id. */
    create: () =>
      instantiate({
        eventTemplateId: set!.id,
        eventTimeIso: eventTimeIso!,
        eventPlace,
        anchors,
        assignments,
        reviewAfterFinishMinutes: isReviewed ? reviewMinutes : undefined,
      }),
  };
}

export type EventForm = ReturnType<typeof useEventForm>;
export type EventItem = NonNullable<EventForm['items']>[number];
