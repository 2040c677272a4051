/** On a dead connection no answer ever comes: by then, in milliseconds, it counts as none. */
export const REQUEST_TIMEOUT = 30_000;
/** Photos take their time on a weak connection. */
export const UPLOAD_TIMEOUT = 120_000;

/** Settings of a request through the main client, which has no limit of its own. */
export const defaultTimeout = { timeout: REQUEST_TIMEOUT };

/** For what tells about people, such as a phone number: no crash report repeats it. */
export const sensitive = { redactReportBody: true };
