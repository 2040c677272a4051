/** The page's own origin serves the local back end too. */
export const localBackEnd = window.location.origin;
