// Phones have no such hooks: journeyHooks.web.tsx adds them to browsers.
export const addJourneyHooks = () => {};
