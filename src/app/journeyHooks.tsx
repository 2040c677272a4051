// A phone has nothing for journeys; the browser build does.
export {};
