/** On a dead connection no answer ever comes: by then, in milliseconds, it counts as none. */
export const REQUEST_LIMIT = 30_000;
/** Photos take their time on a weak connection. */
export const UPLOAD_LIMIT = 120_000;

/** Settings of a request through the main client, which has no limit of its own. */
export const limited = { timeout: REQUEST_LIMIT };

/** For what tells about people, such as a phone number: no crash report repeats it. */
export const discreet = { redactReportBody: true };
